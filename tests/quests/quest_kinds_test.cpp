/*
 * Plays quests of the different kinds through a whole game, driven by a table whose rows hold a
 * quest, the texts and places expected of it, and two functions that bring it one step short of
 * its target and then over it. The fixture gives the row's quest to a fresh game before starting
 * it, then runs the first function, so both parameterised tests begin at the same point. One
 * finishes, reloads and collects the quest; the other follows its guide. The remaining tests check
 * the table against the registered record types, or build their own games for counting and guiding
 * cases.
 */
#include "bonuses/video/delivery_controller.h"
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "economy/ads/components.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_processor.h"
#include "framework/helpers/ui_extensions.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/floor.h"
#include "game/world/settings/global_consts_definition.h"
#include "guides/guide_runner.h"
#include "guides/pointing/guide_anchors.h"
#include "harness/checks/guide_faults.h"
#include "harness/players/buyer.h"
#include "harness/shortcuts/no_window.h"
#include "harness/shortcuts/own_quests.h"
#include "orders/logic/order_queries.h"
#include "quests/floor.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quest_game.h"
#include "quests/screens/quest_title.h"
#include "ui/screens/screen_manager.h"

#include <variant>

using namespace Client;
using enum BuildingUpgradeType;
using enum QuestTaskStatus;
using enum TutorialObject;

namespace {

const GameResourceId &Coins = GameResourceId::SoftCurrency, &Cogs = GameResourceId::UpgradeCurrency;

// Managers count from level 0, while a building stands at 1 once it is open. One level for Joss
// therefore gives "1/2", whereas eight income upgrades of the opened Shredder give "9/10".
void PromoteManager(QuestGame& game, const std::string& manager, int levels) {
    ManagersController::UpgradeManager(game.Manager(manager), false, levels);
}

// Runs the game until the payment has ended, so the caller can read a quest's label straight
// afterwards. The WatchAds row uses this as its last step, and the ActivateBonuses row as the
// thing that must not count.
void PayWithVideo(QuestGame& game) {
    game.Mission().SetFlag<CNoAdsPurchased>(true);
    game.RunUntil(game.Get<FinanceProcessor>().ProcessAsync(PricePtr(std::make_shared<RewardedVideoPrice>())));
}

// The hard currency is handed over before the purchase, so an item priced in it can be paid for up
// to 100. The OpenFreeChest row buys "102" and "301" and stays at "0/1"; "101" is the purchase
// that counts.
void BuyShopItem(QuestGame& game, const std::string& id) {
    game.Mission().SetFlag<CNoAdsPurchased>(true);
    game.Give(GameResourceId::HardCurrency, 100);
    game.RunUntil(game.Get<BankItemController>().BuyItemAsync(game.Configs().Get<BankItemDefinition>(DbEntityId(id))));
}

// The rung is a zero-based position among the production bonus definitions and is not checked, so
// it must be smaller than their number. The reward is started and not awaited; callers check the
// label right after, so they rely on the bonus counting within this call.
void ClimbLadder(QuestGame& game, int rung) {
    const RewardPtr reward = (*std::next(game.Configs().All<ProductionBonusDefinition>().begin(), rung))->Reward;
    game.Get<FinanceProcessor>().ProcessAsync(reward, false, {.NotifyEnabled = false}).Forget();
}

// From the goods in the warehouse to the frame in which the order pays.
void ServeWholeOrder(QuestGame& game, TradeOrderType type) {
    Entity& store = game.Storage("Warehouse@0");
    // The warehouse gets exactly the smallest amount for which orders are made, so there are goods
    // to ask for without upgrading or producing first.
    const int enough = game.Configs().Unique<GlobalConstsDefinition>()->MinResourcesForOrder;
    store.Set<CStoredResources>(
        Units(enough, game.Configs().Get<ProductionResourceDefinition>(DbEntityId("Shredded"))));
    game.Mission().SetFlag<CSkipOrderTimeout>(true);
    bool hasPaid = false;
    // The flag is set by the arrival of the reward request, not by its handling. The function thus
    // returns while the request may still be waiting, which the test about quitting at the chest
    // depends on.
    const Subscription watch = game.Mission().AllOf<CRequestOrderProcessReward>().OnEntityAdded.Subscribe(
        [&](Entity&, AnyComponent) { hasPaid = true; });
    Buyer buyer;
    game.RunUntil([&] {
        // Checks before serving, because the reward request can arrive between two calls of this
        // condition. Without the check the buyer would go on to another order and the quest could
        // count two.
        if (!hasPaid) buyer.ServeOrder(type, TradeOrderSize::Small);
        return hasPaid;
    });
    game.Mission().SetFlag<CSkipOrderTimeout>(false);
}

// Each action runs to its end before the next one starts, since a later step may need the window
// that an earlier one opened. The list is asked for once, at the beginning; if it is empty,
// nothing happens.
void FollowGuide(QuestGame& game, const IQuestTask& quest) {
    for (const GuideAction& action : quest.HandleQuestViewClick())
        game.RunUntil(game.Get<GuideRunner>().RunAsync(action));
}

void ExpectArrowAt(QuestGame& game, TutorialObject button) {
    const glm::vec2 tip(ByName::One("TutorialArrowView/_arrowRoot").Tm().Position());
    const auto& target = Engine::RectTransform::Of(game.Get<GuideAnchors>().FindObject(button)->Object());
    const auto area = UIExtensions::GetWorldRect(target);
    // Clamping leaves a point unchanged exactly when it lies in the rectangle, edges included.
    // With an area from 10 to 50, a tip at 30 stays 30 and passes, while one at 60 becomes 50 and
    // fails. A failure prints both points and the name of the anchor.
    EXPECT_EQ(glm::clamp(tip, area.Min, area.Max), tip) << Enums::Name(button);
}

// The fourth quest shows once one of the three before it has been collected.
void SetFourth(QuestGame& game, const OwnQuest& quest) {
    // The target is far beyond what these tests do, so the three quests in front don't complete by
    // themselves and the fourth stays inactive until the test collects one of them.
    const nlohmann::ordered_json many = {{"targetValue", 1000}};
    SetQuests(game, {{"1-01", "OpenTraps", many}, {"1-02", "OpenTraps", many}, {"1-03", "OpenTraps", many}, quest});
}

constexpr QuestHint AtShop{ShopButton, TutorialArrowSide::Top};

// One row of the table. The functions are plain pointers, so the lambdas in the rows can't capture
// and must reach everything through the game they are given. The label is the one expected after
// the first function and before the second: for UpgradeAllBuildings, two open buildings with 3 and
// 4 upgrades make (1 + 3) + (1 + 4) = 9 of 10, and opening a third building adds the last level.
struct KindCase {
    OwnQuest Quest;
    std::string Title;
    // For the earning kinds this mixes gains and losses: 900'000 - 800'000 + 90'000 coins must
    // read as 990'000 earned, since only gains count. SpentUpgrade is the reverse, where losses of
    // 100 and 99 make 199.
    void (*AllButTheLast)(QuestGame& game); // and some things that must not count
    std::string Label;
    std::string Window;                                              // where its guide ends then
    // The empty alternative means that neither kind of arrow may be visible. An anchor calls for
    // the flat arrow of the interface, a string for the 3D arrow above the building slot with that
    // id.
    std::variant<std::monostate, TutorialObject, const char*> Arrow; // none, at an anchor, or over a slot
    std::optional<QuestHint> Hint;                                   // for an idle player
    void (*TheLast)(QuestGame& game);
};

// Googletest finds this by its name and signature, and the instantiation below uses its output as
// the test name. A kind must therefore be unique in the table and made of letters, digits or
// underscores.
void PrintTo(const KindCase& kind, std::ostream* out) { *out << kind.Quest.Kind; }

// clang-format off
const KindCase KindCases[] = {
    {{"1-01", "UpgradeBuilding", {{"id", "Shredder_01"}, {"targetValue", 10}}}, "Upgrade the Shredder",
        [](QuestGame& g) { g.Open("Shredder_01"), g.Upgrade(Income, "Shredder_01", 8), g.Upgrade(Time, "Shredder_01"); },
        "9/10", "BuildingUpgradeScreen", BuildingUpgradeIncomeButton, AtPanel,
        [](QuestGame& g) { g.Upgrade(Income, "Shredder_01"); }},
    {{"1-01", "UpgradeBuildingTime", {{"id", "Melting_01"}, {"targetValue", 10}}}, "Speed up the Melting house",
        [](QuestGame& g) { g.Open("Shredder_01"), g.Open("Melting_01"), PromoteManager(g, "Ilka", 1), g.Upgrade(Time, "Melting_01", 8), g.Upgrade(Income, "Melting_01", 11); },
        "9/10", "BuildingUpgradeScreen", BuildingUpgradeTimeButton, NoHint,
        [](QuestGame& g) { g.Upgrade(Time, "Melting_01"); }},
    {{"1-01", "UpgradeAllBuildings", {{"targetValue", 10}}}, "Upgrade building income",
        [](QuestGame& g) { g.Open("Shredder_01"), g.Open("Press_01"), g.Upgrade(Income, "Shredder_01", 3), g.Upgrade(Income, "Press_01", 4), PromoteManager(g, "Bram", 3); },
        "9/10", "BuildingUpgradeScreen", BuildingUpgradeIncomeButton, AtPanel,
        [](QuestGame& g) { g.Open("Melting_01"); }},
    {{"1-01", "UpgradeVehicle", {{"id", "Carts"}, {"targetValue", 10}}}, "Upgrade the carts",
        [](QuestGame& g) { g.Upgrade(TransporterUpgrade, "Carts", 8), g.Upgrade(TransporterUpgrade, "Boats", 5); },
        "9/10", "TransportUpgradeScreen", UpgradeTransporterButton, AtPanel,
        [](QuestGame& g) { g.Upgrade(TransporterUpgrade, "Carts"); }},
    {{"1-01", "UpgradeWarehouseCapacity", {{"targetValue", 6}}}, "Add room to the warehouse",
        [](QuestGame& g) { g.Upgrade(WarehouseCapacity, "Warehouse", 4); },
        "5/6", "WarehouseUpgradeScreen", UpgradeWarehouseButton, NoHint,
        [](QuestGame& g) { g.Upgrade(WarehouseCapacity, "Warehouse"); }},
    {{"2-01", "UpgradeTraps", {{"targetValue", 10}}}, "Upgrade the traps",
        [](QuestGame& g) { g.Open("Sector_02"), g.SetAllTraps("Sector_01"), g.SetAllTraps("Sector_02"), g.Upgrade(Income, "Sector_01", 3), g.Upgrade(Income, "Sector_02", 4); },
        "9/10", "OceanSectorScreen", UpgradeTrapButton, AtPanel,
        [](QuestGame& g) { g.Upgrade(Income, "Sector_02"); }},
    {{"2-01", "UpgradeManager", {{"managerId", "Joss"}, {"targetValue", 2}}}, "Train Joss",
        [](QuestGame& g) { g.Open("Moulding_01"), PromoteManager(g, "Joss", 1), PromoteManager(g, "Bram", 3); },
        "1/2", "ManagersListScreen", {}, NoHint,
        [](QuestGame& g) { PromoteManager(g, "Joss", 1); }},
    {{"1-01", "UpgradeAllManagers", {{"targetValue", 4}}}, "Hire and train managers",
        [](QuestGame& g) { PromoteManager(g, "Wren", 2), PromoteManager(g, "Bram", 1); },
        "3/4", "ManagersListScreen", {}, AtPanel,
        [](QuestGame& g) { PromoteManager(g, "Ilka", 1); }},
    {{"1-01", "OpenBuilding", {{"id", "Press_01"}}}, "Build the Baling press",
        [](QuestGame& g) { g.Open("Shredder_01"); },
        "0/1", "MainScreen", "Press_01", AtPanel,
        [](QuestGame& g) { g.Open("Press_01"); }},
    {{"2-01", "OpenSectors", {{"targetValue", 2}}}, "Open more drift fields",
        [](QuestGame& g) { g.Buy(ChildType::GPoint, "Sector_01", 5); },
        "1/2", "MainScreen", BuySectorPopup, NoHint,
        [](QuestGame& g) { g.Open("Sector_02"); }},
    {{"1-01", "OpenTraps", {{"targetValue", 3}}}, "Set more traps",
        [](QuestGame& g) { g.Buy(ChildType::GPoint, "Sector_01", 2); },
        "2/3", "OceanSectorScreen", BuyTrapButton, AtPanel,
        [](QuestGame& g) { g.Buy(ChildType::GPoint, "Sector_01"); }},
    {{"1-01", "OpenVehicles", {{"id", "Carts"}, {"targetValue", 2}}}, "Buy more carts",
        [](QuestGame& g) { g.Buy(ChildType::Transporter, "Boats"); },
        "1/2", "TransportUpgradeScreen", BuyTransporterButton, NoHint,
        [](QuestGame& g) { g.Buy(ChildType::Transporter, "Carts"); }},
    {{"1-01", "EarnedPerBuildings", {{"id", "Press"}, {"targetValue", 20}, {"isRelative", true}}}, "Baling press: make goods",
        [](QuestGame& g) { g.Open("Press_01"), g.Slot("Press_01").Set<CEarnedProduction>(19), g.Slot("Shredder_01").Set<CEarnedProduction>(500); },
        "19/20", "MainScreen", "Press_01", AtPanel,
        [](QuestGame& g) { g.Slot("Press_01").Change<CEarnedProduction>(1); }},
    {{"1-01", "CompleteOrders", {{"targetValue", 1}}}, "Complete regular orders",
        [](QuestGame& g) { ServeWholeOrder(g, TradeOrderType::Special); },
        "0/1", "OrdersScreen", {}, NoHint, // while no order waits
        [](QuestGame& g) { ServeWholeOrder(g, TradeOrderType::Manual); }},
    {{"1-01", "EarnedSoft", {{"targetValue", 1'000'000}, {"isRelative", true}}}, "Earn <sprite name=soft>1.00 b",
        [](QuestGame& g) { g.Give(Coins, 900'000), g.Give(Coins, -800'000), g.Give(Coins, 90'000); },
        "990 a/1.00 b", "MainScreen", {}, NoHint,
        [](QuestGame& g) { g.Give(Coins, 10'000); }},
    {{"1-01", "EarnedUpgrade", {{"targetValue", 200}, {"isRelative", true}}}, "Collect <sprite name=cog>200",
        [](QuestGame& g) { g.Give(Cogs, 10), g.Give(Cogs, -8), g.Give(Cogs, 189); },
        "199/200", "MainScreen", {}, NoHint,
        [](QuestGame& g) { g.Give(Cogs, 1); }},
    {{"1-01", "SpentUpgrade", {{"targetValue", 200}}}, "Spend <sprite name=cog>200",
        [](QuestGame& g) { g.Give(Cogs, 100), g.Give(Cogs, -100), g.Give(Cogs, 900), g.Give(Cogs, -99); },
        "199/200", "MainScreen", {}, NoHint,
        [](QuestGame& g) { g.Give(Cogs, -1); }},
    {{"1-01", "OpenFreeChest", {{"targetValue", 1}}}, "Open the shop's chest",
        [](QuestGame& g) { BuyShopItem(g, "102"), BuyShopItem(g, "301"); },
        "0/1", "BankScreen", {}, AtShop,
        [](QuestGame& g) { BuyShopItem(g, "101"); }},
    {{"1-01", "WatchAds", {{"targetValue", 1}, {"isRelative", true}}}, "Watch a video",
        [](QuestGame& g) { ClimbLadder(g, 0); },
        "0/1", "MainScreen", {}, NoHint, PayWithVideo},
    {{"1-01", "ActivateBonuses", {{"targetValue", 1}, {"isRelative", true}}}, "Take a bonus", PayWithVideo,
        "0/1", "MainScreen", {}, NoHint,
        [](QuestGame& g) { ClimbLadder(g, 0); }}};
// clang-format on

class QuestKind : public testing::TestWithParam<KindCase> {
protected:
    QuestKind() {
        // A copy, because the parameter is const and shared by the tests of this row, while the
        // reward is changed below.
        OwnQuest quest = GetParam().Quest;
        // Wraps the quest's own reward in a pack together with three manager cards, so that
        // collecting has to pay out several things at once. The right side is built from the old
        // reward before the assignment replaces it.
        quest.Reward = {{"$type", "PackReward"}, {"rewards", {Cards, quest.Reward}}};
        SetQuests(_game, {quest});
        // The first character of the id is the number of the island: "2-01" starts the game on
        // island 2. This works for single digits only.
        StartForBuyer(_game, _id[0] - '0');
        GetParam().AllButTheLast(_game);
        // Lets some frames pass, so that whatever the first function set off is processed before a
        // test reads the label.
        _game.Run(0.1);
    }

    // All that the quest pays with, and its score.
    BigInt Wealth() {
        BigInt sum = _game.Amount(Cogs) + _game.Amount(GameResourceId::Scores);
        for (const Entity& manager : _game.Mission().AllOf<CManager>()) sum += manager.GetValue<CCardCount>();
        return sum;
    }
    // Unlike Restart, this loses what has not been saved: a quest collected just before it is back
    // as completed, and its pay is gone.
    void DieAndStart() {
        _game.Die();
        _game.Start();
    }

    const nlohmann::ordered_json Cards = {{"$type", "ManagersCardReward"}, {"id", "Wren"}, {"amount", 3}};
    // The three cards come from the field above, the ten cogs from the default reward of OwnQuest.
    // A row with a reward of its own would need another sum, so the rows leave it at the default.
    static constexpr int Pay = 3 + 10 + 1; // cards, cogs and score
    QuestGame _game;
    // Members are initialised in the order of their declaration and all of them before the
    // constructor's body, which is why the body can already use this id.
    const std::string _id = GetParam().Quest.Id;
};

} // namespace

TEST_P(QuestKind, CountsCompletesAndPaysOnceWheneverTheGameEnds) {
    const KindCase& kind = GetParam();
    EXPECT_EQ(_game.Label(_id), kind.Label);
    // An orderly restart must leave the count as it is. Progress that was taken again from loaded
    // entities would show here as a higher label, lost progress as a lower one.
    _game.Restart();
    EXPECT_EQ(_game.Label(_id), kind.Label);
    EXPECT_EQ(_game.Status(_id), Process);

    // The game dies after a save in the very moment of the completion.
    int completions = 0;
    Subscription watch = _game.Model().QuestCompleted.Subscribe([&](const DbEntityId&) {
        ++completions;
        // Saving inside the event catches the state at its most delicate, when listeners called
        // later may not have run yet. The quest must still come back as completed from such a
        // save.
        _game.Get<PlayerProfileService>().Save(true);
    });
    kind.TheLast(_game);
    // Ends the subscription, so that nothing after this point counts as a completion or saves the
    // game. The check that collecting is lost without a save depends on that.
    watch = {};
    EXPECT_EQ(completions, 1);
    DieAndStart();
    ASSERT_EQ(_game.Status(_id), Completed);
    EXPECT_FLOAT_EQ(_game.Quest(_id).GetLabel().Progress, 1);

    // Collected and not saved, it is there again; saved, it is gone. Its reward goes with it either way.
    const BigInt before = Wealth();
    _game.Collect(_id);
    EXPECT_EQ(Wealth(), before + Pay);
    DieAndStart();
    ASSERT_EQ(_game.Status(_id), Completed);
    EXPECT_EQ(Wealth(), before);
    _game.Collect(_id);
    // Once collected, the quest is no longer among the open ones, so a second attempt finds no
    // such id and can't pay again.
    EXPECT_THROW(_game.Collect(_id), KeyNotFoundError);
    // Long enough for the game to save by itself. Without this time the next death would bring the
    // quest back, as it did above.
    _game.Run(8);
    DieAndStart();
    EXPECT_EQ(_game.Status(_id), Finished);
    EXPECT_EQ(Wealth(), before + Pay);
}

TEST_P(QuestKind, SaysWhatToDoAndLeadsThere) {
    const KindCase& kind = GetParam();
    const IQuestTask& quest = _game.Quest(_id);
    EXPECT_EQ(QuestTitle(quest, _game.Get<LocationAdaptiveItemsService>()), kind.Title);
    // Asked before the guide runs, while the player is still idle on the island. The guide opens
    // windows and would change the situation the hint is meant for.
    EXPECT_EQ(HintFor(&quest), kind.Hint);

    FollowGuide(_game, quest);
    _game.Run(0.5);
    _game.Picture("quest-guide-" + kind.Quest.Kind);
    EXPECT_THAT(GuideFaults(), testing::IsEmpty());
    const UIScreen& top = *_game.Get<ScreenManager>().TopScreen();
    // The screen is taken by reference to its base class, so typeid gives the actual type of the
    // window on top.
    EXPECT_EQ(TypeName(typeid(top)), kind.Window);

    // get_if gives null for an alternative that isn't held. At most one of the two pointers is
    // set, and with the empty alternative both are null, so the checks below then expect no arrow
    // at all.
    const auto* anchor = std::get_if<TutorialObject>(&kind.Arrow);
    const auto* slot = std::get_if<const char*>(&kind.Arrow);
    ASSERT_EQ(_game.IsShown("TutorialArrowView/_arrowRoot"), anchor != nullptr);
    ASSERT_EQ(_game.IsShown("TutorialArrow3D"), slot != nullptr);
    if (slot) {
        const auto way = ByName::One("TutorialArrow3D").Tm().Position() -
                         _game.Get<GuideAnchors>().FindObjectWithId(DbEntityId(*slot))->Position();
        // Height is left out, because the arrow hovers above the building. Only the distance on
        // the ground has to be small: offsets of 1 and 1 give about 1.41 and pass, 2 and 1 give
        // about 2.24 and fail.
        EXPECT_LT(std::hypot(way.x, way.z), 2);
    } else if (anchor && *anchor != BuySectorPopup) { // which is on the island
        ExpectArrowAt(_game, *anchor);
    }
}

INSTANTIATE_TEST_SUITE_P(All, QuestKind, testing::ValuesIn(KindCases), testing::PrintToStringParamName());

// Keeps the table complete: a record type derived from the quest definition fails here until a row
// names it. The names are matched by suffix, so the kind "WatchAds" stands for the record
// "WatchAdsTaskDefinition".
TEST(QuestKinds, EachHasACase) {
    TypeRegistry types;
    DescribeQuestRecords(types);
    DescribeQuests(types);
    for (const Type* record : types.EnumerateBelow(types.Get<IQuestTaskDefinition>())) {
        const auto isOfThatKind = [&](const KindCase& it) {
            return it.Quest.Kind + "TaskDefinition" == record->Name();
        };
        EXPECT_TRUE(std::ranges::any_of(KindCases, isOfThatKind))
            << "Add a row to KindCases for the " << record->Name();
    }
}

// The target is 2 so that a second count would be visible. If the order counted again when the
// waiting reward is loaded, the label would read "2/2" after the restart.
TEST(QuestKinds, AnOrderCountsOnceForAPlayerWhoQuitsAtItsChest) {
    QuestGame game;
    SetQuests(game, {{"1-01", "CompleteOrders", {{"targetValue", 2}}}});
    game.Start();
    ServeWholeOrder(game, TradeOrderType::Manual);
    game.Run(2);
    ASSERT_FALSE(game.Mission().AllOf<CRequestOrderProcessReward>().IsEmpty()); // its chest is open
    game.Restart();
    game.Run(2);
    EXPECT_EQ(game.Label("1-01"), "1/2");
}

TEST(QuestKinds, EveryBonusCountsOnceAndNotAgainWhenItIsLoaded) {
    QuestGame game;
    SetQuests(game, {{"1-01", "ActivateBonuses", {{"targetValue", 9}}}});
    StartForBuyer(game, 1);
    ClimbLadder(game, 0);
    EXPECT_EQ(game.Label("1-01"), "1/9");
    ClimbLadder(game, 1);
    EXPECT_EQ(game.Label("1-01"), "2/9");
    // Raises the delivery event directly instead of playing a video. Bonuses thus reach the quest
    // by two routes, the ladder and the delivery, and each adds one.
    game.Get<VideoBonusRewardDeliveryController>().RewardReceived.Raise(BonusType::GetSoft);
    EXPECT_EQ(game.Label("1-01"), "3/9");
    game.Restart();
    game.Run(1);
    EXPECT_EQ(game.Label("1-01"), "3/9");
}

TEST(QuestKinds, RelativeOnesCountFromTheMomentTheyShow) {
    QuestGame game;
    SetFourth(game, {"1-04", "WatchAds", {{"targetValue", 1}, {"isRelative", true}}});
    StartForBuyer(game, 1);
    // Three videos are watched while the quest is still hidden. They must not carry over, so it
    // begins at "0/1" when it shows.
    for (int i = 0; i < 3; ++i) PayWithVideo(game);
    EXPECT_EQ(game.Status("1-04"), Inactive);
    game.Collect("1-01");
    EXPECT_EQ(game.Label("1-04"), "0/1");
    PayWithVideo(game);
    EXPECT_EQ(game.Label("1-04"), "1/1");
}

TEST(QuestKinds, MakingMoreCountsOnFromAllThatHasBeenMade) {
    QuestGame game;
    SetFourth(game, {"1-04", "EarnedPerBuildings", {{"id", "Press"}, {"targetValue", 50}, {"isRelative", true}}});
    StartForBuyer(game, 1);
    game.Open("Press_01");
    game.Slot("Press_01").Set<CEarnedProduction>(100);
    game.Collect("1-01");
    // The target is moved up by what had been made before: 100 + 50 = 150, and the label shows the
    // full amount, not the 20 or 50 since then.
    EXPECT_EQ(game.Label("1-04"), "100/150");
    game.Slot("Press_01").Change<CEarnedProduction>(20);
    game.Restart();
    // The starting point has to survive the restart. Taken anew from the 120 made by now, it would
    // turn the target into 170.
    EXPECT_EQ(game.Label("1-04"), "120/150");
    game.Slot("Press_01").Set<CEarnedProduction>(155);
    // The label stops at the target, although 155 is more than that.
    EXPECT_EQ(game.Label("1-04"), "150/150");
}

TEST(QuestKinds, GuidesPassOverWhatCannotBeBought) {
    QuestGame game;
    SetQuests(game,
        {{"2-01", "OpenVehicles", {{"id", "Carts"}, {"targetValue", 2}}}, {"2-02", "OpenSectors", {{"targetValue", 2}}},
            {"2-03", "UpgradeVehicle", {{"id", "Carts"}, {"targetValue", 10}}}});
    StartForBuyer(game, 2);
    // An empty list of actions means that a tap on the quest leads nowhere.
    for (const IQuestTask* quest : game.Quests().AllTasks())
        EXPECT_THAT(quest->HandleQuestViewClick(), testing::IsEmpty()) << quest->Id().Id();
}

TEST(QuestKinds, FieldsThatCanDoNoBetterAreNoPlaceToLeadTo) {
    QuestGame game;
    SetQuests(game, {{"1-01", "UpgradeTraps", {{"targetValue", 1000}}}});
    StartForBuyer(game, 1);
    game.SetAllTraps("Sector_01");
    // Levels begin at 1, so one upgrade fewer than the maximum reaches it: for a maximum of 5,
    // four upgrades. The target of 1000 keeps the quest open meanwhile, so the empty guide is not
    // due to a finished quest.
    game.Upgrade(Time, "Sector_01", GetBuildingSlotDef(game.Slot("Sector_01"))->MaxUpgradedTimeLevel - 1);
    EXPECT_THAT(game.Quest("1-01").HandleQuestViewClick(), testing::IsEmpty());
}

TEST(QuestKinds, TheCheapestLevelIsNotOneBehindAGate) {
    QuestGame game;
    SetQuests(game, {{"1-01", "UpgradeAllBuildings", {{"targetValue", 50}}}});
    StartForBuyer(game, 1);
    for (const char* slot : {"Shredder_01", "Melting_01"}) game.Open(slot);
    // Fourteen upgrades put the Shredder at level 15 while the Melting house stays at 1, together
    // 16 of 50. The guide has to open the Melting house, whichever slot was opened first.
    game.Upgrade(Income, "Shredder_01", 14);
    FollowGuide(game, game.Quest("1-01"));
    EXPECT_THAT(game.Dump("BuildingUpgradeView"), testing::HasSubstr("Melting house"));
}
