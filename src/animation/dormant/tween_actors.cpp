/*
 * Starts tweens that move or scale an object, and plays groups of presets; the transform actors
 * hand back the tween's task, while the preset actor pauses its group after a delay or when it is
 * stopped.
 */
#include "animation/dormant/tween_actors.h"

#include "base/tasks/waits.h"

namespace Client {

using namespace Engine;

Task<> TransformPositionActor::PlayAsync(const Args& args, const CancellationToken& token) {
    if (!_transform) return {};
    // The tween is given only an end point, so the object must stand at the start before it
    // begins.
    ResetActor(args.StartPos);
    return Play(Tweens::Move(*_transform, args.EndPos, args.Duration), token);
}

void TransformPositionActor::ResetActor(Vec3 startPos) {
    if (_transform) _transform->SetPosition(startPos);
}

Task<> TransformScaleActor::PlayAsync(const Args& args, const CancellationToken& token) {
    if (args.StartScale) ResetActor(*args.StartScale);
    return Play(Tweens::Scale(*_transform, args.EndScale, args.Duration).Ease(Ease::Linear), token);
}

Task<> TweenPresetActor::PlayAsync(std::optional<float> duration, CancellationToken token) {
    for (const Ref<TweenPreset>& preset : _tweens) preset->Play();
    if (!duration) co_return;
    co_await GameDelay(*duration, token);
    Stop();
}

void TweenPresetActor::Stop() {
    // Here the rewind depends on the flag, while a direct call of ResetActor rewinds regardless.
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
