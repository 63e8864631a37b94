#pragma once

#include "core/values/db_entity_id.h"
#include "engine/scene/scene_object.h"
#include "guides/base_action.h"

// Flights of the camera, in so many seconds. The screen is locked meanwhile, unless it says otherwise.
namespace Client {

// To a building. With the offset it ends up above the middle of the picture, where its window leaves it in sight.
class FocusOnBuildingObjectAction : public BaseAction {
public:
    FocusOnBuildingObjectAction(DbEntityId entityId, float focusTime, bool includeOffset)
        : _entityId(std::move(entityId)), _focusTime(focusTime), _includeOffset(includeOffset) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const DbEntityId _entityId;
    const float _focusTime;
    const bool _includeOffset;
};

// To a skiff.
class FocusOnGathererAction : public BaseAction {
public:
    FocusOnGathererAction(int gathererNumber, float focusTime)
        : _gathererNumber(gathererNumber), _focusTime(focusTime) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const int _gathererNumber;
    const float _focusTime;
};

// To a trap, by its number among all traps of the island.
class FocusOnGatheringPointAction : public BaseAction {
public:
    FocusOnGatheringPointAction(int pointNumber, float focusTime) : _pointNumber(pointNumber), _focusTime(focusTime) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const int _pointNumber;
    const float _focusTime;
};

// To a vehicle, without a lock.
class FocusOnTransporterObjectAction : public BaseAction {
public:
    FocusOnTransporterObjectAction(DbEntityId entityId, float focusTime)
        : _entityId(std::move(entityId)), _focusTime(focusTime) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const DbEntityId _entityId;
    const float _focusTime;
};

// To anything, without a lock. Nothing happens when it is gone.
class FocusOnTransformAction : public BaseAction {
public:
    FocusOnTransformAction(Engine::Ref<Engine::Transform> target, float time) : _target(target), _time(time) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const Engine::Ref<Engine::Transform> _target;
    const float _time;
};

// From now on the camera starts at each island's own marker.
class StartCameraPositionAction : public BaseAction {
private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

} // namespace Client
