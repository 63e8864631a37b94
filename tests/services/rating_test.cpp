/*
 * Drives the rating window through a real game and checks two traces of each visit: the reports
 * from the controller's WindowClosed event and the store pages opened according to the log. Ask
 * shows the window through the guide runner and taps the named buttons in turn. What happens then
 * depends on the stars, on the screen that asked and on which addresses the config holds.
 */
#include "base/files/files.h"
#include "framework/core_config.h"
#include "guides/guide_runner.h"
#include "harness/real_game.h"
#include "services/rating/rate_us_controller.h"
#include "services/store_page.h"
#include "tutorial/actions/tutorial_actions.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace testing;

namespace {

class Rating : public Test {
protected:
    // The members, the log listener among them, exist before this body runs, so nothing logged
    // during the start is missed.
    Rating() { Start(); }

    void Start() {
        _game.Start();
        AddStorePageAndSupport(_game);
        _closed = Controller().WindowClosed.Subscribe([this](const RateUsInfo& info) { _reports.push_back(info); });
    }
    RateUsController& Controller() { return _game.Get<RateUsController>(); }

    // As the tutorial does
    void Ask(std::initializer_list<std::string> taps) {
        const Task<> prompt = _game.Get<GuideRunner>().RunAsync(std::make_shared<ShowRateUsAction>());
        _game.Run(1);
        for (const std::string& name : taps) _game.Tap("RateUsView/../" + name);
        // With no taps the prompt has to end by itself within this limit, which is how tests check
        // that no window holds it up.
        _game.RunUntil(prompt, 2);
        _game.Run(1);
    }
    auto StoreVisits() const { return std::ranges::count(_log.Lines, "Opening https://example.org/store"); }

    RealGame _game;
    LogLines _log{LogLevel::Info};
    std::vector<RateUsInfo> _reports;
    Subscription _closed;
};

TEST_F(Rating, ComesAgainUntilThePlayerHasRated) {
    Ask({"Five", "_btCancel"});
    Ask({"Two", "Close"});
    EXPECT_EQ(StoreVisits(), 0);
    // No star is chosen here, yet the store opens; the report for it is Zero.
    Ask({"_btRateUs"});
    EXPECT_EQ(StoreVisits(), 1);
    // The old controller goes with the game, so its subscription is dropped first and Start makes
    // a new one. The reports stay, and no fourth may join them.
    _closed = {};
    _game.Quit();
    Start();
    Ask({});
    EXPECT_THAT(_reports, ElementsAre(RateUsInfo{"RateUsScreen", "0", RateUsResult::Later},
                              RateUsInfo{"RateUsScreen", "0", RateUsResult::Canceled},
                              RateUsInfo{"RateUsScreen", "0", RateUsResult::Zero}));
}

TEST_F(Rating, FourStarsLeadToTheStore) {
    const Task<> prompt = Controller().ShowRateUsWindowAsync();
    _game.Run(1);
    _game.Back();
    _game.Tap("_starsWidget/Five");
    // The last tap counts: after Five, Four leaves four stars lit and "4" in the report.
    _game.Tap("_starsWidget/Four");
    EXPECT_EQ(ByName::All("_goStarActive", Engine::Hidden::Skip).size(), 4u);
    _game.Tap("RateUsView/../_btRateUs");
    _game.RunUntil(prompt);
    EXPECT_EQ(StoreVisits(), 1);
    EXPECT_THAT(_reports, ElementsAre(RateUsInfo{"RateUsScreen", "4", RateUsResult::RateUs}));
}

TEST_F(Rating, ThreeStarsOfferAMail) {
    _game.Run(8); // there is a save to attach
    Ask({"Three", "_btRateUs"});
    EXPECT_THAT(_reports, ElementsAre(RateUsInfo{"RateUsScreen", "3", RateUsResult::UnderMinStars}));
    _game.Tap("SystemDialogView/../_uiButton");
    _game.Run(1);
    EXPECT_THAT(Files::ReadText(_game.Data() / "Mail/Letter.draft.eml"), Optional(HasSubstr(".maildata")));
    EXPECT_EQ(StoreVisits(), 0);
}

TEST_F(Rating, SaysSoWhenNoMailCanBeWritten) {
    // A plain file takes the name of the folder the letter is written to, so the letter cannot be
    // created.
    Files::Write(_game.Data() / "Mail", "in the way");
    _game.Run(8);
    Ask({"One", "_btRateUs"});
    _game.Tap("SystemDialogView/../_uiButton");
    _game.Run(2);
    EXPECT_EQ(_game.Text("SystemDialogView/../Title"), "Mail not sent");
}

TEST_F(Rating, OffersNothingThatLeadsNowhere) {
    auto& config = const_cast<CoreConfig&>(_game.Get<const CoreConfig>());
    // The exchange hands back the old page, so the second half can restore it and look at the mail
    // alone.
    const std::string page = std::exchange(config.RateUrl, "");
    Ask({});
    EXPECT_THAT(_reports, IsEmpty());

    config.RateUrl = page;
    config.SupportEMail.clear();
    Ask({"One", "_btRateUs"});
    EXPECT_FALSE(_game.IsShown("SystemDialogView"));
}

TEST_F(Rating, OtherScreensGoStraightToTheStore) {
    EXPECT_TRUE(Controller().ShowRateUsWindowAsync("Map").HasEnded());
    Ask({"Five", "_btRateUs"});
    _game.Tap("_btSettings");
    _game.Run(1);
    _game.Tap("_btRateUs");
    // One visit each for Map, which ends at once without a window, for the five stars, and for the
    // button in the settings.
    EXPECT_EQ(StoreVisits(), 3);
    EXPECT_THAT(_reports, ElementsAre(RateUsInfo{"Map", "0", RateUsResult::None}, _,
                              RateUsInfo{"SettingsScreen", "", RateUsResult::RateUs}));
}

} // namespace
