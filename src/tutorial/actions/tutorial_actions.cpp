/*
 * Carries out the tutorial's own guide actions by fetching a controller from the mission container
 * and calling it. Two of them finish at once with an empty task; the other three last as long as
 * the dialog, prompt or login task that they wait for or hand back.
 */
#include "tutorial/actions/tutorial_actions.h"

#include "framework/state/game_tags_model.h"
#include "game/world/settings/client_config.h"
#include "quests/quests_controller.h"
#include "services/rating/rate_us_controller.h"
#include "services/remote/remote_save.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "tutorial/steps/tutorial_controller.h"

#include <algorithm>

namespace Client {

Task<> PlayDialogAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    auto& screens = mission.Get<ScreenManager>();
    co_await screens.WaitForAllAnimAsync(token); // or a window that is just closing stays in the backdrop
    co_await screens.ShowAndWaitAsync<TutorialDialogScreen>({.DialogId = _dialogId}, token);
}

Task<> SetMaxQuestCountAction::ExecuteAsync(Container& mission, CancellationToken) const {
    // Caps the count from above only: if the limit were 3, a 5 would become 3 and a 0 would stay
    // 0.
    mission.Get<QuestsController>().SetMaxVisibleQuestsNum(std::min(_maxCount, PlayGameConfig::MaxVisibleQuestsTotal));
    return {};
}

Task<> ProfileSaveRequestAction::ExecuteAsync(Container& mission, CancellationToken) const {
    mission.Get<TutorialController>().SaveNowAndAfterStep();
    return {};
}

Task<> ShowRateUsAction::ExecuteAsync(Container& mission, CancellationToken) const {
    return mission.Get<RateUsController>().ShowRateUsWindowAsync();
}

Task<> EnableRemoteStorageAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    // The token is this call's own copy, so it can be moved on.
    return mission.Get<IRemoteStorageController>().AskUserForLoginAsync(std::move(token));
}

} // namespace Client
