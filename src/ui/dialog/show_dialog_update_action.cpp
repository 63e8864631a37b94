#include "ui/dialog/show_dialog_update_action.h"

#include "framework/flow/loading_screen.h"
#include "ui/dialog/show_dialog.h"

namespace Vantor {

Task<> ShowDialogUpdateAction::ExecuteAsync(const ShowDialogUpdateActionDef& action, CancellationToken token) {
    _loadingScreen.HideAsync().Forget();
    co_await ShowSystemMessageAsync(_screens, action.DescTerm, action.TitleTerm, action.ButtonTerm);
    token.ThrowIfCancelled(); // the dialog also ends with the game, and then no further action may run
}

} // namespace Vantor
