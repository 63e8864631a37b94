#include "guides/actions/input_actions.h"

#include "base/log.h"
#include "game/world/settings/global_consts.h"
#include "guides/pointing/button_manager.h"
#include "guides/pointing/guide_anchors.h"
#include "scene/views/buildings/opening/opened_view_object.h"
#include "ui/screens/screen_manager.h"

namespace Client {

static void SetOutOfReach(const GuideAnchors& anchors, const DbEntityId& slotId, bool isOutOfReach) {
    const auto slot = anchors.FindObjectWithId(slotId);
    if (!slot) return Log::Error("Cant find transform for DbEntityId = {0}", slotId);
    const auto looks = slot->Object().FindBelow<OpenedViewObject>();
    if (!looks.empty()) looks.front()->SetTutorialRunning(isOutOfReach);
}

Task<> LockInputAction::ExecuteAsync(CancellationToken) {
    const ScreenLockTag tag("LockInputAction");
    if (_isLocked) {
        Service<ScreenLocker>().LockScreen(tag);
        Service<ButtonManager>().DisableVisualButtons();
    } else {
        Service<ScreenLocker>().UnlockScreen(tag);
        Service<ButtonManager>().EnableVisualButtons();
    }
    SetOutOfReach(Service<GuideAnchors>(), GlobalConsts::FirstBuilding, _isLocked);
    return {};
}

Task<> EnableButtonAction::ExecuteAsync(CancellationToken token) {
    co_await Service<ScreenManager>().WaitForAllAnimAsync(token);
    if (const auto button = Service<GuideAnchors>().FindButton(_anchor, _number)) ButtonManager::EnableButton(*button);
}

Task<> DisableButtonAction::ExecuteAsync(CancellationToken token) {
    co_await Service<ScreenManager>().WaitForAllAnimAsync(token);
    if (const auto button = Service<GuideAnchors>().FindButton(_anchor, _number)) ButtonManager::DisableButton(*button);
}

Task<> EnableBuyBuildingAction::ExecuteAsync(CancellationToken token) {
    co_await Service<ScreenManager>().WaitForAllAnimAsync(token);
    SetOutOfReach(Service<GuideAnchors>(), DbEntityId(_entityId), false);
}

} // namespace Client
