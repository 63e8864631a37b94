#pragma once

#include "base/event.h"
#include "engine/canvas/graphics/label.h"
#include "engine/canvas/graphics/localize.h"

namespace Client {

class CoreModel;
class FinanceModel;

// The card over the island: its name, and the player's coins and pearls.
class IslandCard : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Construct(const CoreModel& core, FinanceModel& finance);

    Engine::Ref<Engine::Localize> _lbTitle;
    Engine::Ref<Engine::Label> _lbCoins, _lbPearls;
    Subscription _amountsChanged;
};

} // namespace Client
