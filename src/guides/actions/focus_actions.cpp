#include "guides/actions/focus_actions.h"

#include "buildings/model/child_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/places/place_components.h"
#include "buildings/production/building_queries.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "guides/actions/finding.h"
#include "scene/camera/camera_move.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/sectors/gathering_point_view.h"
#include "scene/views/visual_components.h"

namespace Client {

Task<> FocusAction::FlyAsync(
    Engine::Ref<Engine::Transform> target, float seconds, CancellationToken token, Vec3 offset) {
    if (target) co_await Service<CameraMove>().TargetByPositionWithTimeAsync(target, seconds, token, offset);
    token.ThrowIfCancelled(); // the flight itself ends normally
}

Task<> FocusOnBuildingObjectAction::ExecuteAsync(CancellationToken token) {
    const Vec3 roomForWindow(-3, 0, -3);
    const auto middle = FindPoint<VTutorialObjectRefPoint>(Service<VisualContext>(), _entityId);
    const ScreenLock lock = Lock(ScreenLockTag("FocusOnBuildingObjectAction"));
    co_await FlyAsync(middle, _focusTime, token, _includeOffset ? roomForWindow : Vec3());
}

Task<> FocusOnBuildingAction::ExecuteAsync(CancellationToken token) {
    const Entity* building = GetBuilding(Service<GameContext>(), _buildingNumber);
    if (!building) throw KeyNotFoundError(Text::Format("There is no building with number {0}", _buildingNumber));
    const ScreenLock lock = Lock(ScreenLockTag("FocusOnBuildingAction"));
    co_await FlyAsync(VisualContext::FirstView<VBuildingSlot>(*building)->Tm(), 0.5f, token);
}

Task<> FocusOnGathererAction::ExecuteAsync(CancellationToken token) {
    const Entity* skiff = FindEntity<CGatherer, CChildIndex>(Service<GameContext>(), _gathererNumber);
    if (!skiff) co_return Log::Error("Can't find gatherer with number: {0}", _gathererNumber);
    const ScreenLock lock = Lock(ScreenLockTag("FocusOnGathererAction"));
    co_await FlyAsync(VisualContext::FirstOrDefaultView<VMovableTransform>(*skiff), _focusTime, token);
}

Task<> FocusOnGatheringPointAction::ExecuteAsync(CancellationToken token) {
    const Entity* trap = FindEntity<CGPoint, CGPointGlobalIndex>(Service<GameContext>(), _pointNumber);
    if (!trap) co_return Log::Error("Can't find gathering point with number: {0}", _pointNumber);
    const auto view = VisualContext::FirstOrDefaultView<VGatheringPointView>(*trap);
    if (!view) co_return Log::Error("Can't find view for gathering point with number: {0}", _pointNumber);
    const ScreenLock lock = Lock(ScreenLockTag("FocusOnGatheringPointAction"));
    co_await FlyAsync(view->Tm(), _focusTime, token);
}

Task<> FocusOnTransporterObjectAction::ExecuteAsync(CancellationToken token) {
    return FlyAsync(FindPoint<VMovableTransform>(Service<VisualContext>(), _entityId), _focusTime, std::move(token));
}

Task<> FocusOnTransformAction::ExecuteAsync(CancellationToken token) {
    return FlyAsync(_target, _time, std::move(token));
}

Task<> StartCameraPositionAction::ExecuteAsync(CancellationToken) {
    Service<GameTagsModel>().Set(GameTags::StartCameraPosition, true);
    return {};
}

} // namespace Client
