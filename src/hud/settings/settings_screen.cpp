/*
 * Connects the buttons of the settings window with the services behind them. OnShow() binds the
 * clicks and fills the view. Each toggle changes the setting in its service and then calls
 * Refresh(), which reads the values back, so this code keeps no copy of them. Choosing a language
 * and writing to support take longer and run as tasks that the click does not wait for.
 */
#include "hud/settings/settings_screen.h"

#include "analytics/analytics_manager.h"
#include "base/text/text.h"
#include "data/updates/version_service.h"
#include "engine/device/desktop.h"
#include "engine/text/texts.h"
#include "framework/core_config.h"
#include "framework/sound/sound_service.h"
#include "framework/text/localization_helper.h"
#include "game/quality/energy_save_service.h"
#include "hud/settings/languages_screen.h"
#include "services/rating/rate_us_controller.h"
#include "services/support_mail.h"
#include "ui/dialog/show_dialog.h"
#include "ui/dialog/system_dialog_screen.h"

using namespace Engine;

namespace Client {

void SettingsScreen::OnShow() {
    Listen(View().BtSound().Click, [this] { ToggleSound(); });
    Listen(View().BtMusic().Click, [this] { ToggleMusic(); });
    Listen(View().BtVibration().Click, [this] { ToggleVibration(); });
    Listen(View().QualityClick(), [this] { ToggleQuality(); });
    Listen(View().LanguageClick(), [this] { ChooseLanguageAsync().Forget(); });
    Listen(View().ContactClick(), [this] { ContactAsync().Forget(); });
    Listen(View().RateUsClick(), [this] { _rating.OpenRateUsUrl({"SettingsScreen", "", RateUsResult::RateUs}); });
    Listen(View().TermsOfUseClick(), [this] { Desktop::OpenLink(_config.LicenseUrl(Texts::Language())); });
    Listen(View().PrivacyPolicyClick(), [this] { Desktop::OpenLink(_config.PrivacyUrl(Texts::Language())); });
    Refresh();
}

// Everything is shown anew after any change, because a new language also affects the version text
// and the links.
void SettingsScreen::Refresh() {
    const std::string& language = Texts::Language();
    View().BtSound().SetActiveState(_sounds.SoundVolume() > 0);
    View().BtMusic().SetActiveState(_sounds.MusicVolume() > 0);
    View().BtVibration().SetActiveState(_sounds.VibrationMode());
    View().SetQualityBtText(_quality.Quality());
    View().SetLanguageBtText(language);
    // A link is offered only if the config has something for it. Terms and privacy are asked for
    // by language, so they may come and go with it.
    View().ShowLinks({.RateUs = !_config.RateUrl.empty(),
        .Contact = !_config.SupportEMail.empty(),
        .TermsOfUse = !_config.LicenseUrl(language).empty(),
        .PrivacyPolicy = !_config.PrivacyUrl(language).empty()});
    const std::string version =
        LocalizationHelper::GetTranslation("Window/Settings/Version", VersionService::FullVersionString());
    // If the info is empty, the text begins with the line break, which Trim() takes off.
    View().SetUserInfo(Text::Trim(GetText(_analytics.Info()) + "\n" + version));
}

void SettingsScreen::ToggleSound() {
    // Knows only on and off: a volume of 0.4 goes to 0 and comes back as 1.
    _sounds.SetSoundVolume(_sounds.SoundVolume() > 0 ? 0 : 1);
    Refresh();
}

void SettingsScreen::ToggleMusic() {
    _sounds.SetMusicVolume(_sounds.MusicVolume() > 0 ? 0 : 1);
    Refresh();
}

void SettingsScreen::ToggleVibration() {
    _sounds.SetVibrationMode(!_sounds.VibrationMode());
    Refresh();
}

void SettingsScreen::ToggleQuality() {
    // isLow speaks of the quality to come: High turns into Low with the low frame rate, and
    // anything else turns into High without it.
    const bool isLow = _quality.Quality() == QualityType::High;
    _quality.SetQuality(isLow ? QualityType::Low : QualityType::High);
    _energySave.SetUseLowFPS(isLow);
    Refresh();
}

Task<> SettingsScreen::ChooseLanguageAsync() {
    // Shared with the window, which writes its answer into this same object; NewLang is still
    // empty here if the player closed it without choosing.
    const auto choice = std::make_shared<LanguagesArgs>(LanguagesArgs{.ActiveLang = Texts::Language()});
    co_await Screens().ShowAndWaitAsync<LanguagesScreen>(choice, WhileShown());
    if (choice->NewLang.empty()) co_return;
    Texts::SetLanguage(choice->NewLang);
    Refresh();
}

Task<> SettingsScreen::ContactAsync() {
    // Taken before the wait, as the window may be closed while the mail is being composed. The
    // check after it then throws, and no dialog appears over whatever is open by that time.
    const CancellationToken shown = WhileShown();
    const Mail mail =
        WriteSupportMail(_config, _profile, "Window/Settings/Contact/EmailBody", GetText(_analytics.Info()));
    if (co_await ComposeAsync(mail, _data)) co_return;
    shown.ThrowIfCancelled();
    if (Screens().IsInStack<SystemDialogScreen>()) co_return; // after a second tap
    co_await ShowSystemDialogAsync(Screens(), "Window/Settings/Contact/NoMailText", "Window/SystemDialog/NoMailBt",
        "Window/SystemDialog/NoMailTitle");
}

} // namespace Client
