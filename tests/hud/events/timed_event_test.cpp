#include "base/time/game_clock.h"
#include "bonuses/daily/daily_bonus_ecs_model.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/components/timer.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/events/event_services.h"
#include "game/events/lifecycle/event_state_controller.h"
#include "game/events/lifecycle/event_time_service.h"
#include "game/events/rating_definition.h"
#include "game/floor.h"
#include "game/missions/mission_change_controller.h"
#include "game/saving/mission_components.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "hud/events/leaving/event_back_to_campaign_screen.h"
#include "hud/events/progress/event_process_screen.h"
#include "hud/events/regatta.h"
#include "hud/events/start/event_start_screen.h"

#include <gmock/gmock.h>

#include <set>

using namespace Client;
using namespace std::chrono_literals;
using enum EventState;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

const std::string Saturday = "2030-05-04 09:00:00", NextWednesday = "2030-05-08 10:00:00";

class TimedEvent : public testing::Test {
protected:
    ScreenManager& Screens() { return _game.Get<ScreenManager>(); }
    EventStateController& States() { return _game.Get<EventStateController>(); }
    std::string Place() {
        const RatingDefinition* place = _game.Mission().GetValue<CEventRatingCurrentDefinition>();
        return place ? place->Id.Id() : "none";
    }
    void EnterAndWinThirtyStars() {
        _regatta.StartAndAwaitAnnouncement();
        _regatta.Enter();
        _regatta.FinishQuests();
    }
    void PassToAndWake(const std::string& utc) {
        _regatta.PassTo(utc);
        _game.Run(1.5);
    }

    RealGame _game;
    Regatta _regatta{_game};
};

TEST_F(TimedEvent, IsAnnouncedPlayedAndPaidAndLeavesTheCampaignAsItWas) {
    _regatta.StartAndAwaitAnnouncement();
    EXPECT_EQ(_regatta.State(), EventNotRunning);
    EXPECT_THAT(_game.Text("EventStartView/../_txtTimer"), testing::ContainsRegex("Ends in .*2d 9h"));
    EXPECT_EQ(_game.Text("Prizes/1/_txtAmount"), "x20");
    EXPECT_EQ(_game.Text("Prizes/2/_txtAmount"), "x3");
    EXPECT_TRUE(_game.IsShown("Prizes/3/_imChestReward"));
    EXPECT_FALSE(_game.IsShown("Prizes/3/_txtAmount"));
    EXPECT_FALSE(_game.IsShown("Prizes/4"));
    _game.Get<FinanceModel>().Set(GameResourceId::ActivityCurrency, 777);
    _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 1'000'000);
    const BigInt pearls = _game.Amount(GameResourceId::HardCurrency),
                 cogs = _game.Amount(GameResourceId::UpgradeCurrency);

    _regatta.Enter();
    EXPECT_EQ(_regatta.State(), PlayInEvent);
    EXPECT_LT(_game.Amount(GameResourceId::SoftCurrency), 1000);
    EXPECT_EQ(_game.Mission().GetValue<CEventRatingTotalScores>(), 100);
    EXPECT_EQ(Place(), "05-Regatta");
    _regatta.FinishQuests();
    _regatta.SailOn();
    EXPECT_EQ(_game.Amount(GameResourceId::Scores), 30);
    EXPECT_EQ(Place(), "03-Regatta");

    // An offer that may not open keeps nobody from going home.
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Offers, false);
    _game.Mission().Set<CNotifyScreen>({*_game.Get<const IDbContext>().All<BankItemDefinition>().begin()});
    _regatta.PassTo(Saturday);
    _regatta.Await("EventFinishedView");
    _game.TapSoon("EventFinishedView/../_button");
    _regatta.AwaitMission("1");
    EXPECT_EQ(_regatta.State(), RewardNotReceived);
    EXPECT_GE(_game.Amount(GameResourceId::SoftCurrency), 1'000'000);
    EXPECT_EQ(_game.Amount(GameResourceId::ActivityCurrency), 777);
    EXPECT_EQ(_game.Amount(GameResourceId::UpgradeCurrency), cogs);

    Screens().ShowAsync<EventProcessScreen>({}).Forget();
    _regatta.Await("EventProcessView");
    _game.Tap("_btGetRewards");
    _game.Run(8); // the game saves while the first notice stands
    _game.Die();
    _game.Start();
    EXPECT_EQ(_game.Amount(GameResourceId::HardCurrency), pearls + 20 + 30);
    EXPECT_EQ(_game.Amount(GameResourceId::UpgradeCurrency), cogs + 25 + 5);
    EXPECT_EQ(_regatta.State(), EventNotAvailable);
    EXPECT_EQ(Place(), "none");
    EXPECT_EQ(ToText(_regatta.Event().Get<CGlobalTimer>()->End), NextWednesday);
}

TEST_F(TimedEvent, IsAnnouncedAsSoonAsThePlayerIsFree) {
    _game.Start();
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Events, true);
    _game.Restart();
    _game.TapSoon("MainView/../Quests/Button");
    _game.Run(10);
    EXPECT_FALSE(_game.IsShown("EventStartView"));
    _game.Back();
    _regatta.Await("EventStartView");
}

TEST_F(TimedEvent, ThatEndsWhileTheGameIsClosedIsPaidAndTheNextBeginsAnew) {
    EnterAndWinThirtyStars();
    _regatta.SailOn();
    _regatta.PassTo(NextWednesday);
    _game.Restart(1min);
    EXPECT_EQ(_regatta.State(), RewardNotReceived);
    EXPECT_EQ(_game.Mission().GetValue<CEventRewards>().size(), 4u);

    States().ReceiveRewardAsync().Forget();
    _game.Restart();
    _regatta.Await("EventStartView");
    _regatta.Enter();
    EXPECT_EQ(_game.Amount(GameResourceId::Scores), 0);
}

TEST_F(TimedEvent, LeavesNoStarsForTheNextOneWhenThePlayerQuitsAtItsLastWindow) {
    EnterAndWinThirtyStars();
    _regatta.PassTo(NextWednesday);
    _regatta.Await("EventFinishedView");
    _game.Restart();
    _game.Get<GameTagsModel>().Set(GameTags::BadgeQuestCompleted, true);
    States().ReceiveRewardAsync().Forget();
    EXPECT_TRUE(_game.Get<GameTagsModel>().Has(GameTags::BadgeQuestCompleted)); // that is the campaign's
    _game.Restart();
    _regatta.Await("EventStartView");
    _regatta.Enter();
    EXPECT_EQ(_game.Amount(GameResourceId::Scores), 0);
}

TEST_F(TimedEvent, ThatEndsOnTheWayToItsNextMissionTakesThePlayerHome) {
    EnterAndWinThirtyStars();
    const Task<> change = _game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("r2"));
    _regatta.PassTo(Saturday);
    _game.RunUntil(change);
    _regatta.Await("EventFinishedView");
    _game.TapSoon("EventFinishedView/../_button");
    _regatta.AwaitMission("1");
    EXPECT_EQ(_game.Mission().GetValue<CEventRewards>().size(), 4u);
}

TEST_F(TimedEvent, GoesOnWhileThePlayerIsAtHome) {
    EnterAndWinThirtyStars();
    Screens().ShowAsync<EventBackToCampaignScreen>().Forget();
    _regatta.Await("EventBackToCampaignView");
    EXPECT_EQ(_game.Text("EventBackToCampaignView/../_txtTimer"), "2d 9h");
    _game.Tap("_btBack");
    _regatta.AwaitMission("1");
    EXPECT_EQ(_regatta.State(), EventStarted);

    Screens().ShowAsync<EventStartScreen>().Forget();
    _regatta.Await("EventStartView");
    _regatta.Enter();
    EXPECT_EQ(_game.Amount(GameResourceId::Scores), 30);

    _game.RunUntil(_game.Get<MissionChangeController>().EnterCampaignAsync());
    Screens().ShowAsync<EventStartScreen>().Forget();
    PassToAndWake(Saturday);
    EXPECT_EQ(_regatta.State(), RewardNotReceived);
    EXPECT_FALSE(Screens().IsInStack<EventStartScreen>());
    EXPECT_FALSE(_game.Mission().Has<CEventEnded>());
}

TEST_F(TimedEvent, ThatWasNeverEnteredPaysNothingAndItsWindowFollowsTheWeek) {
    _regatta.StartAndAwaitAnnouncement();
    _game.Get<IEventController>().StartGeneratedEvent();
    PassToAndWake("2030-05-03 22:00:10");
    EXPECT_EQ(_regatta.State(), EventNotAvailable);
    EXPECT_THAT(_game.Text("EventStartView/../_txtTimer"), testing::ContainsRegex("Starts in .*4d 11h"));
    EXPECT_FALSE(_game.Find<UIButton>("_btMain")->Interactable());

    PassToAndWake(NextWednesday);
    EXPECT_EQ(_regatta.State(), EventNotRunning);
    EXPECT_TRUE(_game.Find<UIButton>("_btMain")->Interactable());
}

TEST_F(TimedEvent, NeverCostsTheCampaignWhenItIsEnteredWithoutRunning) {
    _game.Start();
    _game.Get<FinanceModel>().Set(GameResourceId::ActivityCurrency, 777);
    _game.RunUntil(_game.Get<MissionChangeController>().EnterEventAsync());
    _regatta.Await("EventFinishedView");
    _game.Back();
    _regatta.AwaitMission("1");
    EXPECT_EQ(_game.Amount(GameResourceId::ActivityCurrency), 777);
}

TEST_F(TimedEvent, PaysNothingTwiceAfterARewardHasFailed) {
    struct Unpayable : IReward {};
    _game.Start();
    const BigInt pearls = _game.Amount(GameResourceId::HardCurrency);
    _regatta.Event().Set<CEventRewards>(
        {GameResourceReward::Soft(5), std::make_shared<Unpayable>(), GameResourceReward::Hard(7)});
    _game.RunUntil(States().ReceiveRewardAsync()); // its state does not say so yet
    EXPECT_EQ(_game.Mission().GetValue<CEventRewards>().size(), 3u);

    States().InitCurrentState();
    EXPECT_THROW(_game.RunUntil(States().ReceiveRewardAsync()), OutOfRangeError);
    EXPECT_EQ(_game.Mission().GetValue<CEventRewards>().size(), 2u);
    EXPECT_EQ(_game.Amount(GameResourceId::HardCurrency), pearls);
    EXPECT_FALSE(_game.Get<GameTagsModel>().Has(GameTags::DisableSaving));
    _regatta.Event().Remove<CEventRewards>(); // it could not be saved either
}

TEST_F(TimedEvent, IsAnnouncedOnceAndItsWindowTakesThePlaceOfTheWelcome) {
    const auto tomorrow = [] { return Clock::Utc().NextMidnight().Ticks(); };
    _game.AllowWelcome();
    _game.Start();
    _game.Mission().Set<CLastGetDailyBonusTick>(tomorrow()); // no gift today
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Events, true);
    _game.Restart();
    _game.Run(4);
    EXPECT_FALSE(_game.IsShown("EventStartView"));
    _regatta.Await("EventStartView");

    _game.Mission().Remove<CLastGetDailyBonusTick>();
    _game.Pass(2h);
    _game.Run(2);
    _game.Back();
    _game.Run(12);
    EXPECT_EQ(Screens().Stack().size(), 1u);
    EXPECT_TRUE(_game.Mission().Has<CCanNotify>());

    _game.Mission().Set<CLastGetDailyBonusTick>(tomorrow());
    _game.Mission().Set<CMissionOfflineUserSec>(0);
    _game.Restart();
    _game.Run(7);
    EXPECT_FALSE(_game.IsShown("EventStartView"));
}

TEST_F(TimedEvent, KeepsToItsTimetable) {
    struct Case {
        std::string Now;
        bool CanStart;
        std::string Start, End;
    };
    const std::string start = "2030-05-01 10:00:00", end = "2030-05-03 22:00:00", nextEnd = "2030-05-10 22:00:00";
    struct : IGameClock {
        DateTime GetDateTimeUTC() const override { return Now; }
        DateTime Now;
    } clock;
    _game.Start();
    const EventTimeService times(clock, _game.Get<const IDbContext>());
    for (const Case& row : std::vector<Case>{{"2030-05-01 09:59:59", false, start, end}, {start, true, start, end},
             {"2030-05-02 00:00:00", true, NextWednesday, end}, {end, true, NextWednesday, end},
             {"2030-05-03 22:00:01", false, NextWednesday, nextEnd}, {Saturday, false, NextWednesday, nextEnd}}) {
        SCOPED_TRACE(row.Now);
        clock.Now = DateTime::Parse(row.Now).value();
        EXPECT_EQ(times.CalculateEventCanBeStarted(), row.CanStart);
        EXPECT_EQ(ToText(times.CalculateDateTimeStartEvent()), row.Start);
        EXPECT_EQ(ToText(times.CalculateDateTimeEndEvent()), row.End);
        EXPECT_EQ(times.IsEventValid(DateTime::Parse(end)->Ticks()), row.End == end);
    }
}

TEST_F(TimedEvent, GivesEveryLocationItsTurnAndChangesItsSkin) {
    for (const std::string id : {"Derby", "Cup"}) {
        _regatta.AddRows("LocationDefinition", R"({"locationType": "Event", "skinId": "Flags", "id": ")" + id + "\"}");
        _regatta.AddRows("MissionDefinition", R"({"id": ")" + id + R"(", "locationId": ")" + id + "\"}");
    }
    _regatta.AddRows("SkinDefinition", R"({"id": "Lamps", "locationType": "Event", "itemsVariationId": "Lamps"})");
    _game.Start();
    std::set<DbEntityId> locations;
    std::vector<std::string> skins;
    for (int turn = 0; turn < 3; ++turn) {
        locations.insert(_regatta.Event().Get<CEventData>()->EventId);
        skins.push_back(_game.Mission().GetValue<CEventSkin>().Id());
        _game.Get<IEventController>().GenerateRandomEvent();
    }
    EXPECT_EQ(locations.size(), 3u);
    EXPECT_THAT(skins, ElementsAre("Flags", "Lamps", "Flags"));
    EXPECT_EQ(_game.Mission().GetValue<CGeneratedEvents>().size(), 1u);
}

TEST_F(TimedEvent, HasItsContentChecked) {
    _regatta.AddRows(
        "RatingDefinition", R"({"id": "06", "placeTerm": "Place/1", "titleTerm": "Rank/1", "targetValue": 0.5})");
    _regatta.AddRows("VisualEventDefinition", R"({"id": "Fair", "startDay": 1, "startMonth": 13})");
    _game.Start();
    std::vector<std::string> faults;
    CheckEvents(_game.Get<const IDbContext>(), faults);
    EXPECT_THAT(faults, ElementsAre(HasSubstr("targetValue must fall"), HasSubstr("no day 1 of month 13")));
}

} // namespace
