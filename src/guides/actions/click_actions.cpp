#include "guides/actions/click_actions.h"

#include "buildings/model/child_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/production/building_queries.h"
#include "guides/actions/finding.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "scene/views/vehicles/transporter_view.h"
#include "scene/views/visual_components.h"
#include "ui/screens/screen_manager.h"

namespace Client {

static Task<> ClickAndSettleAsync(std::function<void()> click, ScreenManager* screens, CancellationToken token) {
    if (click) click();
    co_await NextFrame(token);
    co_await screens->WaitForAllAnimAsync(token);
}

Task<> ExecuteSlotClickAction::ExecuteAsync(CancellationToken token) {
    const Entity* building = GetSlot(Service<GameContext>(), _slotId);
    const Entity* visual = building ? VisualContext::FirstOrDefaultEntity<VBuildingSlot>(*building) : nullptr;
    if (!visual) co_return Log::Error("No component VBuildingSlot for visEntity {0}", _slotId);
    co_await ClickAndSettleAsync(visual->GetValue<VBuildingSlot>()->ClickInfo, &Service<ScreenManager>(), token);
}

Task<> ExecuteManagerClickAction::ExecuteAsync(CancellationToken token) {
    const auto click = [this] { Service<BuildingsClickController>().OpenManager(_managerId); };
    co_await ClickAndSettleAsync(click, &Service<ScreenManager>(), token);
}

Task<> ExecuteTransporterClickAction::ExecuteAsync(CancellationToken token) {
    const Entity* vehicle = FindEntity<CTransporter, CChildId>(Service<GameContext>(), _transporterId);
    if (!vehicle) co_return Log::Error("No logic entity for entityId {0}", _transporterId);
    const auto view = VisualContext::FirstView<VTransporterView>(*vehicle);
    co_await ClickAndSettleAsync(view->ClickInfo, &Service<ScreenManager>(), token);
}

} // namespace Client
