/*
 * Follows one boat or vehicle with the camera until it reaches a wanted state. The type held by
 * the State variant decides twice: Find searches by it, and std::visit picks the IsIn overload by
 * it. ExecuteAsync finds the entity and its view once, flies there, then moves the camera along
 * frame by frame.
 */
#include "guides/actions/follow_object_action.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "buildings/model/child_components.h"
#include "buildings/places/place_components.h"
#include "ecs/contexts/game_context.h"
#include "guides/actions/finding.h"
#include "scene/camera/camera_move.h"

namespace Client {

// A missing state component reads as Idle, so a wait for Idle is then met at once.
static bool IsIn(const Entity& boat, PlanterState state) {
    return boat.GetValue<CPlanterState>(PlanterState::Idle) == state;
}
static bool IsIn(const Entity& boat, GathererState state) {
    return boat.GetValue<CGathererState>(GathererState::Idle) == state;
}
static bool IsIn(const Entity& vehicle, TransporterState state) {
    return vehicle.GetValue<CTransporterState>(TransporterState::Idle) == state;
}

// A storage may have the same id as a vehicle, but nothing has that of a skiff or a planter.
Entity* FollowObjectAction::Find(GameContext& game) const {
    return std::holds_alternative<TransporterState>(_wanted) ? FindEntity<CTransporter, CChildId>(game, _entityId)
                                                             : FindEntity<COwner, CChildId>(game, _entityId);
}

Task<> FollowObjectAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    auto& camera = mission.Get<CameraMove>();
    Entity* found = Find(mission.Get<GameContext>());
    if (!found) co_return;
    // The entity may go during an await, so from here on only this weak reference is used.
    const EntityWeakRef followed = *found;
    const auto place = VisualContext::FirstOrDefaultView<VMovableTransform>(*found);
    if (!place) co_return;

    constexpr double longest = 5; // seconds
    const auto isThere = [&] { return std::visit([&](auto state) { return IsIn(*followed, state); }, _wanted); };
    const ScreenLock lock(mission.Get<ScreenLocker>(), ScreenLockTag("FollowObjectAction"));
    // Set before the flight, so its 0.75 seconds count: about 4.25 of the 5 remain for the loop.
    const double end = Clock::Real() + longest;
    co_await camera.TargetByPositionWithTimeAsync(place, 0.75f, token);
    while (followed && place && !isThere() && Clock::Real() < end) {
        co_await NextFrame(token);
        if (place) camera.SetTarget(place->Position());
    }
    co_await NextFrame(token);
}

} // namespace Client
