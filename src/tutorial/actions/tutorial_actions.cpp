#include "tutorial/actions/tutorial_actions.h"

#include "quests/quests_controller.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "tutorial/steps/tutorial_controller.h"

#include <algorithm>

namespace Client {

Task<> PlayDialogAction::ExecuteAsync(CancellationToken token) {
    return Service<ScreenManager>().ShowAndWaitAsync<TutorialDialogScreen>({.DialogId = _dialogId}, std::move(token));
}

Task<> SetMaxQuestCountAction::ExecuteAsync(CancellationToken) {
    Service<QuestsController>().SetMaxVisibleQuestsNum(std::min(_maxCount, Most));
    return {};
}

Task<> ProfileSaveRequestAction::ExecuteAsync(CancellationToken) {
    Service<TutorialController>().SaveNowAndAfterStep();
    return {};
}

} // namespace Client
