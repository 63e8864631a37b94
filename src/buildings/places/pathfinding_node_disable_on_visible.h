#pragma once

#include "engine/motion/paths.h"

namespace Client {

// Once its object is shown, no path leads through the box around it any more: a building has come to stand there.
class PathfindingNodeDisableOnVisible : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override {
        for (const Engine::Ref<Engine::PathGraph>& graph : Engine::PathGraph::All()) graph->Block(Tm(), _size);
    }

    Vec3 _size{1};
};

} // namespace Client
