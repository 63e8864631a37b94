#pragma once

#include "animation/timelines/timeline_base.h"
#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/motion/tween.h"
#include "scene/views/view_contracts.h"

namespace Client {

// A boat that works a sector. It plays one timeline at a time, and leaves a trail while it sails.
class SectorBoatView : public Engine::Behaviour, public IEcsComponent, public IStateOpenedView {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    void SetOpened(bool isOpened) override;

protected:
    void Rest() { Play(_idleTimeline); }
    void Sail(bool isTeleporting);
    void Play(Engine::Ref<TimelineBase> timeline);

private:
    Engine::Ref<TimelineBase> _idleTimeline, _sailingTimeline;
    Engine::Ref<Engine::ParticleSystem> _vfxTrails;

    Engine::Ref<TimelineBase> _curr;
};

// A skiff. It nets the heap of a trap into a bag, and at the point "ThrowBag" of its unloading throws that on the raft.
class GathererViewEcsComponent : public SectorBoatView {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    void SetIdle(bool hasBag);
    void SetSailing(bool hasBag, bool isTeleporting);
    void SetGathering() { Play(_gatheringTimeline); }
    void SetUnloading() { Play(_unloadingTimeline); }

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    void ThrowBag();
    void ShowBag(bool hasBag);

    Engine::Ref<TimelineBase> _gatheringTimeline, _unloadingTimeline;
    Engine::Ref<Engine::SceneObject> _bag;
    Engine::Ref<Engine::Transform> _bagBone;

    Vec3 _bagRest;
    Engine::Tween _throwBagTween;
    Subscription _unloadingEvents;
};

} // namespace Client
