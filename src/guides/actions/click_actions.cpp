/*
 * Plays a tap by calling the click handler stored in the view, not by sending a touch. Both
 * actions go from the id to the logic entity and on to its view, then leave the call and the
 * waiting to ClickAndSettleAsync.
 */
#include "guides/actions/click_actions.h"

#include "buildings/model/building_queries.h"
#include "buildings/model/child_components.h"
#include "buildings/model/transporter_components.h"
#include "engine/input/touch_answer.h"
#include "guides/actions/finding.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/vehicles/transporter_view.h"
#include "scene/views/visual_components.h"
#include "ui/screens/screen_manager.h"

namespace Client {

// The handler is taken by value, so the coroutine has its own copy whatever the click does to the
// view.
static Task<> ClickAndSettleAsync(std::function<void()> click, ScreenManager* screens, CancellationToken token) {
    if (click) {
        // Its scope closes before the first co_await, so it doesn't last into later frames.
        const Engine::TouchAnswer asked; // for the window, which takes fingers at once
        click();
    }
    // Gives an animation that starts with the next frame the chance to be waited for.
    co_await NextFrame(token);
    co_await screens->WaitForAllAnimAsync(token);
}

Task<> ExecuteSlotClickAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    const Entity* building = GetSlot(mission.Get<GameContext>(), _slotId);
    const Entity* visual = building ? VisualContext::FirstOrDefaultEntity<VBuildingSlot>(*building) : nullptr;
    if (!visual) co_return Log::Error("No component VBuildingSlot for visEntity {0}", _slotId);
    co_await ClickAndSettleAsync(visual->GetValue<VBuildingSlot>()->ClickInfo, &mission.Get<ScreenManager>(), token);
}

Task<> ExecuteTransporterClickAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    const Entity* vehicle = FindEntity<CTransporter, CChildId>(mission.Get<GameContext>(), _transporterId);
    if (!vehicle) co_return Log::Error("No logic entity for entityId {0}", _transporterId);
    const auto view = VisualContext::FirstView<VTransporterView>(*vehicle);
    co_await ClickAndSettleAsync(view->ClickInfo, &mission.Get<ScreenManager>(), token);
}

} // namespace Client
