/*
 * Runs tweens on an object and keeps the latest one, so that Stop can kill it.
 */
#include "animation/actors/transform_actors.h"

#include <utility>

namespace Client {

using namespace Engine;

Task<> TransformActor::Play(const Tween& tween, const CancellationToken& token) {
    _tween = tween;
    if (token.IsCancelled()) Stop();
    return tween.Wait(token);
}

// The member is emptied before the kill, so a repeated stop meets an empty tween.
void TransformActor::Stop() { std::exchange(_tween, {}).Kill(); }

Task<> TransformLookAtActor::PlayAsync(const Args& args, const CancellationToken& token) {
    return Play(Tweens::LookAt(*_transform, args.EndRot, args.Duration, args.OnlyHeading), token);
}

} // namespace Client
