/*
 * Runs a given function, sets a tag, or flies the camera to a building. Only the flight takes time
 * and locks the screen.
 */
#include "guides/dormant/spare_actions.h"

#include "buildings/model/building_queries.h"
#include "framework/state/game_tags_model.h"
#include "scene/camera/camera_move.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/visual_components.h"

namespace Client {

Task<> RunAction::ExecuteAsync(Container&, CancellationToken token) const { return _function(std::move(token)); }

Task<> EnableGameTagAction::ExecuteAsync(Container& mission, CancellationToken) const {
    mission.Get<GameTagsModel>().Set(_tag, _isEnabled);
    return {};
}

Task<> FocusOnBuildingAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    const Entity* building = GetBuilding(mission.Get<GameContext>(), _buildingNumber);
    if (!building) throw KeyNotFoundError(Text::Format("There is no building with number {0}", _buildingNumber));
    // Taken once the building is found, and held until the coroutine ends, whether normally, by a
    // cancel or by an exception.
    const ScreenLock lock(mission.Get<ScreenLocker>(), ScreenLockTag("FocusOnBuildingAction"));
    const auto slot = VisualContext::FirstView<VBuildingSlot>(*building);
    co_await mission.Get<CameraMove>().TargetByPositionWithTimeAsync(slot->Tm(), 0.5f, token, {});
    // Without this check a flight that was cancelled would pass for a step that was completed.
    token.ThrowIfCancelled(); // the flight itself ends normally
}

} // namespace Client
