#pragma once

#include "ecs/components/component.h"

// How the tutorial stands, for those below it; in the game context.
namespace Client {

struct CActiveTutorialStep : IComponent, IUnique {};
struct CPassedTutorialSteps : ListComponent<int>, IUnique {}; // their ids, in the order in which they were passed

} // namespace Client
