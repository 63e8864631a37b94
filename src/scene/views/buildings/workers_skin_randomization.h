#pragma once

#include "engine/drawing/renderers/figure.h"

#include <vector>

namespace Client {

using WorkerLooks = std::vector<Engine::Asset<Engine::Look>>;

// Deals the looks of workers as cards are dealt: none comes again before all others have had their turn.
class WorkerLookDeck {
public:
    void Add(Engine::Asset<Engine::Look> look) { _all.push_back(std::move(look)); }

    // All different, as far as there are enough. An empty deck deals none.
    WorkerLooks Deal(int count);

private:
    WorkerLooks _all, _left;
};

// The workers of a building, whose looks are left to chance.
class WorkersSkinRandomizationViewObject : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetupWorkerSkins(WorkerLookDeck& deck);

private:
    std::vector<Engine::Ref<Engine::Figure>> _renderers;
};

} // namespace Client
