#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "engine/motion/clip_player.h"

#include <string>

namespace Client {

// Waits for the clips of a figure, in game time. The player itself starts them, and knows their lengths and its time.
namespace AnimationExtensions {

// These play a clip once. The first waits for its length; the second for that at the player's present speed; the third
// until it has ended, whatever happens to the speed.
Task<> PlayOnceAsync(Engine::Ref<Engine::ClipPlayer> player, std::string clip, CancellationToken token);
Task<> PlayOnceWithTimeScaleAsync(Engine::Ref<Engine::ClipPlayer> player, std::string clip, CancellationToken token);
Task<> PlayAndAwaitOnceAsync(Engine::Ref<Engine::ClipPlayer> player, std::string clip, CancellationToken token);

// Lets the present clip play to its end first.
Task<> SetAnimationAfterCurrentAsync(
    Engine::Ref<Engine::ClipPlayer> player, std::string clip, bool loops, CancellationToken token);

// A figure with a higher order covers the others.
void SetSortingOrder(Engine::ClipPlayer& player, int order);

} // namespace AnimationExtensions

} // namespace Client
