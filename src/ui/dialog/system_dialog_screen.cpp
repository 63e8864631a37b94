/*
 * Fills the system dialog from its arguments and reports the answer through the same object.
 * OnShow sets everything anew at each showing, and a press of the button closes the screen.
 */
#include "ui/dialog/system_dialog_screen.h"

#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"

namespace Vantor {

void SystemDialogScreen::OnShow() {
    const auto orDefault = [](const std::string& text, const std::string& term) {
        return text.empty() ? LocalizationHelper::GetTranslation(term) : text;
    };
    SystemDialogArgs& args = Arguments();
    SystemDialogView& view = View();
    // Leaving by any way but the button keeps this value, also when the arguments are used again.
    args.Result = SystemDialogResult::Cancel;
    _style = Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, args.CloseEnabled);

    view.SetTitleText(orDefault(args.TitleText, view.DefaultTitleTerm()));
    view.SetCloseEnabled(args.CloseEnabled);
    view.SetupButton(args.ButtonEnabled, orDefault(args.BtText, view.DefaultBtTerm()));
    view.SetMainPanel(
        args.SpriteName.empty() ? Engine::Asset<Engine::Sprite>() : _assets.GetSprite(args.SpriteName), args.TextBody);
    Listen(view.BtClick(), [this] {
        // Written before GoBack(), since whoever waits for the screen reads it once that has
        // ended.
        Arguments().Result = SystemDialogResult::Ok;
        GoBack();
    });
}

} // namespace Vantor
