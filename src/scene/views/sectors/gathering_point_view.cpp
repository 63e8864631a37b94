/*
 * Shows a trap by scaling its heap and puddle and by placing loose props around it. The puddle and
 * the heap each have one tween handle, and a new change of size kills the running one first, so
 * that two never pull at one scale. Props are listed in _spawnedProps from their spawning until
 * RecycleProps hands them to the pool. Those still to come wait in _propSpawn, which has to be
 * killed before the list is moved or emptied.
 */
#include "scene/views/sectors/gathering_point_view.h"

#include "core/random_choice.h"
#include "framework/assets/object_pool.h"
#include "framework/helpers/math_extensions.h"
#include "game/world/settings/client_config.h"
#include "scene/views/growing.h"
#include "scene/views/stores/unit_handover.h"
#include "scene/views/visual_components.h"

#include <algorithm>

namespace Client {

using namespace Engine;

static Quaternion AnyTurn() { return FromEuler({0, Random::Global().Int(0, 360), 0}); }

// The y of the flat offset goes into z, so the place keeps the height of the middle.
static Vec3 SomewhereAround(const Transform& middle, float radius) {
    const Vec2 offset = OnUnitCircle() * radius;
    return middle.Position() + Vec3(offset.x, 0, offset.y);
}

void GatheringPointViewEcsComponent::OnCreate() {
    _trap->SetLocalRotation(AnyTurn());
    _garbage->SetLocalRotation(AnyTurn());
    _puddle->SetLocalScale(Speck);
}

void GatheringPointViewEcsComponent::OnDisable() {
    // The props have no parent, so switching this object off does not stop them; their motions are
    // ended here, while the props stay listed.
    _propSpawn.Kill();
    for (const Tween& transfer : _propTransfers) transfer.Kill();
    _propTransfers.clear();
}

void GatheringPointViewEcsComponent::AddToEntity(Entity& visual) {
    visual.Set<VGatheringPointView>(*this);
    visual.Set<VStateOpenedView>(Ref(*this));
}

void GatheringPointViewEcsComponent::SetOpened(bool isOpened) {
    ShowBought(Object(), isOpened);
    // Once the sea is clean, opening the trap again leaves the puddle at a speck.
    ScalePuddle(isOpened && !_isSeaClean ? Vec3(1) : Speck);
}

void GatheringPointViewEcsComponent::ClearPuddle() {
    _isSeaClean = true;
    ScalePuddle(Speck).OnEnd([puddle = _puddle] { puddle->Object().SetActive(false); });
}

// Returns the stored handle, so that a caller can still add an OnEnd to the tween just started.
Tween& GatheringPointViewEcsComponent::ScalePuddle(Vec3 size) {
    constexpr float seconds = 10;
    _puddleGrow.Kill();
    return _puddleGrow = Tweens::Scale(*_puddle, size, seconds);
}

void GatheringPointViewEcsComponent::SetBlinking(bool isBlinking) {
    for (const Ref<ParticleSystem>& flash : _flashes) {
        if (isBlinking)
            flash->Play();
        else
            flash->Stop(ParticleSystem::Living::Clear);
    }
}

void GatheringPointViewEcsComponent::SetGarbage(float share) {
    // A growth still running would overwrite the size set below. A share of 0.25 gives a scale of
    // 0.25, and 0 gives that of a speck, never less.
    _garbageGrow.Kill();
    _garbage->SetLocalScale(Vec3(std::max(share, Speck.x)));
}

void GatheringPointViewEcsComponent::RaiseGarbage(float seconds) { ScaleGarbage(Vec3(1), seconds, Ease::Linear); }

void GatheringPointViewEcsComponent::DrainGarbage(float seconds) {
    ScaleGarbage(Vec3(0.4f), seconds, Ease::InOutSine);
    for (const Ref<SceneObject>& prop : _spawnedProps) Tweens::Scale(prop->Tm(), Speck, seconds).Ease(Ease::InQuad);
}

void GatheringPointViewEcsComponent::RemoveGarbage() {
    // Reported while the heap still has its size and turn, since the next lines change both.
    if (IsActive()) _handover->Leave(*_garbage);
    SetGarbage(0);
    _garbage->SetLocalRotation(AnyTurn());
}

void GatheringPointViewEcsComponent::ScaleGarbage(Vec3 size, float seconds, Ease ease) {
    _garbageGrow.Kill();
    _garbageGrow = Tweens::Scale(*_garbage, size, seconds).Ease(ease);
}

void GatheringPointViewEcsComponent::SpawnProps(const PropTemplates& templates, int amount, float radius) {
    // An empty list ends the loop at once, so RandomItem never has to pick from nothing.
    for (int i = 0; i < amount && !templates.empty(); ++i) {
        const SceneObject& model = RandomItem(templates)->Object();
        const Vec3 place = SomewhereAround(Tm(), radius);
        _spawnedProps.push_back(ObjectPool::Spawn(model, nullptr, place, AnyTurn(), Keep::World));
        GrowIn(_spawnedProps.back()->Tm());
    }
}

void GatheringPointViewEcsComponent::StartSpawningProps(
    const PropTemplates& templates, int amount, const VisualConfigs& pauses) {
    constexpr float radius = 2;
    // Drawn once and used throughout: with a pause of 3 seconds and an amount of 2, the props come
    // after 6 and 9 seconds.
    const float pause = Random::Global().Float(pauses.MinTrashRespawnTime, pauses.MaxTrashRespawnTime);
    Sequence respawn;
    respawn.Wait(pause);
    for (int i = 0; i < amount; ++i) {
        // The sequence may outlast the view, hence the checked reference, and the templates are
        // copied so that the caller's list need not last.
        respawn.Wait(pause).Call([self = Ref(*this), templates] {
            if (self) self->SpawnProps(templates, 1, radius);
        });
    }
    _propSpawn.Kill();
    _propSpawn = respawn.Start();
}

void GatheringPointViewEcsComponent::TransferResources(float transferTime) {
    // A prop that came later would miss the drift. With a transferTime of 10 the others arrive
    // after 2 seconds, each at a place of its own.
    _propSpawn.Kill();
    for (const Ref<SceneObject>& prop : _spawnedProps)
        _propTransfers.push_back(Tweens::Move(prop->Tm(), SomewhereAround(Tm(), 0.3f), transferTime / 5));
}

void GatheringPointViewEcsComponent::RecycleProps() {
    _propSpawn.Kill();
    for (const Ref<SceneObject>& prop : _spawnedProps) ObjectPool::Recycle(prop, 0, ObjectPool::ClearParent);
    _spawnedProps.clear();
    _propTransfers.clear(); // the pool has stopped them
}

Task<> GatheringPointViewEcsComponent::StopAsync(CancellationToken) {
    RecycleProps();
    return {};
}

} // namespace Client
