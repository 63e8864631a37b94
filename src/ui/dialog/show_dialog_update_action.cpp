#include "ui/dialog/show_dialog_update_action.h"

#include "framework/flow/loading_screen.h"
#include "ui/dialog/show_dialog.h"

namespace Vantor {

Task<> ShowDialogUpdateAction::ExecuteAsync(const ShowDialogUpdateActionDef& action, CancellationToken) {
    _loadingScreen.HideAsync().Forget();
    return ShowSystemMessageAsync(_screens, action.DescTerm, action.TitleTerm, action.ButtonTerm);
}

} // namespace Vantor
