#pragma once

#include "ecs/contexts/context.h"

namespace QEcs {

// The loaded mission as the simulation knows it: buildings, storages, boats, orders, and what there is once, such as
// the income per second. It is emptied when the mission ends.
class GameContext : public Context {
public:
    explicit GameContext(ComponentClasses& classes) : Context("GameCtx", In::Game, classes) {}
};

} // namespace QEcs
