#include "buildings/sectors/gathering_points.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "ecs/components/timer.h"

namespace Client {

void GPointStateController::BeginFishing(Entity& point) {
    AddTimer(point, point.GetEntity<COwner>()->GetFloat<CCycleProdDurationScaled>());
    point.Set<CGPointState>(GPointState::Fishing);
}

void GPointStateController::EndFishing(Entity& point) {
    point.Add<CGPointFull>();
    point.Add<CGPointAvailable>();
    point.Set<CGPointState>(GPointState::Full);
}

void GPointStateController::BeginGathering(const Entity* gatherer, Entity& point) {
    if (const CTimer* work = gatherer ? gatherer->Get<CTimer>() : nullptr) AddTimer(point, work->Current, work->Max);
    point.Set<CGPointState>(GPointState::Gathering);
}

void GPointStateController::EndGathering(Entity& point) {
    point.Remove<CTimer>();
    point.Remove<CGPointFull>();
    point.Set<CGPointState>(GPointState::Empty);
}

GatheringPointSystem::GatheringPointSystem(GameContext& game) : _points(game.AllOf<CGPoint, CGPointState, COpened>()) {}

void GatheringPointSystem::Execute() {
    for (Entity& point : _points) {
        const GPointState state = point.GetValue<CGPointState>();
        if (state == GPointState::Empty) GPointStateController::BeginFishing(point);
        if (state == GPointState::Fishing && !point.Has<CTimer>()) GPointStateController::EndFishing(point);
    }
}

} // namespace Client
