/*
 * Plays the life of a saved profile over several starts of the game and checks which update rows
 * are carried out, and when they are recorded as passed. Start reads the rows, binds the services,
 * reads the save and lets the controller act before the models load; EnterMission then runs the
 * actions that wait for the scene. The save in _profile outlives a Start, so a test tells a
 * history as a chain of starts with the build number changed in between. Passed looks at the
 * written file and Coins at the live model, which shows both the record and the effect.
 */
#include "base/tasks/promise.h"
#include "core/collections.h"
#include "data/definitions/definition_reader.h"
#include "data/saved_profile.h"
#include "data/updates/update_actions_controller.h"
#include "harness/checks/log_lines.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Gives coins; negative ones fail.
struct GiveCoins : UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded> {
    int Coins = 0;
};
// Waits for the player.
struct ShowText : UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded> {
    bool OnlyTells() const override { return true; }
};
// Nobody knows what to do with these.
struct IsRainy : IUpdateConditionDefinition {};
struct Dance : UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded> {};

struct Purse : IProfileStorageSegment {
    int Coins = 0;
};

// Its saving is off all the time.
class PurseModel : public PlayerProfileModel<Purse, LifeTime::Startup> {
public:
    std::shared_ptr<Purse> Save() override { return std::make_shared<Purse>(Own); }
    // A save without a purse gives an empty one, so coins from an earlier state do not linger in
    // the model.
    bool Load(std::shared_ptr<Purse> saved) override {
        Own = saved ? *saved : Purse();
        return true;
    }
    Purse Own;
};

class GiveCoinsAction : public UpdateActionOf<GiveCoins> {
public:
    explicit GiveCoinsAction(PurseModel& purse) : _purse(purse) {}
    Task<> ExecuteAsync(const GiveCoins& action, CancellationToken) override {
        // The method is not a coroutine, so this error leaves the call itself instead of ending up
        // in the Task. It comes before the addition, so a failed action leaves the purse as it
        // was.
        if (action.Coins < 0) throw Error("The purse is empty");
        _purse.Own.Coins += action.Coins;
        return {};
    }

private:
    PurseModel& _purse;
};
class ShowTextAction : public UpdateActionOf<ShowText> {
public:
    // No test here fulfils Pressed, so this task stays open until its token is cancelled.
    Task<> ExecuteAsync(const ShowText&, CancellationToken token) override { return Pressed.Wait(std::move(token)); }
    Promise<> Pressed;
};
class Notices : public INoticeQueue {
public:
    // Counts the calls, not the notices.
    Task<> DequeueAllAsync() override {
        ++Shown;
        return {};
    }
    int Shown = 0;
};

class UpdateActions : public testing::Test {
protected:
    UpdateActions() {
        TypeRegistry& types = _profile.Types;
        // Rows write GiveCoins and coins for what is registered here as Tests.GiveCoins and Coins.
        // Dance and IsRainy are registered as well, so rows that name them are read without faults
        // and fail only when the controller looks for someone to handle them.
        types.Describe<GiveCoins>("Tests.GiveCoins", "#give")
            .Base<IUpdateActionDefinition>()
            .Member("Coins", &GiveCoins::Coins);
        types.Describe<ShowText>("Tests.ShowText", "#show").Base<IUpdateActionDefinition>();
        types.Describe<Dance>("Tests.Dance", "#dance").Base<IUpdateActionDefinition>();
        types.Describe<IsRainy>("Tests.IsRainy", "#rain").Base<IUpdateConditionDefinition>();
        types.Describe<Purse>("Tests.Purse", "#purse").Base<IProfileStorageSegment>().Member("Coins", &Purse::Coins);
    }

    // Starts the game with these rows of definitions.
    void Start(std::string_view rows) {
        std::vector<std::string> faults;
        std::vector<IDbCollection> tables;
        // Doubled braces come out single and {0} takes the rows. Empty rows leave an empty items
        // list, which is a valid table.
        tables.push_back(ReadDefinitions(_profile.Types, "UpdateActionDefinition",
            Text::Format(
                R"({{ "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "items": [{0}] }})",
                rows),
            faults)
                .value());
        // A mistake in the rows of a test shows up here, not later as an action that silently
        // never ran.
        EXPECT_THAT(faults, IsEmpty());
        _configs.emplace(_profile.Types, std::move(tables));

        _profile.Restart();
        // The bindings are made again at each start, after _configs has its new rows. _notices and
        // _texts are members of the fixture and keep their state from one start to the next.
        Container& services = *_profile.Models;
        services.BindInstance(*_profile.Service).AsSelf();
        services.BindInstance(*_configs).As<IDbContext>();
        services.BindInstance(_notices).As<INoticeQueue>();
        services.Bind<CurrentVersionUpdateCondition>().As<IUpdateCondition>();
        services.Bind<PrevVersionUpdateCondition>().As<IUpdateCondition>();
        services.Bind<ResetProfileUpdateAction>().As<IUpdateAction>();
        services.Bind<GiveCoinsAction>().As<IUpdateAction>();
        services.BindInstance(_texts).As<IUpdateAction>();
        services.Bind<UpdateActionsController>().AsSelf();
        services.Bind<PurseModel>().AsSelf().As<IPlayerProfileModel>();
        _profile.Service->ResolveModels(services, LifeTime::Startup);
        _profile.Service->ReadLocalFile();
        // The controller has its turn between the reading of the file and the loading of the
        // models, so a reset made here is in place before PurseModel gets its segment.
        Controller().AfterSaveLoadedAsync().Result();
        _profile.Service->Load(LifeTime::Startup);
    }

    UpdateActionsController& Controller() { return _profile.Models->Get<UpdateActionsController>(); }
    void EnterMission() {
        Controller().ExecuteAfterMissionLoadedAsync().Result();
        _profile.Finish();
    }

    // What the file on the disk says.
    std::vector<std::string> Passed() {
        // Finish comes first, so that the text read below is what has been written. A save without
        // UpdateActionsStorage gives an empty list.
        _profile.Finish();
        const auto saved = _profile.Serialization.Load(_profile.Text());
        for (const auto& segment : saved->Segments)
            if (const auto* storage = dynamic_cast<const UpdateActionsStorage*>(segment.get()))
                return SelectToArray(storage->PassedActionsList, &DbEntityId::Id);
        return {};
    }
    // Looks the model up at each call, because a reference kept across a Start would belong to the
    // model of the former start.
    int& Coins() { return _profile.Models->Get<PurseModel>().Own.Coins; }

    SavedProfile _profile;
    std::optional<DbContext> _configs;
    Notices _notices;
    ShowTextAction _texts;
};

} // namespace

TEST_F(UpdateActions, ANewProfileHasThemAllBehindIt) {
    Start(R"({ "id": "a", "actions": [{ "$type": "GiveCoins", "coins": 5 }] }, { "id": "b" })");
    // Both rows are recorded before any mission, so the five coins of "a" are not given later
    // either.
    EXPECT_THAT(Passed(), ElementsAre("a", "b"));
    EnterMission();
    EXPECT_EQ(Coins(), 0);
    EXPECT_EQ(_notices.Shown, 1);
}

TEST_F(UpdateActions, AreDoneOnceWhereTheirConditionsHold) {
    // A new profile marks the rows it finds as passed, so this first start has none. Only then are
    // the rows added later really examined.
    Start("");
    EnterMission();
    _profile.Build.Set(13);
    const std::string_view rows = R"(
        { "id": "of 12", "conditions": [{ "$type": "PrevVersionUpdateConditionDef", "versions": [12, 10] },
                                        { "$type": "CurrentVersionUpdateConditionDef", "versions": 13 }],
          "actions": [{ "$type": "GiveCoins", "coins": 5 }, { "$type": "GiveCoins", "coins": 2 }] },
        { "id": "of 11", "conditions": [{ "$type": "PrevVersionUpdateConditionDef", "versions": 11 }],
          "actions": [{ "$type": "GiveCoins", "coins": 100 }] },
        { "id": "unknown", "conditions": [{ "$type": "IsRainy" }], "actions": [{ "$type": "GiveCoins", "coins": 100 }] },
        { "id": "empty", "actions": [{ "$type": "Dance" }] })";
    // Has to exist before Start, which is when the missing condition checker is reported.
    const LogLines errors;
    Start(rows);
    EXPECT_THAT(errors.Lines, ElementsAre("[UpdateActions] Cannot find condition checker for IsRainy"));
    EXPECT_THAT(Passed(), IsEmpty());
    for (int mission = 0; mission < 2; ++mission) EnterMission();
    // 5 + 2 from "of 12", and nothing more from the second mission. The rows with 100 coins have a
    // condition that fails or cannot be checked.
    EXPECT_EQ(Coins(), 7);
    // A row whose condition does not hold is not recorded, but one whose action has no executor
    // is.
    EXPECT_THAT(Passed(), ElementsAre("of 12", "empty"));
    EXPECT_EQ(errors.Lines.back(), "[UpdateActions] Cannot find Action executor for Dance");

    Start(rows);
    EnterMission();
    EXPECT_EQ(Coins(), 7);
}

TEST_F(UpdateActions, AFailureIsTriedAgainAtTheNextStart) {
    Start("");
    _profile.Finish();
    _profile.Build.Set(13); // which writes the save before the second start
    const std::string_view rows = R"(
        { "id": "bad", "conditions": [{ "$type": "PrevVersionUpdateConditionDef", "versions": 12 }],
          "actions": [{ "$type": "GiveCoins", "coins": -1 }, { "$type": "GiveCoins", "coins": 100 }] },
        { "id": "good", "actions": [{ "$type": "GiveCoins", "coins": 5 }] })";
    for (int start = 0; start < 2; ++start) {
        // One collector for each start: a single line over two missions shows that the failed row
        // waits for the next start. It is tried there although the profile has already run on
        // build 13.
        const LogLines errors;
        Start(rows);
        for (int mission = 0; mission < 2; ++mission) EnterMission();
        EXPECT_THAT(errors.Lines, ElementsAre(AllOf(HasSubstr("Executing bad"), HasSubstr("The purse is empty"))));
        // "bad" stops at its first action, so its 100 coins never arrive. The 5 of "good" come in
        // the first round and are only kept in the second.
        EXPECT_EQ(Coins(), 5);
        EXPECT_THAT(Passed(), ElementsAre("good"));
    }
}

TEST_F(UpdateActions, ADialogDoesNotHoldUpWhatIsDone) {
    Start("");
    const std::string_view rows = R"(
        { "id": "gift", "actions": [{ "$type": "GiveCoins", "coins": 5 }, { "$type": "ShowText" }] })";
    Start(rows);
    CancellationSource mission;
    const Task<> entering = Controller().ExecuteAfterMissionLoadedAsync(mission.Token());
    EXPECT_FALSE(entering.HasEnded());
    // ShowText only tells, so the row counts as passed while its dialog is still open.
    EXPECT_THAT(Passed(), ElementsAre("gift"));

    // the player closes the game instead of the dialog
    mission.Cancel();
    _profile.Frames.Run();
    EXPECT_THROW(entering.Result(), Cancelled);
    Start(rows);
    EnterMission();
    EXPECT_EQ(Coins(), 5);
}

TEST_F(UpdateActions, AResetProfileIsANewOne) {
    Start(R"({ "id": "first" })");
    const std::string_view rows = R"(
        { "id": "first", "actions": [{ "$type": "GiveCoins", "coins": 100 }] },
        { "id": "reset", "actions": [{ "$type": "ResetProgressUpdateActionDef" }, { "$type": "GiveCoins", "coins": 5 }] },
        { "id": "never", "conditions": [{ "$type": "PrevVersionUpdateConditionDef", "versions": 1 }] })";
    Start(rows);
    _profile.Service->Save(false);
    // Start has already made the reset. The new profile has "first" and "never" behind it,
    // whatever their conditions, while "reset" stays open until its coins are given.
    EXPECT_THAT(Passed(), ElementsAre("first", "never"));
    EnterMission();
    EXPECT_THAT(Passed(), ElementsAre("first", "never", "reset"));
    Start(rows);
    EnterMission();
    EXPECT_EQ(Coins(), 5);
}

TEST_F(UpdateActions, WhatCameBeforeAFailureIsNotDoneAgain) {
    Start("");
    // The coins have the life time AfterSceneLoaded, so the first 5 survive although the row lists
    // them before the reset.
    const auto rows = [](int lastCoins) {
        return Text::Format(R"({{ "id": "a", "actions": [{{ "$type": "GiveCoins", "coins": 5 }},
            {{ "$type": "ResetProgressUpdateActionDef" }}, {{ "$type": "GiveCoins", "coins": {0} }}] }})",
            lastCoins);
    };
    const LogLines errors;
    for (int start = 0; start < 3; ++start) {
        Start(rows(-1));
        EnterMission();
        // The rounds expect 5, 15 and 25: the 5 coins are given once, the player's 10 are added
        // after each check, and no later start resets them.
        EXPECT_EQ(Coins(), 5 + 10 * start);
        Coins() += 10; // the player earns something
        _profile.Save();
    }
    Start(rows(100)); // a later build has mended it
    EnterMission();
    // 25 + 10 from the last round, and 100 from the one action that was still open.
    EXPECT_EQ(Coins(), 135);
    EXPECT_THAT(Passed(), ElementsAre("a"));
}

TEST_F(UpdateActions, TheCompensationForAResetOutlivesTheProgram) {
    const std::string_view rows = R"(
        { "id": "reset", "conditions": [{ "$type": "CurrentVersionUpdateConditionDef", "versions": 13 }],
          "actions": [{ "$type": "ResetProgressUpdateActionDef" }, { "$type": "GiveCoins", "coins": 5 }] })";
    for (const bool isKilled : {false, true}) {
        // Without this the second round would find the row already passed. The empty table below
        // keeps the new profile from marking it.
        _profile.Location.DeleteAllVersions("Profile");
        _profile.Build.Set(12);
        Start("");
        Coins() = 70;
        _profile.Save();
        _profile.Build.Set(13);
        Start(rows);
        if (!isKilled) _profile.Service->Save(false);
        _profile.Finish();

        _profile.Build.Set(14); // the condition holds no more
        Start(rows);
        EnterMission();
        // 70 would mean that the reset was lost, 0 that the payment was. The debt is paid on build
        // 14 although the row's condition names 13.
        EXPECT_EQ(Coins(), 5) << isKilled;
    }
}
