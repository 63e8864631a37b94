/*
 * Starts clips on a player and hands back tasks for their end. Two of them fix the delay when the
 * clip starts, one keeps asking the player for its time left, and one waits out the present clip
 * before it starts the next.
 */
#include "scene/dormant/motion/animation_extensions.h"

#include "base/tasks/waits.h"
#include "engine/drawing/renderers/sorting_group.h"
#include "engine/scene/scene_object.h"

namespace Client {

using namespace Engine;

Task<> AnimationExtensions::PlayOnceAsync(Ref<ClipPlayer> player, std::string clip, CancellationToken token) {
    player->Play(clip, false);
    return GameDelay(player->Length(clip), token);
}

Task<> AnimationExtensions::PlayOnceWithTimeScaleAsync(
    Ref<ClipPlayer> player, std::string clip, CancellationToken token) {
    player->Play(clip, false);
    // The speed is read once: a clip of 2 seconds at speed 2 waits 1 second, even if the speed
    // changes later.
    return GameDelay(player->Length(clip) / player->Speed, token);
}

Task<> AnimationExtensions::PlayAndAwaitOnceAsync(Ref<ClipPlayer> player, std::string clip, CancellationToken token) {
    player->Play(std::move(clip), false);
    // The reference is captured by value because the wait outlives this call. A player that is
    // gone ends the wait too.
    return WaitUntil([player] { return !player || player->TimeLeft() <= 0; }, token);
}

Task<> AnimationExtensions::SetAnimationAfterCurrentAsync(
    Ref<ClipPlayer> player, std::string clip, bool loops, CancellationToken token) {
    co_await GameDelay(player->TimeLeft(), token);
    // The player may have gone during the delay.
    if (player) player->Play(std::move(clip), loops);
}

void AnimationExtensions::SetSortingOrder(ClipPlayer& player, int order) {
    // A figure without a SortingGroup gets one here, which later calls find and reuse.
    const Ref<SortingGroup> group = player.Object().Find<SortingGroup>();
    (group ? group : player.Object().Add<SortingGroup>())->SetOrder(order);
}

} // namespace Client
