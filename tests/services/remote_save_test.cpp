/*
 * Plays whole games against a fake account and cloud to pin down when a save is uploaded, when the
 * cloud's save is taken and when the player is asked. Tests put a save into the cloud, let an hour
 * pass or restart, then look at the island, the pearls and the cloud. Saves are built while the
 * game runs, since that takes its services, and usually reach the cloud after the last upload that
 * could overwrite them. The tests at the end cover a player still in the tutorial and the
 * development login, which keeps its saves in files.
 */
#include "base/files/files.h"
#include "data/save/player_profile_service.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_storage.h"
#include "ecs/contexts/system_context.h"
#include "engine/canvas/input/input_field.h"
#include "game/missions/components.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/tutorial_controller.h"
#include "game/world/core_model.h"
#include "game/world/core_storage.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "quests/quest_storage.h"
#include "services/remote/choice/profile_version_selector.h"
#include "services/remote/choice/save_progress.h"
#include "services/remote/choice/user_profile_selection_screen.h"
#include "services/remote/development/editor_login_provider.h"
#include "services/remote/development/editor_remote_storage_service.h"
#include "services/remote/login/login_components.h"
#include "services/remote/remote_save.h"
#include "services/remote_fakes.h"
#include "ui/locker/screen_locker.h"

#include <SDL.h>
#include <gmock/gmock.h>

#include <regex>

using namespace Client;
using namespace testing;
using namespace std::chrono_literals;

namespace {

// The player has logged in on the first island, and the cloud has that save.
class RemoteSave : public Test {
protected:
    // The services have to be bound before the start. The second of running leaves time for the
    // login, so that the save after it is uploaded.
    RemoteSave() {
        AddRemoteSave(_game, _account, _cloud);
        _game.Start();
        _game.Run(1);
        SaveNow();
    }

    IRemoteStorageController& Controller() { return _game.Get<IRemoteStorageController>(); }
    const JsonProfileSerializationService& Json() { return _game.Get<JsonProfileSerializationService>(); }
    int Island() { return _game.Get<CoreModel>().CurMissionNumber(); }
    // Throws when the cloud is empty. Tests that clear the cloud first thereby prove that a new
    // upload has arrived.
    int IslandInCloud() { return GetCampaignMissionNumber(*Json().Load(_cloud.Data.value()), _game.Get<IDbContext>()); }
    double Pearls() { return _game.Amount(GameResourceId::HardCurrency).ToDouble(); }

    // A save on that island, with 777 pearls.
    std::shared_ptr<ProfileStorage> SaveOf(int island, std::int64_t time, std::vector<QuestTaskStatus> quests = {}) {
        const LocationDefinition& campaign = *_game.Get<CoreModel>().CurrentLocationDef();
        // The trip through JSON gives a separate copy, so the changes below do not reach the
        // running game's own storage.
        const auto save = Json().Load(Json().Save(*_game.Get<PlayerProfileService>().ExportForRemote()));
        save->Time = time;
        const auto core = std::make_shared<CoreStorage>();
        // Islands count from 1 and the missions from 0: island 2 is Missions[1].
        core->Locations = {{campaign.Id, campaign.Missions[island - 1]->Id}};
        const auto finance = std::make_shared<PlayerFinanceStorage>();
        finance->GlobalResources = {{GameResourceId::HardCurrency, 777}};
        const auto progress = std::make_shared<QuestStorage>();
        // Ties the quests to the same mission as the island, since they are compared as progress
        // on it.
        progress->SegmentId = core->Locations[0].MissionId;
        for (const QuestTaskStatus status : quests) progress->QuestItemsList.push_back({.Id = {}, .Status = status});
        save->Put(core);
        save->Put(finance);
        save->Put(progress);
        return save;
    }
    // Further on than the fixture's island 1 and dated just before the end of time, so it wins
    // without a question against what the device holds.
    std::string BetterSave() { return Json().Save(*SaveOf(2, DateTime::End - 1)); }

    // The flush follows the save at once, and the tenth of a second after it gives the upload time
    // to reach the cloud.
    void SaveNow() {
        _game.Get<PlayerProfileService>().Save(false);
        _game.Get<PlayerProfileService>().Flush();
        _game.Run(0.1);
    }
    // After an hour away the game is expected to look at the login and the cloud again; the three
    // seconds leave room for that.
    void NewSession() {
        _game.Pass(1h);
        _game.Run(3);
    }
    // Waits for the question itself, so it can be called while the download is still under way.
    // The save is named by its object, and the button is looked up beside it.
    void Choose(const std::string& save) {
        _game.RunUntil([&] { return _game.IsShown("UserProfileSelectionView"); });
        _game.Run(1);
        _game.Tap(save + "/../_selectBtn");
    }
    // Ten seconds allow for the restart that taking a save brings. Then the game saves, which must
    // send island 2 back to the cloud and not the old island 1.
    void ExpectThePlayerHasTheBetterSave() {
        _game.Run(10);
        SaveNow();
        EXPECT_EQ(Island(), 2);
        EXPECT_EQ(Pearls(), 777);
        EXPECT_EQ(IslandInCloud(), 2);
        EXPECT_TRUE(_game.CanTouch("_btSettings"));
        // With the cloud emptied, island 2 can only come from the device after the restart, so the
        // taken save must have been stored there.
        _cloud.Data.reset();
        _game.Restart();
        EXPECT_EQ(Island(), 2);
    }

    FakeAccount _account;
    FakeCloud _cloud;
    RealGame _game;
};

TEST_F(RemoteSave, LogsInOnceAndUploadsEverySave) {
    EXPECT_TRUE(Controller().IsLoggedIn());
    _game.Restart();
    // Cleared after the restart, so island 1 below comes from the new save. The login count stays
    // at the fixture's one because the restart uses the remembered login.
    _cloud.Data.reset();
    SaveNow();
    EXPECT_EQ(IslandInCloud(), 1);
    EXPECT_EQ(_account.Logins, 1);
}

TEST_F(RemoteSave, ABetterSaveIsTakenAtTheStart) {
    // Built before the game quits, as it needs the running game, and put into the cloud
    // afterwards, where no last save can replace it.
    const std::string better = BetterSave();
    _game.Quit();
    _cloud.Data = better;
    _game.Start();
    ExpectThePlayerHasTheBetterSave();
}

TEST_F(RemoteSave, ABetterSaveRestartsARunningGame) {
    const std::string better = BetterSave();
    // Progress that only the device has. It has to be 0 at the end, since a taken save replaces
    // the player's resources and is not merged with them.
    _game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 999);
    _game.Minimise(); // that save is told to be complete only after the return
    _game.Pass(1h);
    _cloud.Data = better;
    _game.ComeBack();
    // Eleven saves of a tenth of a second each outlast the download's 0.2 seconds. None of them
    // may put island 1 over the better save.
    for (int save = 0; save < 11; ++save) SaveNow(); // before the download, and while it is under way
    ExpectThePlayerHasTheBetterSave();
    EXPECT_EQ(_game.Amount(GameResourceId::UpgradeCurrency), 0);
}

TEST_F(RemoteSave, AReturnDuringAVoyageIsFollowedByAComparisonToo) {
    // Island 3 lies beyond the voyage's goal, so ending up there shows that the cloud's save was
    // taken after the voyage.
    const std::string further = Json().Save(*SaveOf(3, DateTime::End - 1));
    const Task<> voyage = _game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2"));
    _game.RunUntil([this] { return Island() == 2; });
    bool isSaved = false; // right then the machine goes to sleep
    const Subscription saved = _game.Get<PlayerProfileService>().SaveCompleted.Subscribe([&] { isSaved = true; });
    _game.RunUntil([&] { return isSaved; });
    // The hour passes while the voyage is still under way, so the comparison cannot happen at once
    // and has to be made up for later.
    _game.Pass(1h);
    _cloud.Data = further;
    _game.RunUntil(voyage);
    _game.Run(10);
    EXPECT_EQ(Island(), 3);
    EXPECT_EQ(IslandInCloud(), 3);
}

// The skip logs in while the mission is being entered. What the update goes on to note belongs to the device's save.
TEST_F(RemoteSave, ASaveTakenInAnUpdateThatSkipsTheTutorialGetsThatUpdateToo) {
    const std::string better = BetterSave();
    // The better save is built first, because logging out, quitting and removing the preferences
    // leave a device that starts like one that never had a login.
    Controller().LogOut();
    _game.Quit();
    Files::Remove(_game.Data() / "preferences.txt"); // never asked to log in
    _cloud.Data = better;
    _game.AddContent("definitions/UpdateActionDefinition.json", R"({
        "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "items": [{
        "$type": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "id": "skip", "actions": [
            {"$type": "Client.Core.UpdateActions.Definitions.SetTutorialCompletedUpdateActionDef"}]}]})");
    const LogLines log(LogLevel::Info);
    _game.Launch();
    _game.RunUntil([this] { return _game.IsShown("UserProfileSelectionView"); });
    Choose("_remoteProfile");
    _game.Run(5);
    // Once for the device's save and once more for the cloud's save after it was chosen, which has
    // to go through the same update.
    EXPECT_THAT(log.Lines, Contains("[Tutorial] Tutorial skipped!").Times(2));
    ExpectThePlayerHasTheBetterSave();
}

TEST_F(RemoteSave, ABetterSaveWaitsForTheEndOfAChangeOfMission) {
    _cloud.Data = BetterSave();
    _game.Pass(1h);
    // The flag alone plays the change of mission. While it is set the cloud's save is not taken,
    // and the device's save does not overwrite it either: island 1 here, island 2 there.
    _game.Get<QEcs::SystemContext>().SetFlag<CMissionChanging>(true);
    _game.Run(2);
    SaveNow();
    EXPECT_EQ(Island(), 1);
    EXPECT_EQ(IslandInCloud(), 2);
    // Clearing the flag is all it takes; the comparison that was held back follows without another
    // hour or restart.
    _game.Get<QEcs::SystemContext>().SetFlag<CMissionChanging>(false);
    ExpectThePlayerHasTheBetterSave();
}

TEST_F(RemoteSave, ALoginLetsThePlayerChoose) {
    Controller().LogOut();
    const std::string better = BetterSave();
    _cloud.Data = better;
    const Task<> login = Controller().LoginAsync(RemoteLoginType::SystemNative, {});
    // The lock has to be there as soon as the login is called, before a single frame has run.
    EXPECT_TRUE(_game.Get<ScreenLocker>().IsLocked());
    _game.Run(1);
    // A save made while the question is open must stay on the device; the cloud is compared with
    // the better save below.
    SaveNow();
    // Back must not answer the question: the texts are read and the choice is made after it.
    _game.Back();
    EXPECT_EQ(_game.Text("_localProfile/../_lvlTxt"), "Island 1");
    EXPECT_EQ(_game.Text("_remoteProfile/../_lvlTxt"), "Island 2");
    EXPECT_EQ(_game.Text("_remoteProfile/../_goldCountTxt"), "777");
    Choose("_localProfile");
    // Right after the tap the cloud is still untouched. Only once the login has ended and another
    // save is made does the device's island 1 have to be there.
    EXPECT_EQ(_cloud.Data, better);
    _game.RunUntil(login);
    SaveNow();
    EXPECT_EQ(IslandInCloud(), 1);

    Controller().LoginAsync(RemoteLoginType::SystemNative, {}).Forget();
    // A tenth of a second is less than the download's 0.2, so the save put in next is the one that
    // arrives and the player is asked about it.
    _game.Run(0.1);
    _cloud.Data = better;
    Choose("_remoteProfile");
    ExpectThePlayerHasTheBetterSave();
}

TEST_F(RemoteSave, AQuestionThatWasSleptOverIsAskedAgain) {
    // Further on but with the oldest of times, so island and time disagree and the player has to
    // decide.
    _cloud.Data = Json().Save(*SaveOf(2, 1));
    NewSession();
    EXPECT_TRUE(_game.IsShown("UserProfileSelectionView"));
    // The first question is still open when this hour passes. It must be asked again in a form
    // that can be answered and still leads to the chosen save.
    NewSession();
    Choose("_remoteProfile");
    ExpectThePlayerHasTheBetterSave();
}

TEST_F(RemoteSave, WhatCannotBeJudgedIsNeitherTakenNorOverwritten) {
    const std::string better = BetterSave();
    // The id of island 2, the mission the better save stands on, which the last case replaces with
    // one the game does not know.
    const std::string mission = _game.Get<CoreModel>().CurrentLocationDef()->Missions[1]->Id.Id();
    const auto changed = [&](const std::string& from, const std::string& to) {
        return std::regex_replace(better, std::regex(from, std::regex::icase), to);
    };
    // The first case keeps the save intact and lets the cloud fail; the others arrive but cannot
    // be used. In "$019999" the group is written with two digits, so it reads as group 01 followed
    // by 9999; "$19999" would take 19 as the group.
    const std::pair<std::string, const char*> cases[] = {{better, "The cloud is down"},
        {changed(R"(("ClassVersion": ?)\d+)", "$019999"), "DataVersionTooHigh"},
        {changed("(\"MissionId\": ?\")" + mission + '"', "$1Atlantis\""), "Atlantis"}};
    for (const auto& [data, error] : cases) {
        _game.Quit();
        _cloud.Data = data;
        // Only the unchanged save meets a broken cloud, so each case fails for one reason.
        _cloud.IsBroken = data == better;
        _game.Start();
        SaveNow();
        EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr(error)));
        EXPECT_EQ(Island(), 1);
        // Compared inside EXPECT_TRUE, so a failure prints the expected error and not two whole
        // saves.
        EXPECT_TRUE(_cloud.Data == data) << error;
    }
}

TEST_F(RemoteSave, ADamagedSaveIsReplacedAtOnce) {
    _game.Quit();
    _cloud.Data = "{ flotsam";
    _game.Start();
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Error parsing save")));
    // No save is asked for in between: unlike the saves above, one that cannot even be parsed is
    // overwritten during the start.
    EXPECT_EQ(IslandInCloud(), 1);
}

TEST_F(RemoteSave, WhoBacksOutIsLeftAloneForThisRun) {
    _account.User.reset();
    // The fixture made the first login. Now the remembered user no longer matches, so this session
    // tries a second one and gets nobody; the session after it must not try again.
    NewSession();
    NewSession();
    EXPECT_EQ(_account.Logins, 2);
    EXPECT_FALSE(Controller().IsLoggedIn());
    EXPECT_TRUE(_game.CanTouch("_btSettings"));

    _account.IsBroken = true;
    // The end of the tutorial starts a login of its own, so the refusal before does not hold it
    // back. This one throws, which has to be reported and must not leave the screen locked.
    _game.RunUntil(_game.Get<ITutorialController>().CompleteAllTutorialAsync());
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("LoginFailedException: No signal")));
    _game.Run(2);
    EXPECT_FALSE(_game.Get<ScreenLocker>().IsLocked());
}

TEST_F(RemoteSave, AChangedOrClearedLoginIsRemembered) {
    // With no save in the cloud there is nothing to choose between, so the login below ends
    // without a question.
    _cloud.Data.reset();
    _account.User->Login = "tamsin";
    _game.RunUntil(Controller().LoginAsync(RemoteLoginType::SystemNative, {}));
    _game.Restart();
    // The fixture's login and the one as tamsin. The restart adds none, because the remembered
    // name is the new one.
    EXPECT_EQ(_account.Logins, 2);

    Controller().LogOut();
    _cloud.Data.reset();
    _game.Restart();
    EXPECT_EQ(_account.Logins, 3);
}

TEST_F(RemoteSave, SavesAreComparedByIslandThenQuestsThenTime) {
    using enum QuestTaskStatus;
    using enum ProfileSelectionResult;
    // AutoResolved marks a decision made without the player. Plain Local means that the window was
    // shown and then closed, which leaves the device's save in place.
    const auto keep = Local | AutoResolved, take = Remote | AutoResolved, ask = Local;
    // Island 2 at time 5 is kept against island 1 at time 9, so the island outweighs the time.
    // Island 2 in the cloud is taken when it is newer, but at equal times the player is asked.
    const struct {
        ProfileVersionSelector::Save Device, Cloud;
        ProfileSelectionResult Result;
        // Forced, as in a login: the player is asked even when the device is ahead in both island
        // and time. If one save is missing there is no choice, and the other wins by itself.
        bool IsForced = false;
    } cases[] = {
        {SaveOf(1, 5, {Finished}), SaveOf(1, 9, {Completed, Process}), keep},
        {SaveOf(2, 5), SaveOf(1, 9, {Completed}), keep},
        {SaveOf(1, 5, {Finished, Finished}), SaveOf(1, 9, {Completed}), keep},
        {SaveOf(1, 5, {Completed}), SaveOf(1, 9, {Finished, Finished}), take},
        {std::make_shared<ProfileStorage>(), SaveOf(1, 9, {Completed}), take},
        {SaveOf(1, 5, {Finished}), SaveOf(2, 9), take},
        {SaveOf(1, 5), SaveOf(2, 5), ask},
        {SaveOf(2, 9), SaveOf(1, 5), ask, true},
        {nullptr, SaveOf(1, 5), take, true},
        {SaveOf(1, 5), nullptr, keep, true},
    };
    for (const auto& each : cases) {
        const auto choice =
            _game.Get<ProfileVersionSelector>().SelectProfileAsync(each.Device, each.Cloud, each.IsForced, {});
        // A choice still pending means that the window is open. Hiding it ends the question with
        // the device's save.
        if (!choice.HasEnded()) _game.Get<ScreenManager>().HideAsync<UserProfileSelectionScreen>().Forget();
        // The loop variable is a reference into the array, so this difference is the number of the
        // failing case.
        EXPECT_EQ(_game.RunUntil(choice), each.Result) << &each - cases;
    }
}

TEST_F(RemoteSave, OnlyYesMeansThatThePlayerWantsALogin) {
    for (const std::string button : {"_positive", "_negative", "Close"}) {
        const Task<bool> answer = _game.Get<ProfileVersionSelector>().AskUserForRemoteLoginAsync({});
        _game.Run(1);
        _game.Tap("UserProfileRemoteConfirmView/../" + button);
        EXPECT_EQ(_game.RunUntil(answer), button == "_positive");
    }
}

TEST(RemoteSaveOfANewPlayer, NobodyLogsInDuringTheTutorial) {
    // Both fakes come before the game that refers to them, so they are destroyed after it.
    FakeAccount account;
    FakeCloud cloud;
    RealGame game({.Tutorial = true});
    AddRemoteSave(game, account, cloud);
    game.Start();
    game.Run(2);
    EXPECT_EQ(game.Get<QEcs::SystemContext>().GetValue<CRemoteLoginState>(), RemoteLoginState::Disabled);
    // The login waits for the end of the tutorial and happens just once; it also brings the first
    // upload.
    game.RunUntil(game.Get<ITutorialController>().CompleteAllTutorialAsync());
    EXPECT_EQ(account.Logins, 1);
    EXPECT_TRUE(cloud.Data);
}

class DevelopmentLogin : public Test {
protected:
    DevelopmentLogin() {
        _game.AddBindings([](Container& project) {
            project.Bind<EditorLoginProvider>().As<IUserLoginProvider>();
            project.Bind<EditorRemoteStorageService>().As<IRemoteStorageService>();
        });
        _game.Start();
    }

    // The same service is returned each time and works for whoever is noted as logged in. Call
    // this anew before every load or save, as an earlier reference follows the latest name.
    IRemoteStorageService& StoreOf(const std::string& login) {
        _game.Get<QEcs::SystemContext>().Set<CRemoteUserId>(RemoteUserId{.Login = login});
        return _game.Get<IRemoteStorageService>();
    }

    RealGame _game;
};

TEST_F(DevelopmentLogin, TakesTheNameThatIsTyped) {
    const auto login = _game.Get<IUserLoginProvider>().DoLoginAsync({});
    _game.Run(1);
    // The last letter takes two bytes in UTF-8. One backspace has to remove it whole, leaving
    // "Odo" and not half a letter.
    _game.Find<Engine::InputField>("EditorLoginView")->Type("Odoя");
    SDL_Event erased{};
    erased.type = SDL_KEYDOWN;
    erased.key.keysym.sym = SDLK_BACKSPACE;
    SDL_PushEvent(&erased);
    _game.Tap("EditorLoginView/../_btOk");
    EXPECT_EQ(ToText(_game.RunUntil(login)), "[Android: EditorFake/Odo]");

    const auto refused = _game.Get<IUserLoginProvider>().DoLoginAsync({});
    _game.Run(1);
    _game.Tap("EditorLoginView/../_btCancel");
    // Cancelling ends the login with an exception, not with an empty user.
    EXPECT_THROW(_game.RunUntil(refused), LoginCancelledException);
    _game.Run(0.1);
    EXPECT_FALSE(_game.IsShown("EditorLoginView"));
}

TEST_F(DevelopmentLogin, KeepsAFileForEachNameAndAllInItsFolder) {
    // Names that differ only in case, look like a numbered variant or contain path parts, plain
    // and percent-encoded. Each needs a file of its own, also where the file system ignores case.
    const std::string logins[] = {"odo", "Odo", "odo-0", "/../../odo", "%2F%2E%2E%2F%2E%2E%2Fodo"};
    for (const std::string& login : logins) {
        // Loading before the first save has to find nothing; otherwise this name shares a file
        // with an earlier one.
        EXPECT_FALSE(_game.RunUntil(StoreOf(login).LoadAsync({}))) << login;
        _game.RunUntil(StoreOf(login).SaveAsync("of " + login, {}));
    }
    // Read back only after all are written, so a name that overwrote another's file shows up here.
    for (const std::string& login : logins) EXPECT_EQ(_game.RunUntil(StoreOf(login).LoadAsync({})), "of " + login);

    _game.RunUntil(StoreOf("").SaveAsync("of nobody", {}));
    EXPECT_FALSE(_game.RunUntil(StoreOf("").LoadAsync({})));
    // Five names, five files in this folder. A save that landed outside or shared a file would
    // lower the number.
    EXPECT_EQ(Files::List(_game.Data() / "Data", "remote_*.save").size(), std::size(logins));
}

} // namespace
