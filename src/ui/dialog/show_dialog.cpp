/*
 * Translates terms and shows them in a SystemDialogScreen, whose end the returned task waits for.
 * The message form hands its arguments over, while the question form keeps a share of them to read
 * the answer.
 */
#include "ui/dialog/show_dialog.h"

#include "framework/text/localization_helper.h"
#include "ui/dialog/system_dialog_screen.h"

namespace Vantor {

// An empty term stays empty, which makes the screen put in its own title or button text.
static std::string DialogText(const std::string& term) {
    return term.empty() ? "" : LocalizationHelper::GetTranslation(term);
}

Task<> ShowSystemMessageAsync(
    ScreenManager& screens, std::string bodyTerm, std::string titleTerm, std::string buttonTerm) {
    return screens.ShowAndWaitAsync<SystemDialogScreen>({.TextBody = DialogText(bodyTerm),
        .BtText = DialogText(buttonTerm),
        .TitleText = DialogText(titleTerm),
        .CloseEnabled = false});
}

Task<SystemDialogResult> ShowSystemDialogAsync(
    ScreenManager& screens, std::string bodyTerm, std::string buttonTerm, std::string titleTerm) {
    // Shared with the screen, which writes Result into this same object.
    const auto args = std::make_shared<SystemDialogArgs>(SystemDialogArgs{
        .TextBody = DialogText(bodyTerm), .BtText = DialogText(buttonTerm), .TitleText = DialogText(titleTerm)});
    co_await screens.ShowAndWaitAsync<SystemDialogScreen>(args);
    co_return args->Result;
}

} // namespace Vantor
