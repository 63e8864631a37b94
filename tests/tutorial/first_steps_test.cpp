#include "base/files/files.h"
#include "bonuses/daily/daily_bonus_screen.h"
#include "bonuses/offline/welcome_back/welcome_back_screen.h"
#include "bonuses/video/components.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/tutorial_controller.h"
#include "game/world/core_model.h"
#include "guides/pointing/guide_anchors.h"
#include "harness/checks/guide_faults.h"
#include "harness/checks/log_lines.h"
#include "harness/checks/sign_faults.h"
#include "harness/players/arrow_follower.h"
#include "harness/tour.h"
#include "orders/components.h"
#include "orders/logic/order_queries.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "quests/quests_model.h"
#include "screens/map/map_screen.h"
#include "tutorial_game.h"
#include "ui/effects/ui_material_replace.h"
#include "ui/screens/screen_manager.h"

#include <cstdlib>

using namespace Client;
using namespace testing;

namespace {

// The game's own chapters, played by a newcomer.
class Lessons : public Test {
protected:
    explicit Lessons(TutorialGame::Options options = {}) : _game(options) {}

    void PlayToTheEnd(double seconds) {
        _newcomer.PlayUntil([&] { return _game.IsCompleted(); }, seconds);
        _game.ExpectFreePlay();
    }
    void PlayStep(int id) {
        _newcomer.PlayUntil([&] { return _game.HasPassed(id); }, 400);
    }

    // The game dies before one of the step's taps, and again in the frame after its end.
    void PlayStepDying(int id, int fatalTap) {
        SCOPED_TRACE(id);
        const auto dieAndRestart = [&] {
            const std::vector<int> passed = _game.Passed();
            _game.Die();
            _game.Start();
            EXPECT_THAT(_game.Passed(), IsSupersetOf(passed));
        };
        int taps = 0;
        _newcomer.BeforeTap = [&] {
            if (_game.IsInStep() && !_game.HasPassed(id) && ++taps == fatalTap) dieAndRestart();
        };
        PlayStep(id);
        _newcomer.BeforeTap = nullptr;
        _game.Frames().Run();
        dieAndRestart();
    }

    // With works that run, the first chapter skipped, and no window open.
    void StartOnTheirOwn() {
        _game.Start();
        PlayStep(30);
        _game.RunUntil(_game.Get<ITutorialController>().CompleteAllTutorialAsync());
        _game.Restart();
        CloseWindows();
    }
    void CloseWindows() {
        double lastSeen = Clock::Real();
        const auto isQuiet = [&] {
            if (_game.Get<ScreenManager>().Stack().size() > 1) lastSeen = Clock::Real();
            return Clock::Real() - lastSeen > 1;
        };
        _newcomer.PlayUntil(isQuiet, 60);
    }
    void FillWarehouse() {
        CloseWindows();
        Clock::SetTimeScale(10);
        _game.RunUntil([&] { return _game.IsInStep(); }, 120);
        Clock::SetTimeScale(1);
    }

    void FillSail() {
        const auto price = _game.Get<CoreModel>().CurrentMissionDef()->NextMissionPrice;
        _game.Give(GameResourceId::ActivityCurrency, dynamic_cast<const IResourcePrice&>(*price).Cost());
    }

    // All that the newcomer sees before a tap. With PICTURES it is kept.
    void LookAtEverything(const std::string& name) {
        _newcomer.BeforeTap = [=, this, count = 100]() mutable {
            EXPECT_THAT(GuideFaults(), IsEmpty()) << name << count;
            EXPECT_THAT(SignFaults(), IsEmpty()) << name << count;
            if (std::getenv("PICTURES")) _game.Picture(name + std::to_string(count));
            ++count;
        };
    }

    void ExpectPartsOfFirstSteps() {
        EXPECT_THAT(_game.HiddenParts(), UnorderedElementsAre("Shop", "VideoBonuses", "MainUI", "Offers"));
    }
    void ExpectEverythingLearnt() {
        EXPECT_GE(_game.Slot("Shredder_01").GetValue<CLevelIncome>(), 10);
        EXPECT_EQ(GetManager(_game.Mission(), DbEntityId("Wren"))->GetValue<CManagerLevel>(), 1);
        EXPECT_GE(_game.Get<QuestsModel>().GetTaskStatus(DbEntityId("1-04")), QuestTaskStatus::Completed) << "an order";
    }

    TutorialGame _game;
    ArrowFollower _newcomer{_game};
};

// Frames per second, and the seconds that somebody takes to read a line.
class LessonsOnEachMachine : public Lessons, public WithParamInterface<std::tuple<int, int>> {
protected:
    LessonsOnEachMachine() : Lessons({.FramesPerSecond = std::get<0>(GetParam())}) {}
};

class LessonsOnEachPhone : public Lessons, public WithParamInterface<TourPhone> {
protected:
    LessonsOnEachPhone() : Lessons({.Screen = {1080, GetParam().Height}, .Language = GetParam().Language}) {}
};

} // namespace

TEST_P(LessonsOnEachPhone, LeavesWhoFollowsTheArrowsOnTheirOwnWithinSixMinutes) {
    LookAtEverything("tutorial-" + GetParam().Name() + "-");
    _game.Start();
    PlayToTheEnd(360);
    EXPECT_THAT(_game.Passed(), ElementsAre(10, 20, 30, 40, 50, 52, 55, 60, 70, 72, 75, 80));
    ExpectEverythingLearnt();

    _game.Restart();
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(Phones, LessonsOnEachPhone, ValuesIn(TourPhone::All()), PrintToStringParamName());

// The newcomer does not put up with it.
TEST_P(LessonsOnEachMachine, LeaveNobodyBeforeALockedScreen) {
    _newcomer.BeforeTap = [this] { _game.Run(std::get<1>(GetParam())); };
    _game.Start();
    PlayToTheEnd(700);
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, LessonsOnEachMachine, Combine(Values(10, 17, 23, 144), Values(0, 10)));

TEST_F(Lessons, StrayTapsAndTheBackKeyLeadNobodyAstray) {
    _game.Start();
    Random chance(7);
    const auto isDone = [&] {
        const glm::vec2 anywhere =
            glm::vec2(chance.Float(0, 1), chance.Float(0, 1)) * glm::vec2(Engine::App::ScreenSize);
        if (_game.IsInStep()) _game.Tap(anywhere);
        if (_game.IsInStep()) _game.Back();
        return _game.IsCompleted();
    };
    _newcomer.PlayUntil(isDone, 400);
    _game.ExpectFreePlay();
    ExpectEverythingLearnt();
}

TEST_F(Lessons, WaitForAWindowHoweverLongItsFirstFrameTakes) {
    _game.Start();
    const Subscription slow =
        _game.Get<ScreenManager>().BeforeScreenShown.Subscribe([&](auto&) { _game.Pass(std::chrono::seconds(1)); });
    PlayToTheEnd(400);
}

TEST_F(Lessons, GoOnAfterTheGameHasDiedAndRepeatNothingThatWasPaid) {
    _game.Start();
    for (const int step : {10, 20, 30, 40, 50, 52, 55, 60, 70, 75, 80})
        PlayStepDying(step, step >= 50 && step <= 55 ? 1 : 2);
    _game.ExpectFreePlay();
    ExpectEverythingLearnt();
}

TEST_F(Lessons, WhoIgnoresTheFirstQuestGetsOrdersBeforeTheWorksStandForGood) {
    _game.Start();
    PlayStep(52);
    _game.Run(3);
    _game.Back();
    Clock::SetTimeScale(10);
    _game.RunUntil([&] { return _game.IsInStep(); }, 120);
    Clock::SetTimeScale(1);
    PlayStep(72);
    EXPECT_FALSE(_game.HasPassed(55));
    PlayToTheEnd(150); // with all that they have missed
    EXPECT_THAT(_game.Passed(), UnorderedElementsAre(10, 20, 30, 40, 50, 52, 55, 60, 70, 72, 75, 80));
    ExpectPartsOfFirstSteps();
}

TEST_F(Lessons, LeaveOutWhatThePlayerHasDoneUnasked) {
    _game.Start();
    { // The next lesson waits for coins.
        const Subscription poor = _game.Frames().Loop.At(FrameStep::Notices).Subscribe([&] {
            _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 0);
        });
        PlayStep(30);
        _game.Run(0.3);
        _game.Tap("Shredder_01");
        _game.Run(1);
    }
    _game.Slot("Shredder_01").Set<CLevelIncome>(10);
    _game.Back();
    PlayStep(55);
    PlayStep(60);

    // No lesson begins while the managers are open: time to accept an order, as a tap on the ship allows.
    const auto order = [&] {
        return FindOrder(_game.Mission().AllOf<CTradeOrder, CTradeOrderState>(), TradeOrderType::Manual);
    };
    const auto waitFor = [&](TradeOrderState state) {
        _game.RunUntil([&] { return order() && order()->GetValue<CTradeOrderState>() == state; }, 120);
    };
    Clock::SetTimeScale(10);
    waitFor(TradeOrderState::NotStarted);
    order()->Set<CChosenOrderVariant>(TradeOrderSize(1));
    waitFor(TradeOrderState::RewardNotReceived);
    Clock::SetTimeScale(1);

    PlayToTheEnd(80);
    EXPECT_THAT(_game.Passed(), ElementsAre(10, 20, 30, 50, 55, 60, 75, 80));
    ExpectPartsOfFirstSteps();
}

// Before there is a quest for it.
TEST_F(Lessons, DoNotTeachTheFirstOrderToWhoHasServedOne) {
    _game.Start();
    PlayStep(52);
    Clock::SetTimeScale(10);
    const Group& orders = _game.Mission().AllOf<CTradeOrder, CTradeOrderState>();
    const auto waitFor = [&](TradeOrderState state) -> Entity& {
        const auto order = [&] { return FindOrder(orders, TradeOrderType::Manual); };
        _game.RunUntil([&] { return order() && order()->GetValue<CTradeOrderState>() == state; }, 120);
        return *order();
    };
    waitFor(TradeOrderState::NotStarted).Set<CChosenOrderVariant>(TradeOrderSize(1));
    waitFor(TradeOrderState::RewardNotReceived).Add<CRequestOrderReward>();
    Clock::SetTimeScale(1);
    PlayToTheEnd(200);
    EXPECT_THAT(_game.Passed(), Not(AnyOf(Contains(70), Contains(72), Contains(75))));
    ExpectEverythingLearnt();
}

TEST_F(Lessons, LeaveTheShredderWorkHoweverSlowlyTheyAreRead) {
    _game.Start();
    _newcomer.BeforeTap = [this] { _game.Run(18); };
    double stood = 0;
    const Subscription watching = _game.Frames().Loop.At(FrameStep::Notices).Subscribe([&] {
        const Entity& shredder = _game.Slot("Shredder_01");
        if (shredder.Has<COpened>() && shredder.GetValue<CProductionState>() == ProductionState::Idle)
            stood += Clock::Delta();
    });
    _newcomer.PlayUntil([&] { return _game.HasPassed(80); }, 1500);
    EXPECT_LT(stood, 10);
}

TEST_F(Lessons, GoOnForWhoTurnsAwayFromThemAndDoesTheSameUnasked) {
    _game.Start();
    PlayStep(10);
    const auto tap = [this](TutorialObject button) {
        _game.Tap(_game.Get<GuideAnchors>().FindObject(button)->Object());
        _game.Run(1);
    };
    _game.RunUntil([&] { return _game.Get<ScreenLocker>().IsLocked() && _game.IsShown("TutorialTooltipView"); }, 10);
    for (int second = 0; second < 6; ++second) {
        _game.Tap(glm::vec2(Engine::App::ScreenSize) * glm::vec2(0.2f, 0.92f));
        _game.Run(1);
    }
    EXPECT_FALSE(_game.IsInStep());
    _game.Tap("Sector_01");
    _game.Run(1);
    tap(TutorialObject::BuyTrapButton);
    tap(TutorialObject::CloseOceanButton);
    _game.RunUntil([&] { return _game.IsInStep(); }, 3);
    PlayToTheEnd(400);
    EXPECT_FALSE(_game.HasPassed(20));
    ExpectEverythingLearnt();
}

TEST_F(Lessons, SellNothingTwiceToWhoeverQuitsInTheirMiddle) {
    const auto isOrderAccepted = [this] {
        return IsAnyOrderActive(_game.Mission().AllOf<CTradeOrder, CTradeOrderState>());
    };
    const auto isOrderPaid = [this] {
        return _game.Get<QuestsModel>().GetTaskStatus(DbEntityId("1-04")) >= QuestTaskStatus::Completed;
    };
    const std::function<bool()> sold[] = {[&] { return !_game.Mission().AllOf<CGPoint, COpened>().IsEmpty(); },
        [&] { return _game.Slot("Shredder_01").Has<COpened>(); },
        [&] { return _game.Slot("Shredder_01").GetValue<CLevelIncome>() > 1; },
        [&] { return _game.Manager("Wren").GetValue<CManagerLevel>() > 0; }, isOrderAccepted, isOrderPaid};
    _game.Start();
    for (const auto& isSold : sold) {
        _newcomer.PlayUntil(isSold, 400);
        const BigInt coins = _game.Coins();
        _game.Restart();
        EXPECT_TRUE(isSold());
        EXPECT_GE(_game.Coins(), coins);
    }
    PlayToTheEnd(90);
    ExpectEverythingLearnt();
    ExpectPartsOfFirstSteps();
}

TEST_F(Lessons, CostNoCoinWhoeverWalksAwayFromThem) {
    _game.Start();
    PlayStep(40);
    _game.RunUntil([&] { return _game.IsInStep(); });
    const std::pair<std::function<void()>, double> ends[] = {
        {[&] { _game.Quit(); }, 1},
        {[&] {
             _game.Minimise();
             _game.Die();
         },
            1},
        {[&] { _game.Die(); }, 0.8}, // without the last seconds
    };
    for (const auto& [end, share] : ends) {
        _game.Run(60);
        const double earned = _game.Coins().ToDouble();
        EXPECT_GT(earned, 20);
        end();
        _game.Start();
        EXPECT_GE(_game.Coins().ToDouble(), earned * share);
        EXPECT_TRUE(_game.IsInStep());
    }
}

TEST_F(Lessons, FetchTheCameraFromAFingerThatGoesOnDragging) {
    _game.Start();
    PlayStep(30);
    _game.Run(0.3);
    const glm::vec2 screen(Engine::App::ScreenSize), middle = screen / 2.f;
    _game.Pinch(middle, 4);
    _game.Drag(screen * glm::vec2(0.5f, 0.8f), screen * glm::vec2(0.5f, 0.75f));
    _game.Give(GameResourceId::SoftCurrency, CostOf(_game.Slot("Shredder_01").GetValue<CBuildingUpgradePrice>()));
    _game.Run(1);
    for (float way = 0; way < 1; way += 0.05f) {
        _game.Touch.Move(0, screen * glm::mix(glm::vec2(0.5f, 0.75f), glm::vec2(0, 0), way));
        _game.Run(0.02);
    }
    _game.Lift();
    _newcomer.PlayUntil([&] { return _game.HasPassed(40); }, 20);
    EXPECT_GT(_game.Slot("Shredder_01").GetValue<CLevelIncome>(), 1);
}

// Whoever quits in between finds the same buttons again.
TEST_F(Lessons, TheMainScreenFillsUpOneThingAtATime) {
    _game.Start();
    PlayToTheEnd(360);
    LookAtEverything("tutorial-new-");
    ExpectPartsOfFirstSteps();
    _game.Give(GameResourceId::SoftCurrency, 10'000);

    const auto offers = [&] {
        return std::ranges::count_if(_game.Mission().AllOf<CChannelState>(),
            [](const Entity& it) { return it.GetValue<CChannelState>() == ChannelState::WaitCurrentOffer; });
    };
    const auto isInColourWhenSpokenOf = [&](const std::string& button) {
        _newcomer.PlayUntil([&] { return _game.IsShown("TutorialTooltipView"); }, 400);
        return !_game.Find<UIMaterialReplace>("MainView/../" + button + "/Button")->IsReplaced();
    };
    _game.Get<QuestsController>().FinishAllTasks();
    EXPECT_TRUE(isInColourWhenSpokenOf("Bank"));
    PlayStep(110);
    _game.Run(1);
    EXPECT_EQ(offers(), 0);
    CloseWindows(); // time stands still in the shop
    _game.RunUntil([&] { return offers() > 0; }, 900);
    EXPECT_EQ(offers(), 1);
    _game.Restart();
    EXPECT_THAT(_game.HiddenParts(), UnorderedElementsAre("MainUI", "Offers"));

    _game.Give(GameResourceId::ActivityCurrency, 500 - _game.Amount(GameResourceId::ActivityCurrency));
    EXPECT_TRUE(isInColourWhenSpokenOf("X2Bonus"));
    PlayStep(114);
    _game.Restart();
    EXPECT_THAT(_game.HiddenParts(), ElementsAre("Offers"));
    _game.Give(GameResourceId::ActivityCurrency, 100);
    PlayStep(117);
    EXPECT_THAT(_game.HiddenParts(), IsEmpty());
}

TEST_F(Lessons, WhoeverSailsEarlyMissesNoButton) {
    _game.Start();
    PlayToTheEnd(360);
    FillSail();
    PlayStep(130);
    _game.Restart();
    EXPECT_THAT(_game.HiddenParts(), IsEmpty());
}

TEST_F(Lessons, LaterOnesShowTheWayAndLeaveTheVoyageToThePlayer) {
    LookAtEverything("tutorial-later-");
    StartOnTheirOwn();
    _game.Get<QuestsController>().FinishAllTasks();
    _game.Give(GameResourceId::SoftCurrency, 10'000);
    _game.Give(GameResourceId::ActivityCurrency, 600);
    PlayStep(117);

    FillWarehouse();
    PlayStep(120);
    EXPECT_EQ(_game.Slot("Warehouse").GetValue<CLevelWarehouseCapacity>(), 4);

    FillSail();
    PlayStep(130);
    _game.ExpectFreePlay();
    _game.Run(40); // no hint takes the arrow elsewhere
    _newcomer.PlayUntil([&] { return _game.Get<ScreenManager>().IsOnTop<MapScreen>(); }, 5);
    _game.Run(1);
    _game.Picture("tutorial-set-sail");
    EXPECT_FALSE(_game.Get<GameTagsModel>().Has(GameTags::GoingToNewFarm));
    _game.Tap(_game.Get<GuideAnchors>().FindObject(TutorialObject::BuyNewLocationButton)->Object());
    _newcomer.PlayUntil([&] { return _game.Get<CoreModel>().CurMissionNumber() == 2; }, 60);
    PlayStep(210);
    _game.Run(5);
    _game.ExpectFreePlay();
}

TEST_F(Lessons, LaterOnesGoOnAfterTheGameHasDied) {
    StartOnTheirOwn();
    _game.Get<QuestsController>().FinishAllTasks();
    _game.Give(GameResourceId::SoftCurrency, 10'000);
    _game.Give(GameResourceId::ActivityCurrency, 600);
    PlayStep(117);
    FillWarehouse();
    PlayStepDying(120, 3);
    EXPECT_EQ(_game.Slot("Warehouse").GetValue<CLevelWarehouseCapacity>(), 4) << "bought once";
    FillSail();
    PlayStepDying(130, 3);
    _game.ExpectFreePlay();
}

TEST_F(Lessons, NoWindowOpensByItselfOverOneAndNoneIsLost) {
    StartOnTheirOwn();
    FillSail();
    _game.RunUntil([&] { return _game.IsInStep(); });
    _game.StayAway(std::chrono::hours(24));

    auto& screens = _game.Get<ScreenManager>();
    std::vector<std::string> during;
    const Subscription watching = screens.BeforeScreenShown.Subscribe([&](const UIScreen& screen) {
        if (_game.IsInStep()) during.push_back(ToText(screen));
    });
    PlayStep(130);
    _newcomer.PlayUntil([&] { return screens.IsOnTop<WelcomeBackScreen>(); }, 20);
    _newcomer.PlayUntil([&] { return screens.IsOnTop<DailyBonusScreen>(); }, 20);
    EXPECT_THAT(during, Each(AnyOf(HasSubstr("Tutorial"), HasSubstr("Map"))));
}

TEST_F(Lessons, WaitForAQuietMomentAndLeaveTheTapsToTheGame) {
    StartOnTheirOwn();
    _game.Run(120); // so the last lesson was long ago
    _game.Tap("Shredder_01");
    _game.Run(1);
    FillSail();
    for (int second = 0; second < 40; second += 2) {
        EXPECT_TRUE(_game.IsShown("BuildingUpgradeView"));
        _game.Back();
        _game.Run(1);
        _game.Tap("Shredder_01");
        _game.Run(1);
    }
    EXPECT_FALSE(_game.IsInStep());
    _game.Back();
    _game.Run(4);
    EXPECT_TRUE(_game.IsInStep());
}

TEST_F(Lessons, LeaveWhoHasAskedTheWayTimeToGoIt) {
    StartOnTheirOwn();
    _game.Run(120);
    _game.Tap("Shredder_01");
    _game.Run(1);
    _game.Back();
    _game.Get<QuestHelperController>().PointAt({TutorialObject::MapButton, TutorialArrowSide::Top});
    FillSail();
    _game.Run(8);
    EXPECT_FALSE(_game.IsInStep());
    _game.Run(5);
    EXPECT_TRUE(_game.IsInStep());
}

TEST(OldSaves, FromBeforeThereWasATutorialAreNotTaughtAgain) {
    const std::string updates = "definitions/UpdateActionDefinition.json", steps = "configs/TutorialStepsConfig.json";
    const std::string todaysUpdates = *Files::ReadText(ContentFolder() / updates),
                      todaysSteps = *Files::ReadText(ContentFolder() / steps);

    for (const int island : {1, 3}) {
        TutorialGame game;
        game.AddContent(updates,
            R"({ "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "items": [] })");
        game.SetChapter(R"({ "type": "StepNode", "name": "all", "_id": 0 }, { "type": "EnableSerializationActionNode" },
            { "type": "ChangeUIVisibilityActionNode", "_allUi": true }, { "type": "TutorialCompletedActionNode" })");
        game.Start();
        if (island > 1) game.RunUntil(game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")), 30);
        game.Give(GameResourceId::ActivityCurrency, 1); // who has just come ashore is greeted
        game.Quit();

        game.AddContent(updates, todaysUpdates);
        game.AddContent(steps, todaysSteps);
        game.Start();
        game.ExpectFreePlay();
        EXPECT_THAT(game.HiddenParts(), IsEmpty());
        EXPECT_FALSE(game.IsInStep());
        EXPECT_THAT(game.Passed(), IsSupersetOf({10, 80}));
        EXPECT_EQ(game.HasPassed(140), island > 1);
    }
}
