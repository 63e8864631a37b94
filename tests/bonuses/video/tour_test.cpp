#include "bonuses/video/test_bonuses.h"
#include "harness/tour.h"

using namespace Client;

TEST_P(Tour, VideoBonuses) {
    using enum BonusType;
    Game.Start();
    TestBonuses bonuses(Game);
    bonuses.BuildUp();

    // Those that last come after the others, each channel's last one staying on for the picture of the island.
    for (const BonusType type : {ExtraIncome, CycleReduction, GetSoft, BonusGold, AddRes, ManagerCards, NewOrders,
             SectorCycleReduction, ProductionSpeed, DoubleIncome}) {
        const std::string name = "video-" + Enums::Name(type);
        Entity* channel = bonuses.Offer(type);
        ASSERT_TRUE(channel) << name;
        if (type == ExtraIncome || type == CycleReduction || type == DoubleIncome)
            Look(name + "-offered", "ChannelPanelView");
        bonuses.Open(*channel);
        Game.RunUntil([&] { return Game.IsShown("VideoBonusView"); });
        Look(name, "VideoBonusView");
        if (type == ExtraIncome || type == CycleReduction || type == ManagerCards) {
            Tap("VideoBonusView/../Close");
            continue;
        }
        Give(type == BonusGold ? GameResourceId::UpgradeCurrency : GameResourceId::HardCurrency, 10);
        bonuses.Buy();
        Game.RunUntil([&] { return Game.IsShown("VideoBonusFeedbackNoticeView"); });
        Look(name + "-taken", "VideoBonusFeedbackNoticeView");
        bonuses.Continue();
    }
    Look("video-running", "ChannelPanelView");
}
