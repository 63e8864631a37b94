/*
 * Changes what can be touched and how buttons and closed buildings look. LockInputAction works at
 * once, and its lock outlasts it: no guard holds it, so an instance with false has to open it. The
 * other actions wait for the screen animations before they look up their button or building.
 */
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
    // Only the first such view below the slot is told; without one nothing happens.
    const auto looks = slot->Object().FindBelow<OpenedViewObject>();
    if (!looks.empty()) looks.front()->SetTutorialRunning(isOutOfReach);
}

Task<> LockInputAction::ExecuteAsync(Container& mission, CancellationToken) const {
    // Both branches use the same tag, so one instance can undo the lock of another.
    const ScreenLockTag tag("LockInputAction");
    if (_isLocked) {
        mission.Get<ScreenLocker>().LockScreen(tag);
        mission.Get<ButtonManager>().DisableVisualButtons();
    } else {
        mission.Get<ScreenLocker>().UnlockScreen(tag);
        mission.Get<ButtonManager>().EnableVisualButtons();
    }
    SetOutOfReach(mission.Get<GuideAnchors>(), GlobalConsts::FirstBuilding, _isLocked);
    return {};
}

Task<> EnableButtonAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    co_await mission.Get<ScreenManager>().WaitForAllAnimAsync(token);
    // Looked up after the wait, so that a window coming in has settled. A missing button is passed
    // over without a message.
    if (const auto button = mission.Get<GuideAnchors>().FindButton(_anchor, _number))
        ButtonManager::EnableButton(*button);
}

Task<> DisableButtonAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    co_await mission.Get<ScreenManager>().WaitForAllAnimAsync(token);
    if (const auto button = mission.Get<GuideAnchors>().FindButton(_anchor, _number))
        ButtonManager::DisableButton(*button);
}

Task<> EnableBuyBuildingAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    co_await mission.Get<ScreenManager>().WaitForAllAnimAsync(token);
    // Undoes only the look of this one building; the screen lock and the greyed buttons stay.
    SetOutOfReach(mission.Get<GuideAnchors>(), DbEntityId(_entityId), false);
}

} // namespace Client
