#include "bonuses/video/test_bonuses.h"
#include "data/definitions/db_context.h"
#include "harness/tour.h"

#include <map>

using namespace Client;

// Those for one building first, near its bubble. Then the gifts, and at last those that last, so that each channel's
// last one stays on for the picture of the island.
static int TurnOf(const BonusBaseDefinition& bonus) {
    if (dynamic_cast<const BuildingBonusDefinition*>(&bonus)) return 0;
    return dynamic_cast<const TimedBonusDefinition*>(&bonus) ? 2 : 1;
}

TEST_P(Tour, VideoBonuses) {
    Game.Start();
    TestBonuses bonuses(Game);
    bonuses.BuildUp();

    std::multimap<int, const BonusBaseDefinition*> all;
    for (const ChannelDefinition* channel : Game.Get<const IDbContext>().All<ChannelDefinition>())
        for (const auto& bonus : channel->VideoBonuses) all.emplace(TurnOf(*bonus), bonus.get());

    for (const auto& [turn, bonus] : all) {
        if (turn > 0) LookFromAfar(); // or near the building's bubble
        const std::string name = "video-" + bonus->InfoId.Id();
        Entity* channel = bonuses.Offer(*bonus);
        ASSERT_TRUE(channel) << name << " is never offered. Do the works allow it after BuildUp?";
        Look(name + "-offered", "ChannelPanelView");
        bonuses.Open(*channel);
        Game.RunUntil([&] { return Game.IsShown("VideoBonusView"); });
        Look(name, "VideoBonusView");
        if (!bonus->HasNotice()) {
            Tap("VideoBonusView/../Close");
            continue;
        }
        for (const GameResourceId& currency : {GameResourceId::HardCurrency, GameResourceId::UpgradeCurrency})
            Give(currency, 10);
        bonuses.Buy();
        Game.RunUntil([&] { return Game.IsShown("VideoBonusFeedbackNoticeView"); });
        Look(name + "-taken", "VideoBonusFeedbackNoticeView");
        bonuses.Continue();
    }
    Look("video-running", "ChannelPanelView");
}
