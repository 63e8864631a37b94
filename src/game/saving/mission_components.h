#pragma once

#include "base/time/date_time.h"
#include "ecs/components/component.h"

// What is known of the running mission as a whole; in the game context.
namespace Client {

struct CMissionLastKnownActiveTime : ValueComponent<DateTime>, IUnique {}; // its last frame
struct CMissionOfflineUserSec : ValueComponent<float>, IUnique {};         // time away that has not been priced yet
struct CMissionRewardReceived : IComponent, IUnique {};

// The game saves by itself. Its entity has the timer that runs to the next save.
struct CSerializationByTimer : IComponent, IUnique {};

} // namespace Client
