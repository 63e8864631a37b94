/*
 * Checks what the player sees of quests: the panel on the island, the journal with its cards, the
 * banners for completed quests and the windows that hand over rewards. The fixture starts a game
 * with ten quests, of which three fill the journal's cards at first, and the tests tap widgets by
 * name and compare texts, visibility and positions. Tests with other quests or rewards build their
 * own game, setting the quests before the start. Two tours at the end walk through the shipped
 * quests and look for faults in the layout. Pauses between steps matter, because windows and
 * banners come and go over time.
 */
#include "buildings/model/manager_components.h"
#include "buildings/model/production_components.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_processor.h"
#include "engine/text/texts.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/game_tags.h"
#include "harness/checks/view_faults.h"
#include "harness/players/player.h"
#include "harness/shipped.h"
#include "harness/shortcuts/own_quests.h"
#include "harness/tour.h"
#include "quests/quest_game.h"
#include "quests/quests_controller.h"
#include "quests/screens/quest_panel_mediator.h"
#include "quests/screens/quest_reward_preview.h"
#include "quests/screens/quests_journal_screen.h"
#include "shop/rewards/game_resource_reward_view.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;

namespace {

// The default reward, worth 10 cogs. It is read from OwnQuest rather than written out, so the
// quests that name no reward pay the same as the pack below.
const nlohmann::ordered_json Cogs = OwnQuest().Reward,
                             Cards = {{"$type", "ManagersCardReward"}, {"id", "Wren"}, {"amount", 3}},
                             Pearls = {{"$type", "GameResourceReward"}, {"id", "HardCurrency"}, {"amount", 5}};

// The rewards differ on purpose. The first quest pays cards and cogs, the next two the default,
// and those from the fourth on pay pearls, so a card that takes over a new quest can be told from
// one that still shows the old reward.
class QuestScreens : public testing::Test {
protected:
    QuestScreens() {
        std::vector<OwnQuest> quests = {{"1-01", "UpgradeBuilding", {{"id", "Shredder_01"}, {"targetValue", 10}},
                                            {{"$type", "PackReward"}, {"rewards", {Cards, Cogs}}}},
            {"1-02", "OpenTraps", {{"targetValue", 3}}},
            {"1-03", "OpenVehicles", {{"id", "Boats"}, {"targetValue", 2}}}};
        for (const char* id : {"1-04", "1-05", "1-06", "1-07", "1-08", "1-09", "1-10"})
            quests.push_back({id, "OpenTraps", {{"targetValue", 4}}, Pearls});
        SetQuests(Game, quests);
        Game.Start();
    }

    QuestsController& Quests() { return Game.Get<QuestsController>(); }
    void Complete(const char* id) { Quests().CompleteTask(DbEntityId(id)); }
    // Needs a followed quest, as the result is dereferenced without a check.
    std::string Followed() { return Quests().GetFollowedTask()->Id().Id(); }
    // Gives the name of the object that guides point at for the quest. The panel switches it: the
    // progress bar while the quest runs, the finish button once it is completed.
    std::string Anchor() {
        return Game.Get<QuestPanelMediator>().GetObject(TutorialObject::Quest, {})->Object().Name();
    }

    void OpenJournal() {
        Game.TapSoon("MainView/../Quests/Button");
        Game.Run(1);
    }

    QuestGame Game;
};

TEST_F(QuestScreens, ThePanelFollowsAQuestAndCollectsIt) {
    const std::string title = Game.Text("QuestPanelView/../_txtTitle");
    EXPECT_THAT(title, HasSubstr("Shredder"));
    EXPECT_EQ(Game.Text("_imTotalProgress"), "0/10");
    EXPECT_EQ(Anchor(), "_goProgressPrent");
    Texts::SetLanguage("Russian");
    // The title has to change on the panel that is already open, without a restart.
    EXPECT_NE(Game.Text("QuestPanelView/../_txtTitle"), title);

    // Hidden first, then visible, so the panel is back for the taps that follow.
    for (const bool isVisible : {false, true}) {
        Game.Get<GameTagsModel>().Set(GameTags::Visibility::QuestPanel, isVisible);
        EXPECT_EQ(Game.IsShown("_fullPanel"), isVisible);
    }

    Complete("1-01");
    EXPECT_EQ(Anchor(), "_finishButton");
    EXPECT_FALSE(Game.IsShown("_goProgressPrent"));
    EXPECT_FALSE(Game.IsShown("_questName")) << "the followed quest gets no banner";

    const BigInt cogs = Game.Amount(GameResourceId::UpgradeCurrency);
    Game.TapSoon("_finishButton");
    // The same tap also pays the three cards of the pack, but the currency rises by the 10 cogs
    // alone.
    EXPECT_EQ(Game.Amount(GameResourceId::UpgradeCurrency), cogs + 10);
    EXPECT_EQ(Followed(), "1-02");
    EXPECT_EQ(Game.Text("_imTotalProgress"), "0/3");
}

TEST_F(QuestScreens, TheJournalFollowsAndCollectsOnlyWhatIsCompleted) {
    OpenJournal();
    Game.TapSoon("Cards/Second/../_checkBox");
    EXPECT_EQ(Followed(), "1-02");
    EXPECT_TRUE(Game.IsShown("Cards/Second/../_checkboxMark"));
    EXPECT_FALSE(Game.IsShown("Cards/First/../_checkboxMark"));
    // The second quest is followed but not completed, so its card offers nothing to collect.
    EXPECT_FALSE(Game.Find<UIButton>("Cards/Second/../_button")->Interactable());

    Complete("1-01");
    Complete("1-03");
    // Two quests are completed at this point, so a fall by exactly one shows that the tap
    // collected the third card's quest and left the first one waiting.
    const std::size_t open = Quests().AllTasks().size();
    Game.TapSoon("Cards/Third/../_button");
    EXPECT_FALSE(Game.Get<ScreenManager>().IsInStack<QuestsJournalScreen>());
    Game.Run(1);
    EXPECT_EQ(Quests().AllTasks().size(), open - 1);
    EXPECT_EQ(Followed(), "1-02") << "as the player has ticked it";

    Game.Run(3);
    EXPECT_FALSE(Game.IsShown("QuestsJournalView"));
}

TEST_F(QuestScreens, AQuestLeadsSomewhereOnceThePlayerCanPay) {
    Quests().SetFollowedTask(&Game.Quest("1-03"));
    // Poor first, then rich: the coins stay once given, and the rich round ends with the transport
    // window open, so the order can't be turned round.
    for (const bool isRich : {false, true}) {
        Game.Give(GameResourceId::SoftCurrency, isRich ? 1'000'000'000 : 0);
        OpenJournal();
        EXPECT_EQ(Game.Find<UIButton>("Cards/Third/../_buttonHelper")->Interactable(), isRich);
        Game.Picture(isRich ? "quests-journal-way" : "quests-journal-no-way");
        // The journal has to be closed before the panel behind it can be tapped.
        Game.Back();
        Game.Run(1);
        Game.TapSoon("_goProgressPrent");
        Game.Run(2);
        EXPECT_EQ(Game.IsShown("TransportUpgradeView"), isRich);
    }
}

TEST_F(QuestScreens, ANewQuestTakesTheFreeCardToTheEndWithItsOwnReward) {
    OpenJournal();
    const std::string third = Game.Text("Cards/Third/../_txtTask");
    EXPECT_TRUE(Game.IsShown("Cards/First/../_txtReward1")) << "cards";
    // Finished while the journal is open and without running the game afterwards, so the cards
    // must rearrange themselves within this call.
    Quests().FinishTaskAsync(DbEntityId("1-01"), {.NotifyEnabled = false}).Forget();

    EXPECT_EQ(Game.Text("Cards/Third/../_txtTask"), third);
    // "First" is the name of the card, not its place. Its quest is gone, so it takes the fourth
    // quest and moves behind the other two, to index 2, while "Third" keeps its text.
    EXPECT_EQ(ByName::One("Cards/First").Tm().SiblingIndex(), 2);
    // The first reward line is for cards, and the new quest pays pearls only, so the line has to
    // be cleared rather than left from the old quest.
    EXPECT_FALSE(Game.IsShown("Cards/First/../_txtReward1"));
    EXPECT_THAT(Game.Text("Cards/First/../_txtReward2"), HasSubstr("pearl"));
}

TEST_F(QuestScreens, CardsGoToWhomTheQuestNamesAndAreSeen) {
    Entity& wren = Game.Manager("Wren");
    // The manager is already hired, so the reward has to add cards to her rather than bring her
    // in.
    wren.Set<CManagerLevel>(5);
    Complete("1-01");
    OpenJournal();
    EXPECT_THAT(Game.Text("Cards/First/../_txtReward1"), EndsWith("3"));
    Game.Picture("quests-journal-cards");

    Game.TapSoon("Cards/First/../_button");
    Game.TapSoon("OpenChestView/../_btBegin");
    // Checked before the chest's animation is over: the cards are booked at the start and don't
    // depend on the player watching to the end.
    EXPECT_EQ(wren.GetValue<CCardCount>(), 3);
    Game.RunUntil([&] { return Game.IsShown("OpenChestView/../_btContinue"); });
    Game.Picture("quest-parcel");
}

TEST_F(QuestScreens, EachCompletedQuestPopsOnceOnABannerOfItsOwn) {
    Complete("1-02");
    Game.Run(1);
    Complete("1-03");
    // The first banner is now 1 + 2.4 = 3.4 old and still there; 0.2 later, at 3.6, it must be
    // gone. The second is 2.4 old and shows on a widget of its own, not on the first one's.
    Game.Run(2.4);
    EXPECT_TRUE(Game.IsShown("_widgets/First"));
    EXPECT_THAT(Game.Text("_widgets/Second/../_questName"), HasSubstr("boats"));
    Game.Run(0.2);
    EXPECT_FALSE(Game.IsShown("_widgets/First"));

    // Brings the second banner to 3.6 as well, so nothing is left on the screen. Following each
    // visible quest in turn must then not make an old completion pop up again.
    Game.Run(1);
    for (IQuestTask* quest : Quests().GetVisibleTasks()) Quests().SetFollowedTask(quest);
    EXPECT_FALSE(Game.IsShown("_questName"));
}

TEST_F(QuestScreens, ABannerLeavesTheWordsOfAWindowToBeRead) {
    Game.TapSoon("MainView/../Orders/Button");
    Game.Run(1);
    Complete("1-02");
    Game.Run(1);
    // Measures anew at each call, because the banner moves when a window opens. Y grows upwards,
    // so a banner lies below the window's body when its upper edge is no higher than the body's
    // lower edge.
    const auto heights = [](const char* name) {
        return UIExtensions::GetWorldRect(RectTransform::Of(ByName::One(name)));
    };
    const auto isBelow = [&](const char* banner) {
        return heights(banner).Max.y <= heights("OrdersView/_window/Body").Min.y;
    };
    EXPECT_TRUE(isBelow("_widgets/First/_card"));
    Game.Picture("quest-banner-in-window");
    Game.Back();
    // Longer than a banner stays, so the next completion starts on the first widget again.
    Game.Run(4);

    Complete("1-03");
    Game.Run(1);
    EXPECT_GT(heights("_widgets/First/_card").Min.y, heights("MainView/../Orders/Button").Max.y);
    // The window opens while the banner is already up, so it has to move from its place above the
    // button to below the window's body.
    Game.Tap("MainView/../Orders/Button");
    Game.Run(0.5);
    EXPECT_TRUE(isBelow("_widgets/First/_card")) << "a window that opens under it";
}

TEST_F(QuestScreens, ThereAreBannersEnoughForAHastyCollector) {
    for (const IQuestTask* quest : Quests().AllTasks()) Quests().CompleteTask(quest->Id());
    // Collects as fast as the buttons allow for about as long as one banner stays. Several are
    // then up together, and the fourth widget must be in use without any error being logged.
    for (const double end = Clock::Real() + 3.5; Clock::Real() < end; Game.Run(0.02))
        for (const char* button : {"_finishButton", "_btBegin", "_btContinue", "GetRewardsView/../Take"})
            if (Game.IsShown(button) && Game.CanTouch(button)) Game.Tap(button);
    EXPECT_TRUE(Game.IsShown("_widgets/Fourth"));
    EXPECT_THAT(Game.TakeErrors(), ElementsAre());
}

TEST_F(QuestScreens, WhoSailsIsPaidForManyWithoutFurtherBanners) {
    for (const IQuestTask* quest : Quests().AllTasks()) Quests().CompleteTask(quest->Id());
    // Lets the banners of the completions run out. The assertion after it matters, since a banner
    // left from before would be mistaken for one caused by the payment.
    Game.Run(5);
    ASSERT_FALSE(Game.IsShown("_widgets/First"));
    Game.Quests().PayBeforeSailing();
    EXPECT_FALSE(Game.IsShown("_widgets/First"));
}

// Raises the manager by one level instead of giving cards. The quest names another building than
// the Shredder, where she turns up once hired.
const OwnQuest ForDorrit = {"1-01", "OpenBuilding", {{"id", "Press_01"}},
    {{"$type", "ManagersLevelReward"}, {"id", "Dorrit"}, {"lvlCount", 1}}};

// Who has hired her by then sees her rise.
TEST(QuestRewards, AManagerComesInPerson) {
    struct Case {
        int Level;
        const char *Promise, *Title, *Name;
    };
    // At level 0 the reward hires her, so the journal promises her name; at level 1 it raises her,
    // and both the journal and the window speak of level 2.
    for (const Case& it : {Case{0, "Dorrit Vane", "A harbour legend", "joins"}, {1, "Level 2", "Level 2", "rises"}}) {
        SCOPED_TRACE(it.Name);
        QuestGame game;
        SetQuests(game, {ForDorrit});
        game.Start();
        game.Open("Shredder_01");
        Entity& dorrit = game.Manager("Dorrit");
        dorrit.Set<CManagerLevel>(it.Level);
        // Cards in hand before the reward, to show that the level is a gift: she still has all 5
        // afterwards.
        dorrit.Set<CCardCount>(5);
        game.Quests().CompleteTask(DbEntityId("1-01"));

        game.TapSoon("MainView/../Quests/Button");
        game.Run(1);
        EXPECT_TRUE(game.IsShown("Cards/First/../_chestImg")) << "her picture";
        EXPECT_THAT(game.Text("Cards/First/../_txtReward1"), HasSubstr(it.Promise));
        game.Picture(std::string("quests-journal-") + it.Name);

        game.TapSoon("Cards/First/../_button");
        // Waits until the button can be touched, not just until it is shown, because the window is
        // still opening at first.
        game.RunUntil([&] { return game.CanTouch("GetRewardsView/../Take"); });
        EXPECT_EQ(game.Text("GetRewardsView/../Title"), it.Title);
        game.Picture(std::string("quest-manager-") + it.Name);
        game.Tap("GetRewardsView/../Take");
        game.Run(1);
        EXPECT_EQ(dorrit.GetValue<CManagerLevel>(), it.Level + 1);
        EXPECT_EQ(dorrit.GetValue<CCardCount>(), 5);
        game.LookAt("Shredder_01");
        EXPECT_TRUE(game.IsShown("Shredder_01/../Manager - Dorrit"));
    }
}

TEST(QuestRewards, AManagerSailsAlongWhenTheQuestWasNotCollected) {
    QuestGame game;
    SetQuests(game, {ForDorrit});
    game.Start();
    game.Quests().CompleteTask(DbEntityId("1-01"));
    game.Give(GameResourceId::ActivityCurrency, 10'000);
    Player(game).Sail();
    // Looked up again after the voyage, not kept from before, since sailing changes the mission.
    // The reward of the uncollected quest has come along, and no window is left open for it.
    EXPECT_EQ(game.Manager("Dorrit").GetValue<CManagerLevel>(), 1);
    game.Run(2);
    EXPECT_FALSE(game.IsShown("GetRewardsView"));
}

TEST(QuestRewards, AChestAlsoHoldsAMinuteOrTwoOfIncome) {
    QuestGame game;
    SetQuests(
        game, {{"1-01", "OpenBuilding", {{"id", "Press_01"}}, {{"$type", "ChestReward"}, {"chestId", "chest_large"}}}});
    game.Start();
    // With 1000 a second, a minute is 60'000 and two are 120'000, which are the bounds below. The
    // income is set before the quest is finished because the chest works out its coins then.
    game.Mission().Set<CSummaryIncomePerSecIgnoreBonus>(1000);
    game.Quests().FinishTaskAsync(DbEntityId("1-01")).Forget();
    // This is the whole balance, not a difference, so the bounds and the label at the end rely on
    // the game starting without coins.
    const BigInt coins = game.Coins();
    EXPECT_GE(coins, 60'000);
    EXPECT_LE(coins, 120'000);

    game.TapSoon("OpenChestView/../_btBegin");
    game.RunUntil([&] { return game.IsShown("OpenChestView/../_btContinue"); });
    game.Picture("quest-chest");
    const auto amounts = ByName::One("OpenChestView").FindBelow<GameResourceRewardView>(Hidden::Skip);
    // The coins are the last amount in the window and must match, in the game's own notation, what
    // was really paid.
    EXPECT_EQ(amounts.back()->Object().FindBelow<Label>(Hidden::Skip).at(0)->Text(),
        game.Get<FinanceProcessor>().GetLabel(GameResourceReward::Soft(coins.ToDouble()), LabelOptions::NonRich));
}

TEST(QuestRewardPreview, AChestShowsItselfOrTheLeastOfTwoCurrencies) {
    RealGame game;
    game.Start();
    const auto& finance = game.Get<FinanceProcessor>();
    const QuestRewardPreview cards = PreviewQuestReward(
        std::make_shared<ChestReward>(DbEntityId("chest_small")), game.Get<IDbContext>(), finance, game.Mission());
    EXPECT_EQ(cards.Icon, "Chest-Small");
    EXPECT_THAT(cards.Lines, ElementsAre("", ""));

    ChestDefinition chest;
    // The rule comes by value with its concrete type, so the shared copy keeps that type. Equal
    // lower and upper values make the least amount known exactly.
    const auto add = [&]<class Rule>(Rule rule, double least) {
        rule.Mode = RandomGeneratorMode::MinMax;
        rule.Value1 = rule.Value2 = least;
        chest.Conditionals.push_back(std::make_shared<Rule>(rule));
    };
    add(SoftCurrencyChestConditional(), 0);
    add(HardCurrencyChestConditional(), 10);
    add(IncomeTimeChestConditional(), 60);
    add(UpgradeCurrencyChestConditional(), 5);
    // With an income of 7 a second, 60 seconds are worth 420 coins. The soft currency's own 0 gets
    // no line, and the cogs, added last, find no room, as there are two lines; the plus marks an
    // amount as the least to expect.
    EXPECT_THAT(
        PreviewQuestChest(chest, finance, 7).Lines, ElementsAre(finance.GetLabel(GameResourceReward::Hard(10)) + "+",
                                                        finance.GetLabel(GameResourceReward::Soft(420)) + "+"));
}

TEST_P(Tour, Quests) {
    Game.Start();
    Look("quest-panel", "QuestPanelView");
    auto& quests = Game.Get<QuestsController>();
    // Completing a quest leaves it in the list, so index 1 still means the second one after the
    // first is done.
    for (const int shown : {0, 1}) quests.CompleteTask(quests.AllTasks()[shown]->Id());
    Look("quest-banner", "QuestPopupView");
    EXPECT_THAT(ViewFaults(ByName::One("QuestPanelView")), ElementsAre());
    // Gives the banners time to leave before the journal is opened and looked at.
    Game.Run(3);

    Game.TapSoon("MainView/../Quests/Button");
    Look("quests-journal", "QuestsJournalView");
    quests.FinishAllTasks();
    Look("quests-journal-done", "QuestsJournalView");
    Game.Back();
    Game.Run(1);
    Game.TapSoon("_btNextLevel");
    Look("quest-panel-done", "QuestPanelView");
}

TEST_P(Tour, EveryQuestHasRoom) {
    Game.Start();
    for (const int number : Shipped::Islands) {
        const std::string island = std::to_string(number);
        // The game already starts on island 1, so only the others need a change of mission, which
        // has to end before the quests are asked for.
        if (island != "1") Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        Game.Run(1);
        auto& quests = Game.Get<QuestsController>();
        Game.TapSoon("MainView/../Quests/Button");
        Game.Run(1);
        for (IQuestTask* quest : quests.AllTasks()) {
            // What those before it have paid may have completed it, and then its title gives way to a button.
            Game.Get<QuestsModel>().SetTaskStatus(quest->Id(), QuestTaskStatus::Process);
            quests.SetFollowedTask(quest);
            // Lets the layout settle with the new title before the texts are measured.
            Game.Run(0.1);
            // No Look: behind the journal it would also judge the signs of the island, which may end at its edge.
            if (quests.AllTasks().size() == 6) Game.Picture("tour-quests-journal-" + island + "-" + GetParam().Name());
            const std::string place = "with the quest " + quest->Id().Id() + " on top";
            EXPECT_THAT(ViewFaults(ByName::One("QuestsJournalView")), ElementsAre()) << place;
            EXPECT_THAT(ViewFaults(ByName::One("QuestPanelView/../_txtTitle")), ElementsAre()) << place;
            // Finishing the quest frees its card, so the next ones move up and each quest gets its
            // turn. It also shortens the list, which is why the picture above is taken once, when
            // six remain.
            quests.FinishTaskAsync(quest->Id(), {.NotifyEnabled = false}).Forget();
        }
        Game.Back();
        Game.Run(1);
    }
}

} // namespace
