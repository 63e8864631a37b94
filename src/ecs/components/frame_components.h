#pragma once

#include "ecs/components/component.h"

namespace QEcs {

// The seconds of the present frame in game time. Every context has its own.
struct CTick : ValueComponent<float>, IUnique {};

// While a context has this, its CTick stays as it is.
struct CPaused : IComponent, IUnique {};

// Marks an entity to be destroyed. It goes at the end of the global feature, in this frame or the next.
struct CCleanup : IComponent {};

} // namespace QEcs
