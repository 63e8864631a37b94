/*
 * Leads the game to the windows for a rating, for consent and for a remote save, and stops at each
 * with Look. What a window depends on is set up first: a store page, a privacy model or extra
 * bindings. Where a tap has to answer a window, the call that shows it is let go with Forget, as
 * waiting for it would keep the tap from coming.
 */
#include "data/save/player_profile_service.h"
#include "harness/tour.h"
#include "services/rating/rate_us_controller.h"
#include "services/remote/choice/profile_version_selector.h"
#include "services/remote/development/editor_login_provider.h"
#include "services/remote/remote_save.h"
#include "services/remote_fakes.h"
#include "services/store_page.h"

using namespace Client;

TEST_P(Tour, Rating) {
    Game.Start();
    AddStorePageAndSupport(Game);
    Game.Get<RateUsController>().ShowRateUsWindowAsync().Forget();
    Game.Run(1);
    Tap("_starsWidget/Three");
    Look("rating", "RateUsView");
    Tap("RateUsView/../_btRateUs");
    Game.Run(1);
    Look("rating-mail", "SystemDialogView");
    Tap("SystemDialogView/../Close");
    Game.Run(1);
}

TEST_P(Tour, Consent) {
    MissingConsent consent;
    // The model has to be replaced before Launch, as the window is awaited right after it.
    Game.Replace<IPrivacyModel>(consent);
    Game.Launch();
    Game.RunUntil([this] { return Game.IsShown("PrivacyPolicyView"); });
    Look("consent", "PrivacyPolicyView");
    Game.Quit();
}

TEST_P(Tour, RemoteSave) {
    Game.AddBindings([](Container& project) {
        project.Bind<EmptyRemoteStorageController>().As<IRemoteStorageController>(); // the windows alone
        InstallRemoteSave(project);
        project.Bind<EditorLoginProvider>().AsSelf();
    });
    Game.Start();
    auto& selector = Game.Get<ProfileVersionSelector>();
    selector.AskUserForRemoteLoginAsync({}).Forget();
    Look("remote-question", "UserProfileRemoteConfirmView");
    Tap("_positive");
    Game.Run(1);

    Game.Get<EditorLoginProvider>().DoLoginAsync({}).Forget();
    Look("remote-login", "EditorLoginView");
    Tap("EditorLoginView/../_btOk");

    const auto saveWith = [this](int pearls, int cogs) {
        Give(GameResourceId::HardCurrency, pearls);
        Give(GameResourceId::UpgradeCurrency, cogs);
        auto& profile = Game.Get<PlayerProfileService>();
        profile.Save(true);
        return std::make_shared<ProfileStorage>(*profile.ExportForRemote());
    };
    // Give adds to what is there, so the order counts. The remote save has 1250 pearls and 48000
    // cogs more than the start, the local one, made second, only 150 and 3000 more.
    const auto remote = saveWith(1250, 48000), local = saveWith(-1100, -45000);
    Game.Run(2); // the counters come to rest
    selector.SelectProfileAsync(local, remote, true, {}).Forget();
    Look("remote-choice", "UserProfileSelectionView");
    Tap("_localProfile/../_selectBtn");
    Game.Run(1);
}
