#pragma once

#include "ecs/contexts/context.h"

namespace QEcs {

// What holds from the start of the program to its end, whichever mission is loaded: where the player is, how long the
// session has lasted.
class SystemContext : public Context {
public:
    explicit SystemContext(ComponentClasses& classes) : Context("SystemCtx", In::System, classes) {}
};

} // namespace QEcs
