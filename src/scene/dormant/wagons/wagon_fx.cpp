/*
 * Throws pooled copies of a model sprite from one point to another for as long as a stream runs.
 * Play starts the coroutine StreamAsync, which calls Throw at intervals, and _items holds the
 * pieces in flight until they land or an instant stop recycles them. WagonFxEcsComponent moves the
 * free end of a stream before playing it.
 */
#include "scene/dormant/wagons/wagon_fx.h"

#include "base/tasks/waits.h"
#include "core/random_choice.h"
#include "engine/dormant/parabola_movement.h"
#include "framework/assets/object_pool.h"

#include <utility>

namespace Client {

using namespace Engine;

void WagonFxObject::Check() const {
    if (_fireDelay <= 0) throw InvalidOperationError("_fireDelay must be above 0");
}

void WagonFxObject::Play(Sprites sprites) {
    // This also clears _needStop, without which the new loop would end at once.
    Stop(true);
    _stream = {};
    StreamAsync(std::move(sprites), _stream.Token()).Forget();
}

void WagonFxObject::Stop(bool instant) {
    // After a soft stop the loop ends when its current delay is over.
    _needStop = !instant;
    if (!instant) return;
    _stream.Cancel();
    for (const Ref<SpriteRenderer>& item : std::exchange(_items, {})) ObjectPool::Recycle(item);
    _isPlaying = false;
}

Task<> WagonFxObject::StreamAsync(Sprites sprites, CancellationToken token) {
    _isPlaying = true;
    while (!_needStop) {
        Throw(sprites.empty() ? _movableObject->Sprite() : RandomItem(sprites));
        co_await GameDelay(_fireDelay, token);
    }
    // The stream counts as playing until its last piece has landed.
    co_await WaitUntil([this] { return _items.empty(); }, token);
    _isPlaying = false;
}

void WagonFxObject::Throw(Asset<Sprite> sprite) {
    const Ref<SpriteRenderer> item =
        _items.emplace_back(ObjectPool::Spawn(_movableObject, _movableObject->Tm().Parent()));
    item->SetSprite(std::move(sprite));

    Transform& place = item->Tm();
    // The direction is random: a scale of 0.5 gives 180 or -180 degrees.
    const float degrees = (Random::Global().Double() > 0.5 ? 360.f : -360.f) * _rotationScale;
    const auto turn = [&place](Vec4 angle) { place.SetLocalAngles({0, 0, angle.x}); };
    Tweens::Value(place, [] { return Vec4(); }, turn, Vec4(degrees), _duration).Ease(_ease);
    DOParabola2DMove(place, StartPos(), EndPos(), _height, _duration, _middleScale).Ease(_ease).OnEnd([this, item] {
        std::erase(_items, item);
        ObjectPool::Recycle(item);
    });
}

void WagonFxEcsComponent::PlayLoad(Asset<Sprite> resource, Vec2 sourcePos) {
    _loadFx->SetStartPos(sourcePos);
    _loadFx->Play({std::move(resource)});
}

void WagonFxEcsComponent::PlayUnload(WagonFxObject::Sprites resources, Vec2 targetPos) {
    _unloadFx->SetEndPos(targetPos);
    _unloadFx->Play(std::move(resources));
}

void WagonFxEcsComponent::Stop() {
    _loadFx->Stop(false);
    _unloadFx->Stop(false);
}

} // namespace Client
