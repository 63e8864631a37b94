/*
 * Visits places that would otherwise ask for a video, with the flag that spares the player from
 * videos already set: three kinds of bonus offers, the shop, the ladder and the welcome window.
 * Each offer is looked at first on its panel and then in its window, which is closed without
 * taking it.
 */
#include "bonuses/video/test_bonuses.h"
#include "economy/ads/components.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "harness/tour.h"
#include "shop/bank/bank_screen.h"

using namespace Client;
using namespace std::chrono_literals;

// Whatever costs others a video, for a player who need not watch any
TEST_P(Tour, NoVideos) {
    Game.AllowWelcome();
    Game.Start();
    // Without its tag the daily bonus should not come up over the scenes that follow.
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::DailyBonus, false);
    Game.Mission().SetFlag<CNoAdsPurchased>(true);
    TestBonuses bonuses(Game);
    bonuses.BuildUp();
    Give(GameResourceId::HardCurrency, 100);

    for (const BonusType type : {BonusType::ExtraIncome, BonusType::GetSoft, BonusType::DoubleIncome}) {
        Entity& channel = *bonuses.Offer(type);
        Game.Run(1);
        Look("no-videos-" + Enums::Name(type) + "-offered", "ChannelPanelView");
        bonuses.Open(channel);
        Game.RunUntil([&] { return Game.IsShown("VideoBonusView"); });
        Look("no-videos-" + Enums::Name(type), "VideoBonusView");
        Tap("VideoBonusView/../Close");
        Game.Run(1);
    }

    Game.Get<ScreenManager>().ShowAsync<BankScreen>({.Category = BankScreen::Hard}).Forget();
    Look("no-videos-shop", "BankView");
    Tap("BankView/../Close");
    Game.Run(1);
    Tap("MainView/../X2Bonus/Button");
    Look("no-videos-ladder", "ProductionBonusView");
    Tap("ProductionBonusView/../Close");

    Game.Run(1);
    Game.Pass(2h);
    Game.Run(2);
    Look("no-videos-welcome-back", "WelcomeBackView");
}
