#include "tutorial/actions/tutorial_actions.h"

#include "game/world/settings/client_config.h"
#include "quests/quests_controller.h"
#include "services/rating/rate_us_controller.h"
#include "services/remote/remote_save.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "tutorial/steps/tutorial_controller.h"

#include <algorithm>

namespace Client {

Task<> PlayDialogAction::ExecuteAsync(CancellationToken token) {
    return Service<ScreenManager>().ShowAndWaitAsync<TutorialDialogScreen>({.DialogId = _dialogId}, std::move(token));
}

Task<> SetMaxQuestCountAction::ExecuteAsync(CancellationToken) {
    Service<QuestsController>().SetMaxVisibleQuestsNum(std::min(_maxCount, PlayGameConfig::MaxVisibleQuestsTotal));
    return {};
}

Task<> ProfileSaveRequestAction::ExecuteAsync(CancellationToken) {
    Service<TutorialController>().SaveNowAndAfterStep();
    return {};
}

Task<> ShowRateUsAction::ExecuteAsync(CancellationToken) { return Service<RateUsController>().ShowRateUsWindowAsync(); }

Task<> EnableRemoteStorageAction::ExecuteAsync(CancellationToken token) {
    return Service<IRemoteStorageController>().AskUserForLoginAsync(std::move(token));
}

} // namespace Client
