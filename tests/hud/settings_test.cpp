/*
 * Works the settings window by taps in a running game and checks what this leaves in the services,
 * in the shown texts and after a restart. The fixture's constructor already starts the game, so
 * Start is called again only after Quit, to go on from what was saved. Tap allows half a second
 * after each touch, and Config gives write access to the constant configuration, which the tests
 * change before they open the window.
 */
#include "base/files/files.h"
#include "data/save/player_profile_service.h"
#include "engine/app.h"
#include "engine/text/texts.h"
#include "framework/core_config.h"
#include "framework/sound/sound_service.h"
#include "game/quality/quality_service.h"
#include "harness/real_game.h"
#include "services/support_mail.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Settings : public testing::Test {
protected:
    Settings() { Start(); }

    void Start() {
        _game.Start();
        _game.Run(0.5);
    }

    void Tap(const std::string& name) {
        _game.TapSoon(name);
        _game.Run(0.5);
    }
    CoreConfig& Config() { return const_cast<CoreConfig&>(_game.Get<const CoreConfig>()); }

    RealGame _game;
};

TEST_F(Settings, HoldAfterARestart) {
    // A volume between the two ends still shows the button as On, and one tap has to bring it down
    // to 0.
    _game.Get<SoundService>().SetSoundVolume(0.3f);
    const bool vibrates = _game.Get<SoundService>().VibrationMode();
    Tap("_btSettings");
    // The order matters, as each name includes the state shown before the tap. Sound is tapped
    // once and ends at 0, music twice and ends at 1 again, and Russian/Off is there only once the
    // languages are open.
    for (const char* name : {"_btSound/On", "_btMusic/On", "_btMusic/Off", "_btQuality", "_btLanguage", "Russian/Off"})
        Tap(name);
    Tap(vibrates ? "_btVibration/On" : "_btVibration/Off");

    // The first pass checks the running game, the second what was read back after Quit. Each pass
    // ends with the window open, since the next checks and the tap after the loop need its
    // buttons.
    for (int run = 0; run < 2; ++run) {
        EXPECT_EQ(_game.Get<SoundService>().SoundVolume(), 0);
        EXPECT_EQ(_game.Get<SoundService>().MusicVolume(), 1);
        EXPECT_NE(_game.Get<SoundService>().VibrationMode(), vibrates);
        EXPECT_EQ(_game.Get<QualityService>().Quality(), QualityType::Low);
        EXPECT_EQ(App::FrameRate, 30);
        EXPECT_TRUE(_game.IsShown("_btSound/Off"));
        EXPECT_EQ(_game.Text("_btQuality"), "Низкая");
        EXPECT_EQ(_game.Text("_btLanguage"), "Русский");
        EXPECT_EQ(_game.Text("MainView/../_txtTitle"), "Галечный причал");
        _game.Quit();
        Start();
        Tap("_btSettings");
    }
    Tap("_btQuality");
    EXPECT_EQ(App::FrameRate, 60);
}

TEST_F(Settings, ThePlayerMayQuitWhileTheWindowComesIn) {
    _game.Tap("_btSettings");
    _game.Run(0.1);
    // The window is still on its way after 0.1 s. There is nothing to compare here: getting
    // through Quit is the check.
    _game.Quit();
}

TEST_F(Settings, ClosingTheLanguagesChangesNothing) {
    Tap("_btSettings");
    Tap("_btLanguage");
    EXPECT_TRUE(_game.IsShown("English/On"));
    _game.Back();
    _game.Run(0.5);
    EXPECT_EQ(Texts::Language(), "English");
    EXPECT_TRUE(_game.CanTouch("_btLanguage"));
}

TEST_F(Settings, ShowOnlyTheLinksThatLeadSomewhere) {
    // One address per language: in English only the terms have a link, and the privacy policy gets
    // its own after the change to Russian. That is why the language is changed between the two
    // taps below.
    Config().LicenseUrlEn = "https://example.org/terms";
    Config().PrivacyUrlRu = "https://example.org/ru";
    Tap("_btSettings");
    for (const char* name : {"_btRateUs", "_btContact", "_btPrivacyPolicy"}) EXPECT_FALSE(_game.IsShown(name)) << name;

    const LogLines log(LogLevel::Info);
    for (const char* name : {"_btTermsOfUse", "_btLanguage", "Russian/Off", "_btPrivacyPolicy", "SettingsView/../Info"})
        Tap(name);
    EXPECT_THAT(log.Lines, Contains("Opening https://example.org/terms"));
    EXPECT_THAT(log.Lines, Contains("Opening https://example.org/ru"));
    EXPECT_THAT(log.Lines, Contains(testing::StartsWith("Copying Версия: ")));
}

TEST_F(Settings, WriteToTheSupportWithTheSaveOrSayThatThereIsNoMail) {
    Config().SupportEMail = "help@example.org";
    _game.Run(8);
    Tap("_btSettings");
    // A plain file stands where the folder for the draft is needed, so the letter cannot be
    // written and the dialog comes up. Once it is removed, the same button succeeds.
    Files::Write(_game.Data() / "Mail", "in the way");
    Tap("_btContact");
    EXPECT_TRUE(_game.IsShown("SystemDialogView"));
    Tap("SystemDialogView/../Close");

    Files::Remove(_game.Data() / "Mail");
    Tap("_btContact");
    EXPECT_FALSE(_game.IsShown("SystemDialogView"));
    const std::string draft = Files::ReadText(_game.Data() / "Mail/Letter.draft.eml").value();
    EXPECT_THAT(draft, testing::StartsWith("To: help@example.org\r\nSubject: Driftmill\r\n"));
    EXPECT_THAT(draft, HasSubstr(".maildata"));

    auto& profile = _game.Get<PlayerProfileService>();
    // Without the save file the mail must still be composed: an error is logged and the attachment
    // stays empty, but the body is complete.
    Files::Remove(profile.GetRawSaveFilePath());
    const Mail mail = WriteSupportMail(Config(), profile, "Window/Settings/Contact/EmailBody", "A ID: 7\n");
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Error composing mail message")));
    EXPECT_FALSE(mail.Attachment);
    EXPECT_THAT(mail.Body, testing::MatchesRegex("Hello.*\n-----\n{6}Device: .*\nPlatform: Linux\nOS: .+\nCountry: .*"
                                                 "\nVersion: [0-9.]+\nA ID: 7\n"));
}

} // namespace
