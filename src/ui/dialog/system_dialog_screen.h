#pragma once

#include "ui/dialog/show_dialog.h"
#include "ui/dialog/system_dialog_view.h"
#include "ui/screens/ui_window.h"

namespace Vantor {

// Texts as the player reads them, not terms. For an empty picture, button or title the dialog has its own.
struct SystemDialogArgs {
    std::string TextBody;
    std::string SpriteName = {};
    std::string BtText = {};
    std::string TitleText = {};
    bool CloseEnabled = true; // also by the back key
    bool ButtonEnabled = true;

    SystemDialogResult Result = SystemDialogResult::Cancel; // the answer
};

// The game's one window for messages and questions. It lies over everything, the loading screen included, and needs no
// mission. show_dialog.h has the short way to it.
class SystemDialogScreen : public UIWindow<SystemDialogView, SystemDialogArgs> {
public:
    explicit SystemDialogScreen(AssetProvider& assets) : _assets(assets) {}
    ScreenStyle Style() const override { return _style; }

private:
    void OnShow() override;

    AssetProvider& _assets;
    ScreenStyle _style = ScreenStyle::Default;
};

} // namespace Vantor
