/*
 * Flies the camera to a building, skiff, trap, vehicle or given transform. Each flight action
 * turns what it was given into a transform and hands it to FlyAsync, which flies there and then
 * passes on a cancellation. Where the screen is locked, the ScreenLock lives in the action's
 * coroutine, so it lasts as long as the flight. StartCameraPositionAction moves nothing and only
 * sets a tag.
 */
#include "guides/actions/focus_actions.h"

#include "buildings/model/child_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/places/place_components.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "guides/actions/finding.h"
#include "scene/camera/camera_move.h"
#include "scene/views/sectors/gathering_point_view.h"
#include "scene/views/visual_components.h"

namespace Client {

// It keeps up with a target that moves, and does nothing for one that is gone.
static Task<> FlyAsync(CameraMove& camera, Engine::Ref<Engine::Transform> target, float seconds,
    CancellationToken token, Vec3 offset = {}) {
    // Without a target no time passes, but the check for cancellation below still runs.
    if (target) co_await camera.TargetByPositionWithTimeAsync(target, seconds, token, offset);
    token.ThrowIfCancelled(); // the flight itself ends normally
}

Task<> FocusOnBuildingObjectAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    const Vec3 roomForWindow(-3, 0, -3);
    // A null middle is logged by FindPoint, and FlyAsync then skips the flight.
    const auto middle = FindPoint<VTutorialObjectRefPoint>(mission.Get<VisualContext>(), _entityId);
    const ScreenLock lock(mission.Get<ScreenLocker>(), ScreenLockTag("FocusOnBuildingObjectAction"));
    co_await FlyAsync(mission.Get<CameraMove>(), middle, _focusTime, token, _includeOffset ? roomForWindow : Vec3());
}

Task<> FocusOnGathererAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    const Entity* skiff = FindEntity<CGatherer, CChildIndex>(mission.Get<GameContext>(), _gathererNumber);
    if (!skiff) co_return Log::Error("Can't find gatherer with number: {0}", _gathererNumber);
    // Locked only after the lookup, so a missing skiff leaves the screen as it was.
    const ScreenLock lock(mission.Get<ScreenLocker>(), ScreenLockTag("FocusOnGathererAction"));
    co_await FlyAsync(
        mission.Get<CameraMove>(), VisualContext::FirstOrDefaultView<VMovableTransform>(*skiff), _focusTime, token);
}

Task<> FocusOnGatheringPointAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    const Entity* trap = FindEntity<CGPoint, CGPointGlobalIndex>(mission.Get<GameContext>(), _pointNumber);
    if (!trap) co_return Log::Error("Can't find gathering point with number: {0}", _pointNumber);
    const auto view = VisualContext::FirstOrDefaultView<VGatheringPointView>(*trap);
    if (!view) co_return Log::Error("Can't find view for gathering point with number: {0}", _pointNumber);
    const ScreenLock lock(mission.Get<ScreenLocker>(), ScreenLockTag("FocusOnGatheringPointAction"));
    co_await FlyAsync(mission.Get<CameraMove>(), view->Tm(), _focusTime, token);
}

Task<> FocusOnTransporterObjectAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    // The task can be returned directly because no local has to outlive this call. An action with
    // a ScreenLock must co_await instead, or the lock would be gone before the flight is over.
    return FlyAsync(mission.Get<CameraMove>(), FindPoint<VMovableTransform>(mission.Get<VisualContext>(), _entityId),
        _focusTime, std::move(token));
}

Task<> FocusOnTransformAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    return FlyAsync(mission.Get<CameraMove>(), _target, _time, std::move(token));
}

Task<> StartCameraPositionAction::ExecuteAsync(Container& mission, CancellationToken) const {
    mission.Get<GameTagsModel>().Set(GameTags::StartCameraPosition, true);
    return {};
}

} // namespace Client
