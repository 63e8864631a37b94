#pragma once

#include "ecs/components/component_classes.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/system_context.h"
#include "ecs/contexts/visual_context.h"

#include <array>

namespace Vantor {
class Container;
}

namespace QEcs {

// The three contexts of the game. They exist once, for the whole run; services ask for the one that they need by its
// class.
class EcsContexts {
    ComponentClasses _classes;

public:
    explicit EcsContexts(const TypeRegistry& types); // of which all component classes are described by now

    GameContext Game;
    SystemContext System;
    VisualContext Visual;
    std::array<Context*, 3> All() { return {&Game, &System, &Visual}; }

    // Binds this and each of the contexts.
    void Bind(Container& container);

    // The end of a mission: every entity goes, but for those of the system context.
    void RemoveAll();
};

} // namespace QEcs
