/*
 * Runs real games to show that consent is in force whatever the save holds, and that a privacy
 * model without it holds up the start until the player accepts. The last test needs no game and
 * calls the tracking plugin directly.
 */
#include "data/save/player_profile_service.h"
#include "framework/core_config.h"
#include "services/consent/tracking_permission.h"
#include "services/remote_fakes.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace testing;

TEST(Consent, CountsAsGivenWhateverTheSaveSays) {
    RealGame game;
    const auto saved = [&] {
        game.Get<PlayerProfileService>().Save(true);
        return game.Get<PlayerProfileService>().GetRaw<PrivacyStorage>();
    };
    game.Start();
    EXPECT_TRUE(saved()->GDPRApplied);
    // Changes the stored section behind the model's back; the restart has to bring the flag back
    // to true.
    saved()->GDPRApplied = false;
    game.Get<IPrivacyModel>().SetIDFAApplied(true);
    game.Restart();
    EXPECT_TRUE(saved()->GDPRApplied);
    EXPECT_TRUE(game.Get<IPrivacyModel>().IDFAApplied());
}

TEST(Consent, WhereItIsMissingTheStartWaitsForIt) {
    MissingConsent consent;
    RealGame game({.Language = "Russian"});
    game.Replace<IPrivacyModel>(consent);
    game.Launch();
    game.RunUntil([&] { return game.IsShown("PrivacyPolicyView"); });
    game.Run(1);
    // The game hands out its config as const, so the cast is what lets the test change that same
    // instance.
    auto& config = const_cast<CoreConfig&>(game.Get<const CoreConfig>());
    config.PrivacyUrlRu = "https://example.org/privacy";
    config.LicenseUrlRu = "https://example.org/terms";

    const LogLines log(LogLevel::Info);
    game.Tap("_btPrivacyPolicy");
    game.Tap("_btLicenseAgreement");
    // Back must neither accept nor close the window, whose button is still tapped below.
    game.Back();
    game.Run(5);
    EXPECT_THAT(log.Lines, IsSupersetOf({"Opening https://example.org/privacy", "Opening https://example.org/terms"}));
    EXPECT_FALSE(game.HasStarted() || consent.IsGiven);

    game.Tap("_acceptButton");
    game.RunUntil([&] { return game.HasStarted(); });
    EXPECT_TRUE(consent.IsGiven);
    // Hidden objects are searched too, so the window has to be gone, not just out of sight.
    EXPECT_THAT(ByName::All("PrivacyPolicyView", Engine::Hidden::Include), IsEmpty());
}

TEST(Consent, NobodyIsAskedAboutTracking) {
    const LogLines log(LogLevel::Info);
    EXPECT_EQ(IDFAPlugin::ShowIDFAIfNeededAsync({}).Result(), AuthorizationStatus::AUTHORIZED);
    EXPECT_EQ(IDFAPlugin::TrackingAuthorizationStatus(), AuthorizationStatus::NOT_DETERMINED);
    EXPECT_FALSE(IDFAPlugin::IdentifierForAdvertising());
    EXPECT_THAT(log.Lines, ElementsAre(EndsWith("' not supported")));
}
