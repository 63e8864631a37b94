/*
 * Feeds small handwritten chapters to the tutorial and checks when steps start, what they hold
 * back, and what is left after a restart, a failure or a skip. A chapter is a list of nodes, where
 * actions stand behind their step, and of links that name the triggers, conditions and earlier
 * steps a node depends on. It is set before the game starts. The last test does not play its
 * chapters but hands them to the content check.
 */
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/sector_components.h"
#include "data/definitions/db_context.h"
#include "ecs/components/timer.h"
#include "guides/actions/finding.h"
#include "harness/players/arrow_follower.h"
#include "harness/shortcuts/own_quests.h"
#include "harness/works_game.h"
#include "hud/settings/settings_screen.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "services/store_page.h"
#include "tutorial/floor.h"
#include "tutorial/steps/tutorial_controller.h"
#include "tutorial_game.h"

using namespace Client;
using namespace testing;

namespace {

// A step that is called "s" and its id, with its actions.
std::string Step(int id, const std::string& actions = "", const std::string& settings = "") {
    // Step(2, Second) gives the node "s2" with the id 2, a comma, and the delay as the next node,
    // not a nested one. Settings go inside the step's own braces and so must bring their leading
    // comma.
    const std::string number = std::to_string(id);
    return R"({ "type": "StepNode", "name": "s)" + number + R"(", "_id": )" + number + settings + "}" +
           (actions.empty() ? "" : "," + actions);
}

// A string may hold several nodes already, so calls can be nested, and an empty list gives an
// empty string.
std::string Join(const std::vector<std::string>& nodes) {
    std::string all;
    for (const std::string& node : nodes) all += (all.empty() ? "" : ",") + node;
    return all;
}

// Building blocks of the chapters below. Second has no length of its own and relies on the default
// delay of one second; Rich holds from 50 coins on.
const std::string Saving = R"({ "type": "EnableSerializationActionNode" })",
                  Lock = R"({ "type": "LockInputActionNode" })", Second = R"({ "type": "DelayActionNode" })",
                  OnCoins = R"({ "type": "SoftCurrencyChangedNode", "name": "on coins" })",
                  Rich = R"({ "type": "HasSoftCurrency", "name": "rich", "_amount": 50 })";

} // namespace

TEST(TutorialSteps, StartWhenATriggerFindsTheirConditionsTrueAndWaitForEachOther) {
    TutorialGame game;
    // Steps 1 and 2 share a trigger, and 3 follows 1. Step 4 is tried only at the start, when
    // there are no 50 coins yet, and 5 is disabled, so neither may ever show up as passed.
    game.SetChapter(Join({OnCoins, Rich, R"({ "type": "LevelLoadedNode", "name": "on start" })", Step(1, Second),
                        Step(2), Step(3), Step(4), Step(5, "", R"(, "_disabled": true)")}),
        R"("s1": ["on coins", "rich"], "s2": ["on coins", "rich"], "s3": ["s1"], "s4": ["on start", "rich"])");
    game.Start();
    // The trigger fires, but one coin is missing for the condition.
    game.Give(GameResourceId::SoftCurrency, 49);
    EXPECT_FALSE(game.IsInStep());

    game.Give(GameResourceId::SoftCurrency, 1);
    // Fires the trigger again while step 1 is under way; each step must still be passed just once.
    game.Give(GameResourceId::SoftCurrency, 1);
    game.Get<ScreenManager>().ShowAsync<SettingsScreen>().Forget();
    // Shorter than the delay of one second, so the step still holds the back key.
    game.Run(0.8);
    game.Back();
    EXPECT_TRUE(game.Get<ScreenManager>().IsOnTop<SettingsScreen>()) << "the back key waits too";
    EXPECT_THAT(game.Passed(), IsEmpty());

    // 1.3 seconds in all: the delay is over, and the two steps without actions follow at once.
    game.Run(0.5);
    EXPECT_THAT(game.Passed(), ElementsAre(1, 2, 3));
    game.Back();
    EXPECT_FALSE(game.Get<ScreenManager>().IsOnTop<SettingsScreen>());
}

TEST(TutorialSteps, LetNobodyCloseAWindowUnderWhatIsSaidAboutIt) {
    TutorialGame game;
    const std::string line = R"({ "type": "ShowTooltipDialogActionNode", "_terms": ["Tutorial/SpringTide"] })",
                      close = R"({ "type": "CloseViewActionNode" })";
    // The step locks the input, says its line and then closes the window itself. Had the back key
    // closed the settings before that, the line would speak of a window that is gone.
    game.SetChapter(Join({OnCoins, Rich, Step(1, Join({Lock, line, close}))}), R"("s1": ["on coins", "rich"])");
    game.Start();
    game.Get<ScreenManager>().ShowAsync<SettingsScreen>().Forget();
    game.Run(0.8);
    game.Give(GameResourceId::SoftCurrency, 50);
    game.Run(0.8);
    game.Back();
    EXPECT_TRUE(game.Get<ScreenManager>().IsInStack<SettingsScreen>());
    // Ends the line, after which the step's own action closes the settings.
    game.Tap("TutorialTooltipView/../_btNext");
    game.Run(0.8);
    EXPECT_FALSE(game.Get<ScreenManager>().IsInStack<SettingsScreen>());
}

TEST(TutorialSteps, WhereSeveralRunTogetherTheLastToEndLetsTheGameSaveAgain) {
    TutorialGame game;
    game.SetChapter(Join({OnCoins, Rich, Step(1, Second), Step(2), Step(3, Second)}),
        R"("s1": ["on coins", "rich"], "s2": ["on coins", "rich"], "s3": ["on coins", "rich"])");
    game.Start();
    game.Give(GameResourceId::SoftCurrency, 50);
    // Step 1 takes the first second, 2 takes no time, and 3 runs from the first second to the
    // second one. At 1.5 the game is therefore inside step 3, and at 2.5 all are done.
    game.Run(1.5);
    EXPECT_THAT(game.Passed(), ElementsAre(1, 2));
    EXPECT_TRUE(game.IsInStep());
    game.Run(1);
    EXPECT_THAT(game.Passed(), ElementsAre(1, 2, 3));
    EXPECT_FALSE(game.IsInStep());
}

TEST(TutorialSteps, EndTheGuideOfAQuestThatIsUnderWay) {
    TutorialGame game;
    game.SetChapter(Join({OnCoins, Rich, Step(1, Second)}), R"("s1": ["on coins", "rich"])");
    SetQuests(game, {{"1-01", "OpenTraps", {{"targetValue", 3}}}});
    game.Start();
    const IQuestTask& traps = *game.Get<QuestsController>().AllTasks().front();
    // Starts the quest's guide without waiting for it, so that the step begins while the guide is
    // still leading the player.
    game.Get<QuestHelperController>().ExecuteActionsAsync(traps.HandleQuestViewClick()).Forget();
    game.Give(GameResourceId::SoftCurrency, 50);
    game.Run(2);
    EXPECT_THAT(game.Get<ScreenManager>().Stack(), SizeIs(1)) << "no window of the guide's";
    EXPECT_TRUE(game.HasPassed(1));
}

TEST(TutorialSteps, AskTheirConditionsThroughLogic) {
    // Each case is a condition's type with its settings, the inputs linked to it, and whether it
    // holds in a new game. Without inputs "and" and "not" are true and "or" is false.
    const std::tuple<std::string, std::string, bool> cases[] = {
        {R"("AndCondition")", "", true},
        {R"("AndCondition")", R"("yes", "no")", false},
        {R"("OrCondition")", "", false},
        {R"("OrCondition")", R"("no", "yes")", true},
        {R"("NotCondition")", "", true},
        {R"("NotCondition")", R"("yes")", false},
        {R"("IsCampaignLevelReached", "_levelNumber": 2)", "", false},
        {R"("IsCurrentLevel", "_id": "2")", "", false},
        {R"("IsCurrentScreen")", "", true},
        {R"("IsCurrentScreen", "_tutorialScreen": "BuildingDetailScreen")", "", false},
        {R"("HasActivityCurrency")", "", true},
        {R"("HasActivityCurrency", "_amount": 1)", "", false},
        {R"("HasManagerToUpgrade")", "", false},
        {R"("NumQuestsCompleted")", "", false},
        {R"("NumQuestsFinished", "_amount": 0)", "", true},
        {R"("NumQuestsFinished", "_left": 0)", "", false},
        {R"("NumQuestsFinished", "_left": 99)", "", true},
        {R"("NumQuestsCompleted", "_quest": "1-01")", "", false},
    };
    // Two conditions with a known answer in a new game, to serve as inputs.
    std::vector<std::string> nodes = {
        R"({ "type": "IsCampaignLevelReached", "name": "yes" })", R"({ "type": "CanBuyNextLocation", "name": "no" })"};
    std::vector<std::string> links;
    std::vector<int> expected;
    // Every case becomes a condition and a step that depends on it alone: the second gives "c2":
    // ["yes", "no"] and "s2": ["c2"]. Having no trigger, the steps are tried at the start, and
    // those passed must be 1, 4, 5, 9, 11, 15 and 17.
    for (int id = 0; const auto& [type, inputs, holds] : cases) {
        const std::string number = std::to_string(++id);
        nodes.push_back(R"({ "name": "c)" + number + R"(", "type": )" + type + "}," + Step(id));
        links.push_back(Text::Format(R"("c{0}": [{1}], "s{0}": ["c{0}"])", id, inputs));
        if (holds) expected.push_back(id);
    }
    TutorialGame game;
    game.SetChapter(Join(nodes), Join(links));
    game.Start();
    EXPECT_EQ(game.Passed(), expected);
}

TEST(TutorialSteps, ThoseBelowTheHighestPassedOneCountAsPassedAfterARestart) {
    TutorialGame game;
    // Step 5 has no links and runs at the start; 2 and 8 wait for coins.
    game.SetChapter(Join({OnCoins, Rich, Step(2, Lock), Step(5, Saving), Step(8)}),
        R"("s2": ["on coins", "rich"], "s8": ["on coins", "rich"])");
    game.Start();
    game.Restart();
    // Step 2 was never played. It is added behind 5 because its id is lower.
    EXPECT_THAT(game.Passed(), ElementsAre(5, 2));
    // The coins fire the trigger of both 2 and 8, but only 8 may play; 2 would lock the screen.
    game.Give(GameResourceId::SoftCurrency, 50);
    EXPECT_THAT(game.Passed(), ElementsAre(5, 2, 8));
    EXPECT_FALSE(game.Get<ScreenLocker>().IsLocked());
}

TEST(TutorialSteps, AreAllOrNothingForWhoeverLeavesThem) {
    // The third way goes to the background first, since half a step must not be kept at that
    // moment either.
    const std::function<void(TutorialGame&)> ends[] = {[](TutorialGame& game) { game.Quit(); },
        [](TutorialGame& game) { game.Die(); },
        [](TutorialGame& game) {
            game.Minimise();
            game.Die();
        }};
    // The first action tops the coins up to 90, and the long delay leaves time to go away after
    // that.
    const std::string pay = R"({ "type": "EnsureSoftActionNode", "_minimalSoft": 90 })",
                      longTalk = R"({ "type": "DelayActionNode", "_delaySec": 20 })";
    for (const auto& end : ends) {
        TutorialGame game;
        game.SetChapter(
            Join({OnCoins, Rich, Step(1, Saving), Step(2, Join({pay, longTalk}))}), R"("s2": ["on coins", "rich"])");
        const auto leave = [&] {
            end(game);
            game.Start();
        };
        game.Start();
        game.Give(GameResourceId::SoftCurrency, 60); // it begins with them
        // Five seconds before the delay ends, so the coins are topped up but the step is not yet
        // passed.
        game.Run(15);
        EXPECT_EQ(game.Coins(), 90);
        leave();
        EXPECT_THAT(game.Passed(), ElementsAre(1));
        // No coins are given after the return, so the ones that began the step must have been
        // kept.
        EXPECT_TRUE(game.IsInStep());
        game.RunUntil([&] { return game.HasPassed(2); });
        leave();
        EXPECT_FALSE(game.IsInStep());
        // Playing the step a second time tops up to the same 90 and adds nothing beyond it.
        EXPECT_EQ(game.Coins(), 90);
    }
}

TEST(TutorialSteps, ThoseThatAreSkippedOrPlayedBeforeTheyBroughtAButtonBringItAllTheSame) {
    const std::string shop = R"({ "type": "ChangeUIVisibilityActionNode", "_view": ["Shop"] })",
                      end = R"({ "type": "TutorialCompletedActionNode" })";
    TutorialGame game;
    // With 5 coins "some" holds and "rich" does not, so 3 is played while 2 is passed over.
    game.SetChapter(Join({OnCoins, Rich, R"({ "type": "HasSoftCurrency", "name": "some", "_amount": 5 })",
                        Step(1, Saving), Step(2, Join({shop, end})), Step(3, Second), Step(4, shop)}),
        R"("s2": ["on coins", "rich"], "s3": ["on coins", "some"], "s4": ["on coins", "rich"])");
    const auto hasShop = [&] { return game.Get<GameTagsModel>().Has(GameTags::Visibility::Shop); };
    game.Start();
    game.Give(GameResourceId::SoftCurrency, 5);
    game.Run(1.5);
    EXPECT_THAT(game.Passed(), ElementsAre(1, 3));
    EXPECT_FALSE(hasShop() || game.IsCompleted());
    game.Restart();
    // The restart counts 2 as passed for being below 3, and what it would have shown and completed
    // must come with it.
    EXPECT_TRUE(hasShop() && game.IsCompleted());

    // Puts the save in the state of a player who passed step 2 when it did not bring the shop yet.
    game.Get<GameTagsModel>().Set(GameTags::Visibility::Shop, false);
    game.Restart();
    EXPECT_TRUE(hasShop());
}

TEST(TutorialSteps, TheKindsOfNodeThatNoChapterUsesWorkToo) {
    TutorialGame game;
    // Any of four triggers may start the first step, but "ready" has to hold as well. The second
    // step follows it directly.
    game.SetChapter(R"(
        { "type": "UpgradeCurrencyChangedNode", "name": "on cogs" }, { "type": "ManagerCardsChangedNode", "name": "on cards" },
        { "type": "ActivityCurrencyChangedNode", "name": "on wind" }, { "type": "QuestCompletedNode", "name": "on quest" },
        { "type": "HasManagerToUpgrade", "name": "ready" },
        { "type": "StepNode", "name": "train", "_id": 1 },
        { "type": "SetGameSpeedActionNode", "_speedMult": 25 },
        { "type": "PressBuildingToUpgradeManagerActionNode" },
        { "type": "ResetGameSpeedActionNode" },
        { "type": "StepNode", "name": "rest", "_id": 2 },
        { "type": "ShowArrowActionNode", "_tutorialObject": "BuildingManagerButton" },
        { "type": "Show3dArrowActionNode", "_entityId": "Warehouse" },
        { "type": "DisableButtonActionNode", "_tutorialObject": "CloseBuildingButton" },
        { "type": "PauseTransporterActionNode", "_dbEntityId": "Boats@0", "_isPause": true },
        { "type": "NoticeIgnoreTutorStepActionNode" }, { "type": "ForceShowNoticeActionNode" },
        { "type": "LogActionNode", "_text": "Done" })",
        R"("train": ["on cogs", "on cards", "on wind", "on quest", "ready"], "rest": ["train"])");
    game.Start();
    GetSlot(game.Mission(), DbEntityId("Shredder_01"))->Add<COpened>();
    Entity& wren = game.Manager("Wren");
    wren.Set<CManagerLevel>(1);
    // Fires a trigger while the manager still lacks the cards, so nothing may start.
    game.Give(GameResourceId::UpgradeCurrency, 40);
    game.Run(0.5);
    EXPECT_FALSE(game.IsInStep());

    wren.Set<CCardCount>(8);
    // The step asks for a speed of 25, and 10 is the most it gets.
    EXPECT_EQ(Clock::TimeScale(), 10);
    ArrowFollower(game).PlayUntil([&] { return game.HasPassed(2); }, 10);
    // The first step's last action puts the speed back before the second one begins.
    EXPECT_EQ(Clock::TimeScale(), 1);
}

// The gift opens where the first step lets others go first, and the second one waits until no window is open.
TEST(TutorialSteps, WaitUntilAGiftThatOpensBetweenThemHasBeenGivenAndSeen) {
    for (const int framesPerSecond : {10, 17, 144}) {
        SCOPED_TRACE(framesPerSecond);
        TutorialGame game({.FramesPerSecond = framesPerSecond});
        // Step 1 brings the daily bonus and then lets notices go first. Step 2 is tried when the
        // screen changes, and needs step 1 passed and no window open.
        game.SetChapter(
            Join({R"({ "type": "ScreenChangedNode", "name": "on screen" })",
                R"({ "type": "IsCurrentScreen", "name": "no window" })",
                Step(1, Join({Saving, R"({ "type": "ChangeUIVisibilityActionNode", "_view": ["DailyBonus"] })", Second,
                            R"({ "type": "ForceShowNoticeActionNode" })"})),
                Step(2, Second)}),
            R"("s2": ["on screen", "s1", "no window"])");
        game.Start();
        const BigInt cogs = game.Amount(GameResourceId::UpgradeCurrency);
        game.TapSoon("DailyBonusView/../Take");
        // The reward is booked on taking it, before its window has been seen.
        EXPECT_GT(game.Amount(GameResourceId::UpgradeCurrency), cogs);
        // Stops at whichever comes first, so the check below fails if the step overtakes the
        // rewards window.
        game.RunUntil([&] { return game.IsInStep() || game.IsShown("GetRewardsView"); }, 3);
        EXPECT_FALSE(game.IsInStep());
        ArrowFollower(game).PlayUntil([&] { return game.HasPassed(2); }, 10);
    }
}

TEST(TutorialSteps, CanSetATimerAndWaitForTheWindowsThatTheyBringUp) {
    TutorialGame game;
    const std::string actions = R"(
        { "type": "ChangeTimerActionNode", "_targetObjectType": "GPoint", "_maxValue": 500, "_currentValue": 400 },
        { "type": "ForceShowDailyBonusNode" }, { "type": "ShowRateUsActionNode" },
        { "type": "EnableRemoteStorageActionNode" })";
    game.SetChapter(Join({OnCoins, Rich, Step(1, actions)}), R"("s1": ["on coins", "rich"])");
    game.Start();
    AddStorePageAndSupport(game);
    Entity& trap = *FindEntity<CGPoint, CGPointGlobalIndex>(game.Mission(), 0);
    // The action changes a timer that is there already, so the trap gets one before the coins
    // start the step.
    trap.Add<CTimer>();
    game.Give(GameResourceId::SoftCurrency, 50);
    // A length of 500 with 400 still to go leaves 100 behind it.
    EXPECT_EQ(trap.Get<CTimer>()->TimePast(), 100);

    for (const char* window : {"DailyBonusView", "RateUsView"}) {
        // The second window may open only after the first is closed, and the step stays under way
        // through both.
        game.Run(2);
        ASSERT_TRUE(game.IsShown(window) && game.IsInStep()) << window;
        game.Get<ScreenManager>().TopScreen()->GoBack();
    }
    game.Run(1);
    EXPECT_TRUE(game.HasPassed(1));
}

TEST(TutorialSteps, OneThatFailsIsPassedAndGivesTheScreenBack) {
    TutorialGame game;
    // Locks the screen, stops time and shows a tooltip before the missing dialog makes it fail.
    // All three have to be undone, or the player would be stuck.
    game.SetChapter(Join({Step(1, Lock), R"({ "type": "SetGameSpeedActionNode", "_speedMult": 0 })",
                        R"({ "type": "ShowTooltipActionNode", "_term": "Tutorial/Sea" })",
                        R"({ "type": "PlayDialogActionNode", "_dialogId": "unwritten" })", Step(2)}),
        R"("s2": ["s1"])");
    game.Start();
    game.Run(1);
    EXPECT_THAT(game.TakeErrors(), ElementsAre("[Tutorial] Error in step: [Step #1]", HasSubstr("unwritten")));
    // A failed step counts as passed, so step 2, which depends on it, can go on.
    EXPECT_THAT(game.Passed(), ElementsAre(1, 2));
    EXPECT_FALSE(game.Get<ScreenLocker>().IsLocked());
    EXPECT_THAT(game.Get<ScreenManager>().Stack(), SizeIs(1));
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST(TutorialSteps, AStoppedOneIsNotPassedAndNoneFollows) {
    TutorialGame game;
    // Step 1 has no links and begins with the game, so the stop comes while its lock and its delay
    // are in force.
    game.SetChapter(Join({OnCoins, Rich, Step(1, Lock), Second, Step(2)}), R"("s2": ["on coins", "rich"])");
    game.Start();
    game.RunUntil(game.Get<TutorialController>().StopAsync());
    // Would start step 2 if the tutorial were still listening.
    game.Give(GameResourceId::SoftCurrency, 50);
    game.Run(2);
    EXPECT_THAT(game.Passed(), IsEmpty());
    EXPECT_FALSE(game.IsInStep());
    EXPECT_FALSE(game.Get<ScreenLocker>().IsLocked());
}

TEST(TutorialSteps, ATutorialThatCannotBeLoadedIsSkipped) {
    // One config lacks the campaign, the other names a chapter that has no file.
    for (const char* config : {R"({ "Other": [] })", R"({ "Campaign": ["Missing chapter"] })"}) {
        TutorialGame game;
        game.AddContent("configs/TutorialStepsConfig.json", config);
        game.Start();
        // Each also holds for an empty list, so the first half makes sure that something was
        // reported.
        EXPECT_THAT(game.TakeErrors(), AllOf(Not(IsEmpty()), Each(HasSubstr("[Tutorial] Loading the steps"))));
        game.ExpectFreePlay();
        // A tutorial that never runs cannot reveal any buttons, so none may stay hidden.
        EXPECT_THAT(game.HiddenParts(), IsEmpty());
    }
}

TEST(TutorialSteps, SkippingPassesTheMainStepsInTheMiddleOfOneAndBeforeTheStart) {
    for (const bool isByUpdate : {false, true}) {
        TutorialGame game;
        game.Start();
        // Waits for the button of a dialog, so that the skipping comes in the middle of a step.
        game.RunUntil([&] { return game.IsShown("_pNextPostEnabled"); });
        if (isByUpdate) {
            // The action has to be in the content before the next start, which carries it out.
            game.Quit();
            game.AddContent("definitions/UpdateActionDefinition.json", R"({
                "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "items": [{
                "$type": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "id": "skip", "actions": [
                    { "$type": "Client.Core.UpdateActions.Definitions.SetTutorialCompletedUpdateActionDef" }] }] })");
            game.Start();
        } else {
            game.RunUntil(game.Get<TutorialController>().CompleteAllTutorialAsync());
        }
        game.ExpectFreePlay();
        EXPECT_THAT(game.HiddenParts(), IsEmpty());
        // Skipping covers the lessons up to 80 and leaves 110 to be played later.
        EXPECT_THAT(game.Passed(), AllOf(Contains(10), Contains(80), Not(Contains(110))));
        EXPECT_FALSE(game.IsShown("TutorialDialogView"));
    }
}

namespace {

// What the content check says of a tutorial with this chapter.
std::vector<std::string> FaultsOf(WorksGame& game, const std::string& nodes, const std::string& links) {
    // Each call replaces the same config and chapter, so one running game can serve every case.
    game.Content.Add("configs/TutorialStepsConfig.json", R"({ "Campaign": ["Sample"] })");
    game.Content.Add("tutorial/Sample.json", R"({ "nodes": [)" + nodes + R"(], "links": {)" + links + "} }");
    std::vector<std::string> faults;
    CheckTutorial(game.Get<IDbContext>(), faults);
    return faults;
}

} // namespace

TEST(TutorialChapters, TheContentCheckFindsWhatWouldLockTheScreenOrLoseAButton) {
    const std::string end =
        R"({ "type": "ChangeUIVisibilityActionNode", "_allUi": true }, { "type": "TutorialCompletedActionNode" })";
    // A chapter without faults: saving is on from the first step, and the end shows all buttons
    // and completes the tutorial. Most cases add one mistake to it.
    const std::string sound = Join({Step(1, Saving), end}), negation = R"({ "type": "NotCondition", "name": "not" })";
    // Nodes, links, and a part of the message expected for them.
    const std::tuple<std::string, std::string, std::string> cases[] = {
        {R"({ "type": "Dance", "name": "x" })", "", "nodes[0]: There is no kind of node 'Dance'"},
        {Step(1, R"({ "type": "DelayActionNode", "_delay": 2 })"), "", "There is no setting _delay"},
        {Step(1, R"({ "type": "ShowArrowActionNode", "_side": "Up" })"), "", "_side"},
        {Second, "", "An action must stand behind its step"},
        {Join({Rich, Rich}), "", "needs a name of its own"},
        {sound, R"("s1": ["poor"])", "There is no node 'poor'"},
        {Join({R"({ "type": "ScreenChangedNode", "name": "on screen" })", sound}), R"("s1": ["on screen"])",
            "step 1: Let rewards go first"},
        {Join({sound, Step(2)}), R"("s1": ["s2"])", "not an earlier step"},
        {Join({OnCoins, negation}), R"("not": ["on coins"])", "A trigger is not a condition"},
        {negation, R"("not": ["not"])", "circle"},
        {Join({sound, Step(3), Step(2)}), "", "step 2: The ids must rise"},
        {Join({Step(1), Step(2, Saving), end}), "", "step 1: Saving must be on"},
        {Join({sound, Lock}), "", "ends with the screen locked"},
        {Join({sound, Lock, R"({ "type": "ForceShowDailyBonusNode" })"}), "", "opens a window under the lock"},
        {Join({sound, R"({ "type": "SetGameSpeedActionNode", "_speedMult": 0 })", Second}), "", "stands still"},
        {Join({Step(1, Saving), R"({ "type": "PressButtonActionNode" })", end}), "", "pressed while it is hidden"},
        {Join({sound, R"({ "type": "PressObjectActionNode", "_entityId": "Mill" })"}), "",
            "no SlotParamsDefinition 'Mill'"},
        {Join({sound, R"({ "type": "ShowTooltipDialogActionNode", "_terms": ["Unsaid"] })"}), "", "Unsaid"},
        {Step(1, Saving), "", "Shop is hidden at the end"},
    };
    WorksGame game;
    game.Start();
    // Proves the base chapter clear of faults first, so that a message in the cases built on it
    // comes from what they add.
    EXPECT_THAT(FaultsOf(game, sound, ""), IsEmpty());
    // Other faults may be reported beside the expected one, since some of the short chapters break
    // several rules at once.
    for (const auto& [nodes, links, fault] : cases)
        EXPECT_THAT(FaultsOf(game, nodes, links), Contains(HasSubstr(fault)));
}
