#include "base/tasks/waits.h"
#include "data/save/player_profile_service.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/price_processor.h"
#include "economy/notices/notice_controller.h"
#include "economy/notices/notice_processor.h"
#include "ecs/contexts/game_context.h"
#include "engine/app.h"
#include "engine/scene/behaviour_type.h"
#include "framework/flow/before_app_quit_logic.h"
#include "framework/flow/loading_screen.h"
#include "framework/flow/stoppable_scene_object.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/play_session.h"
#include "game/missions/tutorial_controller.h"
#include "game/saving/mission_components.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/mission_definition.h"
#include "harness/real_game.h"
#include "scene/camera/camera_move.h"
#include "ui/locker/screen_locker.h"
#include "ui/tutorial/tutorial_step_controller.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Tutorial : ITutorialController, ITutorialStepController {
    Task<> StartAsync() override { return OnStart(); }
    Task<> StopAsync() override { return {}; }
    Task<> CompleteAllTutorialAsync() override {
        co_await Frames(3);
        ++TimesCompleted;
    }
    bool HasActiveStep() const override { return false; }
    Task<> WaitForActiveStepFinishedAsync(CancellationToken) override { return {}; }
    std::function<Task<>()> OnStart = [] { return Task<>(); };
    int TimesCompleted = 0;
};

struct LastWord : IBeforeAppQuitLogic {
    void OnBeforeAppQuitLogic() override { Say(); }
    std::function<void()> Say;
};

struct Letter : INotice {};
struct LetterWindow : BaseNoticeProcessor<Letter> {
    Task<> NotifyAsync(const Letter&, CancellationToken token) override { return RealDelay(2, token); }
};

struct Crane : Engine::Behaviour, IStoppableSceneObject {
    Task<> StopAsync(CancellationToken token) override {
        if (IsJammed) throw Error("The crane is jammed");
        const Engine::Ref<Crane> own(*this);
        co_await Frames(20, token);
        *HasStopped = static_cast<bool>(own);
    }
    bool IsJammed = false;
    bool* HasStopped = nullptr;
};

struct Videos : PriceProcessor<RewardedVideoPrice> {
    bool IsEnough(const RewardedVideoPrice&) const override { return IsReady(); }
    std::string GetLabel(const RewardedVideoPrice&, LabelOptions) const override { return {}; }
    Task<> ProcessAsync(const RewardedVideoPrice&, const PurchaseAdditionalInfo&) override { return {}; }
    std::function<bool()> IsReady = [] { return false; };
};

class PlayMission : public testing::Test {
protected:
    bool IsLoading() { return _game.Get<ILoadingView>().IsVisible(); }
    float Absence() const { // as the last welcome has found it
        const std::string words = "Offline user time ";
        float seconds = -1;
        for (const std::string& line : _log.Lines)
            if (line.starts_with(words)) seconds = std::stof(line.substr(words.size()));
        return seconds;
    }
    void Earn(int coins) { _game.Give(GameResourceId::SoftCurrency, coins); }
    void ReplaceTutorial() {
        _game.Replace<ITutorialController>(_tutorial);
        _game.Replace<ITutorialStepController>(_tutorial);
    }
    Task<> SailOn() { return _game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")); }

    LogLines _log{LogLevel::Info};
    Tutorial _tutorial;
    Videos _videos;
    LastWord _lastWord;
    LetterWindow _letterWindow;
    RealGame _game;
};

TEST_F(PlayMission, ANewPlayerIsOnTheFirstIslandAndSeesEverything) {
    _game.Start();
    EXPECT_EQ(_game.Get<CoreModel>().CurrentMissionDef()->Id.Id(), "1");
    EXPECT_FALSE(IsLoading());
    EXPECT_FALSE(_game.Get<ScreenLocker>().IsLocked());
    EXPECT_TRUE(_game.Get<GameTagsModel>().Has(GameTags::Visibility::Shop));
    EXPECT_FALSE(_game.Get<GameTagsModel>().Has(GameTags::Visibility::Events));
    EXPECT_EQ(Absence(), 0);
    Earn(12'500);
    _game.Give(GameResourceId::HardCurrency, 7);
    _game.Run(1.6);
    EXPECT_THAT(_game.Text("_softCurrency/Amount"), HasSubstr("12.5 a"));
    EXPECT_EQ(_game.Text("_hardCurrency/Amount"), "7");
    _game.Picture("first-mission");
}

TEST_F(PlayMission, SavesEverySevenSecondsOnAPauseAndAtTheEnd) {
    _game.Start();
    const auto coinsAfter = [&](const std::function<void()>& leave) {
        Earn(10);
        leave();
        _game.Start();
        return _game.Coins();
    };
    EXPECT_EQ(coinsAfter([&] { _game.Run(7.1), _game.Die(); }), 10);
    _game.Run(0.5);
    EXPECT_EQ(coinsAfter([&] { _game.Run(6), _game.Die(); }), 10);
    _game.Run(7.1);
    EXPECT_EQ(coinsAfter([&] { _game.Run(7.1), _game.Die(); }), 20);
    EXPECT_EQ(coinsAfter([&] { _game.Minimise(), _game.Die(); }), 30);
    EXPECT_EQ(coinsAfter([&] { _game.Quit(); }), 40);
}

TEST_F(PlayMission, TheLastWordIsSavedEvenWhenItFails) {
    _game.AddBindings([this](Container& project) { project.BindInstance(_lastWord).As<IBeforeAppQuitLogic>(); });
    _game.Start();
    _lastWord.Say = [&finance = _game.Get<FinanceModel>()] {
        finance.Change(GameResourceId::SoftCurrency, 5);
        throw Error("Lost for words");
    };
    _game.Restart();
    _lastWord.Say = [] {};
    EXPECT_EQ(_game.Coins(), 5);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Lost for words")));
}

TEST_F(PlayMission, OnlyALongAbsenceBeginsASession) {
    _game.Start();
    std::vector<bool> sessions;
    const Subscription started =
        _game.Get<PlaySession>().Started.Subscribe([&](bool first) { sessions.push_back(first); });
    _game.ComeBack(); // without having left
    _game.StayAway(40s);
    _game.StayAway(40s);
    EXPECT_FALSE(IsLoading());

    _game.StayAway(61s);
    _game.Run(0.9);
    EXPECT_TRUE(IsLoading());
    _game.Run(0.3);
    EXPECT_FALSE(IsLoading());
    EXPECT_NEAR(Absence(), 61, 0.2);

    _game.RunUntil(SailOn());
    _game.StayAway(1h);
    EXPECT_THAT(sessions, ElementsAre(false, true, false));
}

TEST_F(PlayMission, AnotherPauseDoesNotHideTheAbsence) {
    _game.Start();
    _game.StayAway(2h);
    _game.StayAway(5s); // behind the loading screen
    _game.Run(2);
    EXPECT_NEAR(Absence(), 7200, 2);

    _game.Quit();
    _game.Pass(8h);
    _game.Launch();
    while (!_game.HasStarted()) _game.StayAway(0s);
    EXPECT_NEAR(Absence(), 8 * 3600, 5);
}

TEST_F(PlayMission, TheWelcomeLetsOffersGoFirstAndThenKeepsThemOut) {
    _game.AddBindings([this](Container& project) { project.BindInstance(_letterWindow).As<INoticeProcessor>(); });
    _game.Start();
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")));
    _game.Run(0.1);
    auto& context = _game.Mission();
    auto& notices = _game.Get<NoticeController>();
    context.SetFlag<CNotifyInFaceCanShow>(false);
    _game.AllowOffers();
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Offers, true);
    notices.Enqueue(std::make_shared<Letter>());
    _game.StayAway(10min); // and be reminded of the trader
    _game.Run(5);
    EXPECT_TRUE(context.Has<CNotifyInFaceCanShow>() && context.Has<CCanNotify>());
    EXPECT_FALSE(notices.IsNoticeVisible());

    _game.Tap("OfferBonusWindowView/../Close");
    _game.Run(1);
    EXPECT_TRUE(notices.IsNoticeVisible());
    EXPECT_FALSE(context.Has<CCanNotify>());
    _game.Run(2);
    EXPECT_TRUE(context.Has<CCanNotify>());
}

TEST_F(PlayMission, TheWelcomeAsksForTheInvitationToAnEventThatThePlayerHasNotSeen) {
    _game.Start();
    auto& context = _game.Mission();
    QEcs::Entity& event = *context.AllOf<CEvent>().First();
    const auto isInvited = [&](bool areEventsVisible, EventState state, bool wasShown) {
        _game.Get<GameTagsModel>().Set(GameTags::Visibility::Events, areEventsVisible);
        event.Set<CEventState>(state);
        context.SetFlag<CEventScreenWasShown>(wasShown);
        _game.StayAway(1h);
        _game.Run(2);
        return event.Has<CEventNeedPopupStartScreen>();
    };
    EXPECT_FALSE(isInvited(false, EventState::EventNotRunning, false));
    EXPECT_FALSE(isInvited(true, EventState::EventNotAvailable, false));
    EXPECT_FALSE(isInvited(true, EventState::EventNotRunning, true));
    EXPECT_TRUE(isInvited(true, EventState::EventNotRunning, false));
}

TEST_F(PlayMission, LeavingEndsTheWelcome) {
    ReplaceTutorial(); // whose start takes no frames
    _game.Start();
    _game.StayAway(1h);
    _game.Run(0.9);
    const Task<> change = SailOn();
    int uncovered = 0;
    _game.RunUntil([&] {
        uncovered += !IsLoading();
        return change.HasEnded();
    });
    EXPECT_LE(uncovered, 2); // the last frames
}

TEST_F(PlayMission, WaitsForAVideoOnlyOnlineAndOnlyForAWhile) {
    _game.AddBindings([this](Container& project) { project.BindInstance(_videos).As<IPriceProcessor>(); });
    _game.Start();
    const auto secondsOfLoading = [&] {
        const double start = Clock::Real();
        _game.RunUntil(_game.Get<MissionChangeController>().RestartGameAsync());
        return Clock::Real() - start;
    };
    const double offline = secondsOfLoading();
    Engine::App::IsOnline = true;
    EXPECT_NEAR(secondsOfLoading(), offline + 3, 0.5);
    _videos.IsReady = [] { return true; };
    EXPECT_NEAR(secondsOfLoading(), offline, 0.5);

    _videos.IsReady = []() -> bool { throw Error("No answer"); };
    EXPECT_THROW(secondsOfLoading(), Error);
    EXPECT_FALSE(IsLoading());
    EXPECT_THAT(_game.TakeErrors(), testing::Each(testing::HasSubstr("No answer"))); // the shop's badge asks too
}

TEST_F(PlayMission, TheCameraStartsAtTheIslandsMarkerOnlyWithItsTag) {
    _game.AddContent("configs/ClientConfig.json", R"({"playGame": {"startCameraPosition": [5, 0, 5]}})");
    _game.Start();
    EXPECT_NEAR(_game.Get<CameraMove>().GetDistanceToTarget({5, 0, 5}), 0, 0.01);
    _game.Get<GameTagsModel>().Set(GameTags::StartCameraPosition, true);
    _game.Restart();
    EXPECT_NEAR(_game.Get<CameraMove>().GetDistanceToTarget(_game.Get<CameraBounds>().CameraStartPos()), 0, 0.01);
}

TEST_F(PlayMission, TheTutorialStartsOnALockedScreenAndItsFailureKeepsNobodyOut) {
    ReplaceTutorial();
    _tutorial.OnStart = [&] {
        EXPECT_TRUE(_game.Get<ScreenLocker>().IsLocked());
        return Task<>();
    };
    _game.Start();
    _tutorial.OnStart = []() -> Task<> { throw Error("No lesson"); };
    for (const bool isVoyage : {true, false}) {
        _log.Lines.clear();
        isVoyage ? _game.RunUntil(SailOn()) : _game.Restart();
        EXPECT_FALSE(_game.Get<ScreenLocker>().IsLocked());
        EXPECT_FALSE(IsLoading());
        EXPECT_EQ(Absence(), 0); // the session has begun
        EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("No lesson")));
    }
}

TEST_F(PlayMission, AnUpdateMayCompleteTheTutorialOnceBeforeItStarts) {
    ReplaceTutorial();
    _game.Start();
    _game.AddContent("definitions/UpdateActionDefinition.json", R"({
        "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition",
        "items": [{"$type": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition",
            "id": "veterans", "actions": [
            {"$type": "Client.Core.UpdateActions.Definitions.SetTutorialCompletedUpdateActionDef"}]}]})");
    _tutorial.OnStart = [&] {
        EXPECT_EQ(_tutorial.TimesCompleted, 1);
        return Task<>();
    };
    _game.Restart();
    _game.Restart();
    EXPECT_EQ(_tutorial.TimesCompleted, 1);
}

TEST_F(PlayMission, SceneObjectsStopBeforeTheyGo) {
    _game.Start();
    bool hasStopped = false;
    const Engine::Ref<Engine::SceneObject> yard = Engine::NewObject("Yard");
    yard->Add<Crane>()->IsJammed = true;
    yard->Add<Crane>()->HasStopped = &hasStopped;
    yard->SetActive(false);
    _game.RunUntil(SailOn());
    EXPECT_TRUE(hasStopped);
    EXPECT_FALSE(yard);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("The crane is jammed")));
}

TEST_F(PlayMission, AVideoComesBeforeTheLoadingScreenUnlessItFails) {
    const auto secondsBeforeLoading = [&](const std::string& frames) {
        _game.AddContent("layouts/LoadingVideo.json", R"({"object": {"name": "LoadingVideo", "rect": {}, "with": [
            {"type": "Image"}, {"type": "VideoPlayer", "_image": ".", "_fps": 2, "_frames": [)" +
                                                          frames + "]}]}}");
        _game.Launch();
        const double start = Clock::Real();
        _game.RunUntil([&] { return IsLoading(); });
        const double seconds = Clock::Real() - start;
        _game.RunUntil([&] { return _game.HasStarted(); });
        EXPECT_FALSE(_game.IsShown("LoadingVideo"));
        _game.Quit();
        return seconds;
    };
    EXPECT_NEAR(secondsBeforeLoading(R"("soft", "pearl", "cog")"), 1.5, 0.1);
    EXPECT_LT(secondsBeforeLoading(""), 0.1);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("[VideoPlayer] ")));
}

} // namespace
