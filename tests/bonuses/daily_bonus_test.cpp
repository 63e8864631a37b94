/*
 * Checks when the daily gift comes up and what it pays, by moving the clock of a running game
 * within and across calendar days. The fixture starts five minutes before midnight UTC, so a short
 * wait reaches the next day. Force asks the controller for the gift directly, ComesUp lets two
 * seconds run and looks for the window, and Take collects the gift. A task from Force that has
 * already ended means that there was nothing to show.
 */
#include "bonuses/daily/daily_bonus_controller.h"
#include "bonuses/daily/daily_bonus_definition.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/contexts/ecs_contexts.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/core_model.h"
#include "game/world/location_definition.h"
#include "game/world/session_components.h"
#include "harness/real_game.h"
#include "harness/shortcuts/edited_table.h"

using namespace Client;
using namespace std::chrono_literals;

namespace {

class DailyGift : public testing::Test {
protected:
    Task<> Force() { return _game.Get<DailyBonusController>().TryShowDailyBonusAsync(true); }
    bool ComesUp() {
        _game.Run(2);
        return _game.IsShown("DailyBonusView");
    }
    void Take(const std::string& by = "Take") {
        _game.Tap("DailyBonusView/../" + by);
        _game.Run(2);
        _game.Back();
        _game.Run(1);
    }
    void UseTable(const std::string& items) {
        _game.AddContent("definitions/DailyBonusDefinition.json",
            R"({"typeName": "Client.DailyBonus.Definitions.DailyBonusDefinition", "items": [)" + items + "]}");
    }
    static std::string Pearls(const std::string& id, const std::string& amount) {
        return R"({"$type": "Client.DailyBonus.Definitions.DailyBonusDefinition", "id": ")" + id +
               R"(", "reward": {"$type": "Vantor.Client.Finance.Definitions.Reward.GameResourceReward", "id": "HardCurrency", "amount": )" +
               amount + "}}";
    }

    RealGame _game{{.Utc = "2030-05-01 23:55:00"}};
};

TEST_F(DailyGift, ComesOnceADayAndGoesRoundHoweverManyDaysAreMissed) {
    // The amounts differ by powers of ten, so the sum tells which gifts were paid: however long
    // the gaps, a, b, c and then a again make 1 + 10 + 100 + 1 = 112.
    UseTable(Pearls("a", "1") + "," + Pearls("b", "10") + "," + Pearls("c", "100"));
    _game.AllowWelcome();
    // A cap of zero seconds keeps the jumps of several days from earning income for the time away.
    EditTable(_game, "GlobalConstsDefinition", [](auto& rows) { rows[0]["standardOfflineIdleTimeSec"] = 0; });
    _game.Start();
    ASSERT_TRUE(ComesUp());
    EXPECT_FALSE(_game.IsShown("DailyBonusView/../Late/4"));
    EXPECT_EQ(_game.Amount(GameResourceId::HardCurrency), 0);
    Take();
    _game.Restart();
    EXPECT_FALSE(ComesUp());
    EXPECT_TRUE(Force().HasEnded());

    _game.Pass(5min); // past midnight
    ASSERT_TRUE(ComesUp());
    EXPECT_TRUE(_game.IsShown("Early/1/Taken") && _game.IsShown("Early/2/Frame") && !_game.IsShown("Early/3/Frame"));
    Take("Early/2");
    // 23 hours on it is still the same date, and 48 hours back from there an earlier one, so
    // neither brings a gift.
    for (const auto away : {23h, -48h}) {
        _game.Pass(away);
        EXPECT_FALSE(ComesUp());
    }
    for (int day = 0; day < 2; ++day) {
        _game.Restart(5 * 24h);
        ASSERT_TRUE(ComesUp());
        Take();
    }
    EXPECT_EQ(_game.Amount(GameResourceId::HardCurrency), 112);
}

TEST_F(DailyGift, ComesTheNextDayThoughTheLastOneWasTakenWhileTheClockRanAhead) {
    _game.Start();
    // The first gift is taken thirty days ahead. Back at the first date none is due, but one day
    // later it comes, although that is still before the date of the last one.
    for (const auto jump : {30 * 24h, -30 * 24h, 24h}) {
        _game.Pass(jump);
        _game.RunUntil([&] { return _game.CanTouch("MainView/../X2Bonus/Button"); });
        Force().Forget();
        ASSERT_EQ(ComesUp(), jump > 0h);
        if (jump > 0h) Take();
    }
}

TEST_F(DailyGift, ComesOnceThoughTheClockRanBehindAtOneStart) {
    _game.Start();
    Force().Forget();
    ASSERT_TRUE(ComesUp());
    Take();
    // From 23:55 back to 03:55 and on to 23:55 again it stays the first of May, whose gift has
    // been taken.
    for (const auto jump : {-20h, 20h}) {
        _game.Restart(jump);
        EXPECT_TRUE(Force().HasEnded());
    }
}

TEST_F(DailyGift, IsGivenOnceToTwoWhoAskAndWaitsWhenTheMissionEndsUnderIt) {
    _game.Start();
    const BigInt cogs = _game.Amount(GameResourceId::UpgradeCurrency);
    Force().Forget();
    ASSERT_TRUE(ComesUp());
    // The window goes with the mission, unpaid, and the gift can still be asked for afterwards.
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    EXPECT_EQ(_game.Amount(GameResourceId::UpgradeCurrency), cogs);

    // Both callers wait for the same gift: one tap ends both tasks, and it is paid a single time.
    const Task<> first = Force(), second = Force();
    ASSERT_TRUE(ComesUp());
    Take();
    EXPECT_TRUE(first.HasEnded() && second.HasEnded());
    const RewardPtr& gift = (*_game.Get<const IDbContext>().All<DailyBonusDefinition>().begin())->Reward;
    EXPECT_EQ(_game.Amount(GameResourceId::UpgradeCurrency), cogs + dynamic_cast<const IResourceReward&>(*gift).Gain());
}

TEST_F(DailyGift, StaysAwayInEventsAfterTheTutorialAndWithoutRows) {
    _game.Start();
    auto& location = const_cast<LocationDefinition&>(*_game.Get<CoreModel>().CurrentLocationDef());
    location.LocationType = LocationType::Event;
    EXPECT_TRUE(Force().HasEnded());
    // Put back first, so that the finished tutorial alone keeps the gift away in the next check.
    location.LocationType = LocationType::Campaign;
    _game.Get<SystemContext>().SetFlag<CSessionCompletedTutorial>(true);
    EXPECT_TRUE(Force().HasEnded());
    UseTable("");
    _game.Restart();
    EXPECT_TRUE(Force().HasEnded());
}

} // namespace
