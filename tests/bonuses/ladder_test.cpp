/*
 * Buys steps of the production bonus ladder and checks the step reached, its timer, the chest and
 * what survives a restart. BuyOpenly starts a purchase that needs no video, CloseWindowsUntil
 * dismisses the windows that come of it, and Buy joins the two and reports whether a chest was
 * granted. Step is counted from 0 and is -1 when no bonus runs. The clock starts ten minutes
 * before midnight UTC, so a short wait leads past the daily limit on chests.
 */
#include "bonuses/ladder/production_bonus_controller.h"
#include "bonuses/ladder/production_bonuses_model.h"
#include "bonuses/ladder/screen/production_bonus_screen.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/production_components.h"
#include "data/definitions/db_context.h"
#include "economy/ads/components.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"
#include "game/missions/components.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/core_model.h"
#include "harness/real_game.h"
#include "ui/screens/main_screen_mark.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace std::chrono_literals;
using testing::AllOf;
using testing::EndsWith;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

class Ladder : public testing::Test {
protected:
    Ladder() { _game.Start(); }

    int Step() { return _game.Get<ProductionBonusController>().GetActiveBonusIndex(); }
    Entity& Bonus() { return *_game.Mission().GetSingleEntity<CProductionBonus>(); }

    // Without a video. It ends when the windows that it brings have gone.
    Task<> BuyOpenly() {
        // The flag stays on the mission, so a later plain BuyAsync in the same test needs no video
        // either.
        _game.Mission().SetFlag<CNoAdsPurchased>(true);
        return _game.Get<ProductionBonusController>().BuyAsync();
    }
    void CloseWindowsUntil(const Task<>& bought) {
        auto& screens = _game.Get<ScreenManager>();
        // The condition acts as well as asks: at each call it closes the top window unless that is
        // the main screen or the ladder itself.
        _game.RunUntil([&] {
            if (!screens.IsOnTop<IMainScreen>() && !screens.IsOnTop<ProductionBonusScreen>())
                screens.TopScreen()->GoBack();
            return bought.HasEnded();
        });
        bought.Result();
    }

    // The answer is whether it has brought a chest.
    bool Buy() {
        bool hasChest = false;
        // Subscribed before the purchase starts, as the reward may be granted before the first
        // window is closed.
        const Subscription granted = _game.Get<FinanceProcessor>().RewardGranted.Subscribe(
            [&](const IReward& reward, const auto&...) { hasChest |= typeid(reward) == typeid(ChestReward); });
        CloseWindowsUntil(BuyOpenly());
        return hasChest;
    }

    RealGame _game{{.Utc = "2030-05-01 23:50:00"}};
};

TEST_F(Ladder, ClimbsToTheTopStaysThereAndGivesOneChestADay) {
    // Step 0 gives no chest, step 1 gives the day's chest, and a further purchase stays on step 1
    // without one. Because three seconds pass after each round, a timer less than two seconds old
    // must have been started afresh.
    for (const auto& [step, hasChest] : {std::pair{0, false}, {1, true}, {1, false}}) {
        EXPECT_EQ(Buy(), hasChest);
        EXPECT_EQ(Step(), step);
        EXPECT_LT(Bonus().Get<CTimer>()->TimePast(), 2);
        _game.Run(3);
    }
    EXPECT_EQ(_game.Mission().GetValue<CActivatedBonusesCount>(), 3);
    _game.Restart();
    EXPECT_FALSE(Buy());
    _game.Pass(10min);
    EXPECT_TRUE(Buy());
}

TEST_F(Ladder, SailsOnIsSavedAndBeginsAtTheFootWhenItHasRunOut) {
    Buy();
    Buy();
    // Current is the time left: 30 of 1800 seconds, so that 31 seconds of play after the restart
    // end the bonus.
    Bonus().Change<CTimer>()->Current = 30;
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    _game.Restart();
    EXPECT_EQ(Step(), 1);
    EXPECT_NEAR(Bonus().Get<CTimer>()->Current, 30, 2);
    EXPECT_EQ(Bonus().Get<CTimer>()->Max, 1800);
    _game.Run(31);
    _game.Restart();
    EXPECT_EQ(Step(), -1);
    Buy();
    EXPECT_EQ(Step(), 0);
}

TEST_F(Ladder, ItsRecordHoldsOnlyInItsOwnLocationAndForAStepThatThereIs) {
    ProductionBonusesModel model(_game.Mission(), _game.Get<const IDbContext>(), _game.Get<CoreModel>());
    Buy();
    const auto record = model.Save();
    // Without its timer the bonus ends in the next frames, so that Load has something to bring
    // back.
    Bonus().Remove<CTimer>();
    _game.Run(0.1);

    const DbEntityId here = std::exchange(record->SegmentId, DbEntityId("Event"));
    EXPECT_FALSE(model.Load(record));
    record->SegmentId = here;
    const DbEntityId step = std::exchange(record->BonusId, DbEntityId("ladder_x8"));
    EXPECT_FALSE(model.Load(record));
    EXPECT_EQ(Step(), -1);
    record->BonusId = step;
    EXPECT_TRUE(model.Load(record));
    EXPECT_EQ(Step(), 0);
}

TEST_F(Ladder, WhoQuitsWhileTheTopStepIsShownKeepsItAndItsChest) {
    const auto cogs = [&] { return _game.Amount(GameResourceId::UpgradeCurrency); };
    Buy();
    const BigInt before = cogs();
    const Task<> bought = _game.Get<ProductionBonusController>().BuyAsync();
    _game.Run(1);
    _game.Restart();
    EXPECT_TRUE(bought.HasEnded());
    EXPECT_EQ(Step(), 1);
    EXPECT_GT(cogs(), before);
    EXPECT_FALSE(_game.Get<ProductionBonusController>().CanGetChest());
}

TEST_F(Ladder, AStepTellsWhatItMultipliesAndItsTimeRunsMeanwhile) {
    for (const auto& [before, after] : {std::pair("x1", "x2"), {"x2", "x4"}, {"x4", "x4"}}) {
        const Task<> bought = BuyOpenly();
        _game.Run(5);
        // At the top the step repeats itself, so the last text goes from x4 to x4.
        EXPECT_THAT(_game.Text("GetRewardsView/../_txtDescEx"), AllOf(StartsWith(before), EndsWith(after)));
        EXPECT_NEAR(Bonus().Get<CTimer>()->TimePast(), 5, 0.5);
        CloseWindowsUntil(bought);
    }
}

TEST_F(Ladder, APaymentThatFailsChangesNothing) {
    // With this flag set the payment throws, and that has to happen before a step is given or
    // counted.
    _game.Mission().SetFlag<CRewardedVideoActive>(true);
    EXPECT_ANY_THROW(_game.RunUntil(_game.Get<ProductionBonusController>().BuyAsync()));
    EXPECT_EQ(Step(), -1);
    EXPECT_EQ(_game.Mission().GetValue<CActivatedBonusesCount>(), 0);
}

TEST_F(Ladder, ItsOpenWindowFollowsStepsAndTime) {
    _game.Run(0.5);
    _game.Tap("MainView/../X2Bonus/Button");
    _game.Run(1);
    EXPECT_EQ(_game.Text("First/_timer"), "30m");
    EXPECT_TRUE(_game.IsShown("Second/_chest") && _game.IsShown("ProductionBonusView/../_txtNext"));
    Buy();
    // 16.44 a minute, which shows as 16. The next step doubles it to 32.88, which shows as 32 and
    // not 33.
    _game.Mission().Set<CSummaryIncomePerSec>(16.44 / 60);
    _game.Run(0.1);
    EXPECT_THAT(_game.Text("ProductionBonusView/../_txtCurr"), HasSubstr("16/"));
    EXPECT_THAT(_game.Text("ProductionBonusView/../_txtNext"), HasSubstr("32/"));
    Buy();
    // 10.5 seconds less 3 leave 7.5, shown rounded up as 8s. Eight more seconds run it out, and
    // the step shows its full 30 minutes again.
    Bonus().Change<CTimer>()->Current = 10.5f;
    _game.Run(3);
    EXPECT_TRUE(_game.IsShown("ProductionBonusView/../_btPay"));
    EXPECT_THAT(_game.Text("First/_timer"), HasSubstr("mark"));
    EXPECT_EQ(_game.Text("Second/_timer"), "8s");
    EXPECT_FALSE(_game.IsShown("Second/_chest") || _game.IsShown("ProductionBonusView/../_txtNext"));
    _game.Run(8);
    EXPECT_EQ(_game.Text("Second/_timer"), "30m");
}

} // namespace
