#include "base/files/files.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "engine/components/face_to_camera.h"
#include "engine/scene/scenes.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/tutorial_controller.h"
#include "harness/players/arrow_follower.h"
#include "harness/tour.h"
#include "quests/quests_controller.h"
#include "screens/map/map_screen.h"
#include "tutorial/panorama/panorama_screen.h"
#include "tutorial_game.h"
#include "ui/layout/ui_root_view.h"
#include "ui/screens/screen_manager.h"

#include <cstdlib>

using namespace Client;
using namespace testing;

namespace {

// Somebody who has time to look around.
class NewShores : public Test {
protected:
    explicit NewShores(TutorialGame::Options options = {}) : _game(options) { _game.Start(); }

    void PassLessons() { _game.RunUntil(_game.Get<ITutorialController>().CompleteAllTutorialAsync()); }

    void Sail(const char* island) {
        _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)), 60);
    }
    void OpenAllBuildings() {
        for (Entity& building : _game.Mission().AllOf<CBuilding>())
            if (!building.Has<COpened>()) building.Add<COpened>();
    }
    void SetAllTraps() {
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000LL);
        for (Entity& sector : _game.Mission().AllOf<CBuildingSectorType>())
            while (GetChildToBuy(ChildType::GPoint, sector))
                _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, sector);
    }
    void RaiseAllSigns() {
        for (Entity& machine : _game.Mission().AllOf<CBuildingProdType>()) machine.Set<CLevelIncome>(50);
        _game.Give(GameResourceId::ActivityCurrency, 1); // as each level does
    }
    void LeaveOneQuest() {
        auto& quests = _game.Get<QuestsController>();
        while (quests.AllTasks().size() > 1)
            quests.FinishTaskAsync(quests.AllTasks().front()->Id(), {.NotifyEnabled = false}).Forget();
    }
    void FinishIsland() {
        _game.Get<QuestsController>().FinishAllTasks();
        OpenAllBuildings();
    }

    void Read(int step) {
        _reader.PlayUntil([&] { return _game.HasPassed(step); }, 90);
    }
    bool IsInPanorama() { return _game.Get<ScreenManager>().IsOnTop<PanoramaScreen>(); }
    bool HasSigns() {
        return std::ranges::any_of(Engine::Scenes::FindAll<Engine::FaceToCamera>(),
            [](const auto& sign) { return sign->Tm().LocalScale() != Vec3(0); });
    }

    TutorialGame _game;
    ArrowFollower _reader{_game};
};

// The save is of a build that had no such chapter.
class OlderSave : public NewShores {
protected:
    OlderSave() {
        PassLessons();
        _game.AddContent(Steps, R"({ "Campaign": ["Chapter - First steps", "Chapter - On your own"] })");
        _game.Restart();
    }
    void Update() {
        _game.Quit();
        _game.AddContent(Steps, _todaysSteps);
        _game.Start();
    }

    void SayFarewellAsBefore(const std::vector<int>& steps) {
        Sail("3");
        SetAllTraps();
        FinishIsland();
        _game.Run(1);
        _game.Mission().SetFlag<CMissionRewardReceived>(true);
        std::ranges::copy(steps, std::back_inserter(_game.Mission().Change<CPassedTutorialSteps>()->Value));
    }

    static constexpr const char* Steps = "configs/TutorialStepsConfig.json";
    const std::string _todaysSteps = *Files::ReadText(ContentFolder() / Steps);
};

class EachPhone : public NewShores, public WithParamInterface<TourPhone> {
protected:
    EachPhone() : NewShores({.Screen = {1080, GetParam().Height}, .Language = GetParam().Language}) {}

    // With PICTURES a strip of what there is to see is kept.
    void Watch(int step, const std::string& name) {
        Watch([&, step] { return _game.HasPassed(step); }, name);
    }
    void Watch(const std::function<bool()>& isOver, const std::string& name) {
        _reader.PlayUntil(
            [&, count = 10, next = 0.0]() mutable {
                if (std::getenv("PICTURES") && Clock::Real() >= next) {
                    _game.Picture(name + "-" + GetParam().Name() + "-" + std::to_string(count++));
                    next = Clock::Real() + 0.7;
                }
                return isOver();
            },
            90);
    }
};

} // namespace

TEST_P(EachPhone, ShowsTheWholeStory) {
    Watch(10, "quay");
    PassLessons();
    _game.Restart();
    SetAllTraps();
    Watch(200, "sea");
    Sail("2");
    Watch(210, "reef");
    OpenAllBuildings();
    SetAllTraps();
    Watch(220, "reef-clean");
    Sail("3");
    Watch(310, "bay");
    SetAllTraps();
    Watch(320, "bay-clean");
    LeaveOneQuest();
    Watch(360, "kettle");
    FinishIsland();
    Watch(390, "farewell");
    Watch(410, "gift");
    Read(440);
    Watch([&] { return _game.Get<ScreenManager>().IsOnTop<MapScreen>(); }, "map");
    _game.Run(1);
    _game.Picture("map-" + GetParam().Name());
    _game.Quit();
    _game.Pass(std::chrono::hours(24));
    _game.Start();
    Watch(450, "morning");
    RaiseAllSigns();
    Watch(430, "signs");
    Watch([&, until = Clock::Real() + 15] { return Clock::Real() > until; }, "signs-chest");
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(Phones, EachPhone, ValuesIn(TourPhone::All()), PrintToStringParamName());

TEST_F(NewShores, TheFirstCleanSeaIsNoticedAsTheWindowClosesAndCostsNoLesson) {
    PassLessons();
    _game.Restart();
    _game.RunUntil([&] { return _game.IsShown("DailyBonusView"); });
    SetAllTraps();
    _game.Run(1);
    EXPECT_FALSE(_game.IsInStep());
    _game.Back();
    _game.RunUntil([&] { return IsInPanorama(); }, 1);
    _game.Run(0.5);
    for (Entity& skiff : _game.Mission().AllOf<CGatherer>()) skiff.Set<CIncomeVfxSum>(5);
    _game.Run(0.1);
    EXPECT_FALSE(_game.IsShown("Income text"));
    Read(200);
    _game.Restart();
    EXPECT_FALSE(_game.HasPassed(110));
}

TEST_F(NewShores, GreetUntilThePlayerHasSeenItAndATapIsEnough) {
    PassLessons();
    Sail("2");
    _game.RunUntil([&] { return IsInPanorama(); }, 5);
    _game.Run(0.05);
    EXPECT_GT(_game.Get<UIRootView>().MainLayer().LocalScale().x, 2); // the bars are away at once
    EXPECT_FALSE(HasSigns());
    _game.Run(1);
    _game.Die();
    _game.Start();
    _game.RunUntil([&] { return IsInPanorama(); }, 5);
    _game.Run(0.5);
    _game.Tap(glm::vec2(Engine::App::ScreenSize) / 2.f); // one tap too many through a talk
    _game.Run(2);
    EXPECT_TRUE(IsInPanorama());
    _game.Tap("PanoramaView/_btNext"); // on the way to the last stop
    _game.Run(1);
    EXPECT_FALSE(IsInPanorama());
    EXPECT_TRUE(HasSigns());
    EXPECT_EQ(_game.Get<UIRootView>().MainLayer().LocalScale(), Vec3(1));
    Read(210);

    _game.Run(1);
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());
    _game.ExpectFreePlay();
}

TEST_F(NewShores, SayFarewellOverACleanSeaOnly) {
    PassLessons();
    Sail("3");
    Read(310);
    FinishIsland();
    Read(380);
    _game.Run(2);
    EXPECT_FALSE(_game.IsInStep());
    SetAllTraps();
    _game.RunUntil([&] { return _game.IsInStep(); }, 5);
    EXPECT_TRUE(IsInPanorama());
    _game.Run(0.5);
    _game.Restart(); // with the last trap
    EXPECT_TRUE(IsInPanorama());
    _game.Run(2.1);
    _game.Tap("PanoramaView/_btNext");
    _game.Run(1);
    EXPECT_TRUE(IsInPanorama()); // a tap skips one stop only
}

TEST_F(NewShores, WaitWithTheFarewellForQuestsAndMachinesAndSayWhatIsMissing) {
    PassLessons();
    Sail("3");
    Read(310);
    SetAllTraps();
    Read(320);
    _game.Get<QuestsController>().FinishAllTasks();
    Read(370);
    _game.Run(2);
    EXPECT_FALSE(_game.IsInStep());
    OpenAllBuildings();
    RaiseAllSigns(); // before the farewell
    Read(400);
    Read(440);
    EXPECT_TRUE(_game.HasPassed(430)) << "the map waits until everything golden has been seen";
    EXPECT_FALSE(_game.HasPassed(380));
}

TEST_F(OlderSave, IsNotGreetedWhereThePlayerHasSettled) {
    Sail("2");
    _game.Give(GameResourceId::ActivityCurrency, 30);
    Update();
    EXPECT_FALSE(_game.IsInStep());
}

TEST_F(OlderSave, GetsTheFarewellAtTheNextStartAndTheGiftOnce) {
    Sail("3");
    SetAllTraps();
    FinishIsland();
    _game.Run(1);
    Update();
    EXPECT_TRUE(IsInPanorama());
    Read(390);
    const BigInt cogs = _game.Amount(GameResourceId::UpgradeCurrency);
    _game.Die();
    _game.Start();
    EXPECT_TRUE(_game.HasPassed(390));

    Read(400); // up to the frame in which the chest begins to come in
    _game.Die();
    _game.Start();
    const BigInt withGift = _game.Amount(GameResourceId::UpgradeCurrency);
    EXPECT_GT(withGift, cogs);
    Read(410);
    EXPECT_EQ(_game.Amount(GameResourceId::UpgradeCurrency), withGift);
}

TEST_F(OlderSave, OfAnEarlierFarewellIsSentToTheMapAndOnTheNextDayOfferedTea) {
    SayFarewellAsBefore({390, 400, 410});
    Update();
    Read(440);
    EXPECT_TRUE(RealGame::IsShown("_arrowRoot"));
    EXPECT_EQ(_game.Text("_imTotalProgress"), "0/7");
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());

    _game.StayAway(std::chrono::hours(24)); // with the program open
    Read(450);
    _game.Quit();
    _game.Pass(std::chrono::hours(24));
    _game.Start();
    EXPECT_FALSE(_game.IsInStep());
    EXPECT_FALSE(_game.HasPassed(420) || _game.HasPassed(430)) << "no day takes the golden signs' chest away";
    RaiseAllSigns(); // behind the welcome of that day
    Read(430);
}

TEST_F(OlderSave, WhoOpensTheMapAsItIsSpokenOfFindsNoArrowThere) {
    SayFarewellAsBefore({390, 400, 410});
    Update();
    _reader.PlayUntil([&] { return _game.IsInStep() && RealGame::IsShown("TutorialTooltipView"); }, 90);
    _game.Run(1);
    _game.Tap(TouchTarget("MainView/../Map/Button").Point()); // past the bubble
    _game.RunUntil([&] { return _game.HasPassed(440); });
    _game.Run(1);
    EXPECT_TRUE(RealGame::IsShown("MapView"));
    EXPECT_FALSE(RealGame::IsShown("_arrowRoot"));
}

TEST_F(OlderSave, ThatIsAllGoldenGetsTheChestForItOnce) {
    SayFarewellAsBefore({390, 400, 410, 420});
    RaiseAllSigns();
    const BigInt pearls = _game.Amount(GameResourceId::HardCurrency);
    Update();
    Read(430);
    _game.Die();
    _game.Start();
    EXPECT_EQ(_game.Amount(GameResourceId::HardCurrency), pearls + 50);
    Read(440);
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());
    EXPECT_FALSE(_game.IsShown("_fullPanel")) << "nothing is left to reach";
}
