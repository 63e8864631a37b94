/*
 * Plays, pauses and rewinds a group of tween presets as one.
 */
#include "animation/actors/tween_preset_actor.h"

#include "base/tasks/waits.h"

namespace Client {

using namespace Engine;

Task<> TweenPresetActor::PlayAsync(std::optional<float> duration, CancellationToken token) {
    for (const Ref<TweenPreset>& preset : _tweens) preset->Play();
    // Only a missing duration means open-ended play; one of 0 goes on to the wait and the stop.
    if (!duration) co_return;
    co_await GameDelay(*duration, token);
    Stop();
}

void TweenPresetActor::Stop() {
    // The rewind comes before the pause, so the presets end up paused at their beginning.
    if (_resetOnPause) ResetActor();
    for (const Ref<TweenPreset>& preset : _tweens) {
        if (preset) preset->Pause();
    }
}

void TweenPresetActor::ResetActor() {
    for (const Ref<TweenPreset>& preset : _tweens) {
        if (preset) preset->Rewind();
    }
}

} // namespace Client
