#pragma once

#include "base/tasks/task.h"
#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/sprite_renderer.h"
#include "engine/motion/ease.h"
#include "scene/dormant/wagons/wagon_components.h"

namespace Client {

// A stream of goods that tumble through the air from one point to another, one after the other.
class WagonFxObject : public Engine::Behaviour {
public:
    using Sprites = std::vector<Engine::Asset<Engine::Sprite>>;
    static void Describe(TypeRegistry& types);

    Vec2 StartPos() const { return Vec2(_start->Position()); }
    Vec2 EndPos() const { return Vec2(_end->Position()); }
    void SetStartPos(Vec2 position) { _start->SetPosition({position, 0}); }
    void SetEndPos(Vec2 position) { _end->SetPosition({position, 0}); }
    float Duration() const { return _duration; } // of one flight

    // In the place of a stream that runs. Each piece has one of the sprites; without any, that of the model.
    void Play(Sprites sprites);
    void Stop(bool instant); // else those in the air still land
    bool IsPlaying() const { return _isPlaying; }

private:
    void Check() const;
    void OnCreate() override { _movableObject->Object().SetActive(false); }
    void OnDisable() override { Stop(true); }

    Task<> StreamAsync(Sprites sprites, CancellationToken token);
    void Throw(Engine::Asset<Engine::Sprite> sprite);

    Engine::Ref<Engine::Transform> _start, _end;
    Engine::Ref<Engine::SpriteRenderer> _movableObject; // the model of a piece
    float _height = 50;
    float _duration = 1;
    float _rotationScale = 1;  // turns in a flight
    float _middleScale = 1.5f; // at the top of it
    Engine::Ease _ease = Engine::Ease::Linear;
    float _fireDelay = 0.5f; // seconds from one piece to the next

    bool _isPlaying = false, _needStop = false;
    CancellationSource _stream;
    std::vector<Engine::Ref<Engine::SpriteRenderer>> _items; // in the air
};

// A wagon's two streams: into it and out of it.
class WagonFxEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void PlayLoad(Engine::Asset<Engine::Sprite> resource, Vec2 sourcePos);
    void PlayUnload(WagonFxObject::Sprites resources, Vec2 targetPos);
    void Stop(); // what is in the air still lands
    bool IsPlayingLoad() const { return _loadFx->IsPlaying(); }
    bool IsPlayingUnload() const { return _unloadFx->IsPlaying(); }

    void AddToEntity(Entity& visual) override { visual.Set<VWagonFx>(*this); }

private:
    Engine::Ref<WagonFxObject> _loadFx, _unloadFx;
};

} // namespace Client
