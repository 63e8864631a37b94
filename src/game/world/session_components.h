#pragma once

#include "ecs/components/component.h"

// What holds for this run of the game; in the system context.
namespace Client {

struct CSessionStartLevel : ValueComponent<int>, IUnique {}; // the number of the mission that it began with
struct CSessionCompletedTutorial : IComponent, IUnique {};

} // namespace Client
