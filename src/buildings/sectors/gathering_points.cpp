/*
 * Turns the round of a trap by swapping its state, its countdown and its full marks. The system
 * drives the filling half each frame, from Empty to Fishing and, once the countdown is gone, to
 * Full. The other half moves only when BeginGathering and EndGathering are called.
 */
#include "buildings/sectors/gathering_points.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "ecs/components/timer.h"

namespace Client {

void GPointStateController::BeginFishing(Entity& trap) {
    AddTimer(trap, trap.GetValue<COwner>()->GetValue<CCycleProdDurationScaled>());
    trap.Set<CGPointState>(GPointState::Fishing);
}

void GPointStateController::EndFishing(Entity& trap) {
    trap.Add<CGPointFull>();
    trap.Add<CGPointAvailable>();
    trap.Set<CGPointState>(GPointState::Full);
}

void GPointStateController::BeginGathering(const Entity* skiff, Entity& trap) {
    // Without a skiff, or with one that has no countdown, only the state changes.
    if (const CTimer* work = skiff ? skiff->Get<CTimer>() : nullptr) AddTimer(trap, work->Current, work->Max);
    trap.Set<CGPointState>(GPointState::Gathering);
}

void GPointStateController::EndGathering(Entity& trap) {
    trap.Remove<CTimer>();
    trap.Remove<CGPointFull>();
    trap.Set<CGPointState>(GPointState::Empty);
}

GatheringPointSystem::GatheringPointSystem(GameContext& game) : _traps(game.AllOf<CGPoint, CGPointState, COpened>()) {}

void GatheringPointSystem::Execute() {
    for (Entity& trap : _traps) {
        // A copy, so a trap that begins to fish below is not tested for a finished countdown
        // before the next frame.
        const GPointState state = trap.GetValue<CGPointState>();
        if (state == GPointState::Empty) GPointStateController::BeginFishing(trap);
        if (state == GPointState::Fishing && !trap.Has<CTimer>()) GPointStateController::EndFishing(trap);
    }
}

} // namespace Client
