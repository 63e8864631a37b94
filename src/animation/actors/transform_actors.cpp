#include "animation/actors/transform_actors.h"

#include <utility>

namespace Client {

using namespace Engine;

Task<> TransformActor::Play(const Tween& tween, const CancellationToken& token) {
    _tween = tween;
    if (token.IsCancelled()) Stop();
    return tween.Wait(token);
}

void TransformActor::Stop() { std::exchange(_tween, {}).Kill(); }

Task<> TransformLookAtActor::PlayAsync(const Args& args, const CancellationToken& token) {
    return Play(Tweens::LookAt(*_transform, args.EndRot, args.Duration, args.OnlyHeading), token);
}

Task<> TransformPositionActor::PlayAsync(const Args& args, const CancellationToken& token) {
    if (!_transform) return {};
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

} // namespace Client
