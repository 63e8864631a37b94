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
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/helpers/ui_extensions.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/missions/mission_change_controller.h"
#include "game/quests/types.h"
#include "game/world/settings/global_consts_definition.h"
#include "guides/guide_runner.h"
#include "guides/pointing/guide_anchors.h"
#include "harness/checks/guide_faults.h"
#include "harness/players/buyer.h"
#include "harness/shortcuts/no_window.h"
#include "orders/logic/order_queries.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quest_game.h"
#include "quests/screens/quest_title.h"
#include "quests/types.h"
#include "ui/screens/screen_manager.h"

#include <variant>

using namespace Client;
using enum BuildingUpgradeType;
using enum QuestTaskStatus;
using enum TutorialObject;

namespace {

const GameResourceId &Coins = GameResourceId::SoftCurrency, &Cogs = GameResourceId::UpgradeCurrency;

void PromoteManager(QuestGame& game, const std::string& manager, int levels) {
    ManagersController::UpgradeManager(game.Manager(manager), false, levels);
}

void PayWithVideo(QuestGame& game) {
    game.Mission().SetFlag<CNoAdsPurchased>(true);
    game.RunUntil(game.Get<FinanceProcessor>().ProcessAsync(PricePtr(std::make_shared<RewardedVideoPrice>())));
}

void BuyShopItem(QuestGame& game, const std::string& id) {
    game.Mission().SetFlag<CNoAdsPurchased>(true);
    game.Give(GameResourceId::HardCurrency, 100);
    game.RunUntil(game.Get<BankItemController>().BuyItemAsync(game.Configs().Get<BankItemDefinition>(DbEntityId(id))));
}

void ClimbLadder(QuestGame& game, int rung) {
    const RewardPtr reward = (*std::next(game.Configs().All<ProductionBonusDefinition>().begin(), rung))->Reward;
    game.Get<FinanceProcessor>().ProcessAsync(reward, false, {.NotifyEnabled = false}).Forget();
}

// From the goods in the warehouse to the frame in which the order pays.
void ServeWholeOrder(QuestGame& game, TradeOrderType type) {
    Entity& store = game.Storage("Warehouse@0");
    const int enough = game.Configs().Unique<GlobalConstsDefinition>()->MinResourcesForOrder;
    store.Set<CStoredResources>(
        Units(enough, game.Configs().Get<ProductionResourceDefinition>(DbEntityId("Shredded"))));
    game.Mission().SetFlag<CSkipOrderTimeout>(true);
    bool hasPaid = false;
    const Subscription watch = game.Mission().AllOf<CRequestOrderProcessReward>().OnEntityAdded.Subscribe(
        [&](Entity&, AnyComponent) { hasPaid = true; });
    Buyer buyer;
    game.RunUntil([&] {
        if (!hasPaid) buyer.ServeOrder(type, TradeOrderSize::Small);
        return hasPaid;
    });
    game.Mission().SetFlag<CSkipOrderTimeout>(false);
}

void FollowGuide(QuestGame& game, const IQuestTask& quest) {
    for (const GuideAction& action : quest.HandleQuestViewClick())
        game.RunUntil(game.Get<GuideRunner>().RunAsync(action));
}

void ExpectArrowAt(QuestGame& game, TutorialObject button) {
    const glm::vec2 tip(ByName::One("TutorialArrowView/_arrowRoot").Tm().Position());
    const auto& target = Engine::RectTransform::Of(game.Get<GuideAnchors>().FindObject(button)->Object());
    const auto area = UIExtensions::GetWorldRect(target);
    EXPECT_EQ(glm::clamp(tip, area.Min, area.Max), tip) << Enums::Name(button);
}

constexpr QuestHint AtShop{ShopButton, TutorialArrowSide::Top};

struct KindCase {
    std::string Kind, Quest, Title;         // in texts, {0} is the quest's target, and {1} one less
    void (*AllButTheLast)(QuestGame& game); // and some things that must not count
    std::string Label;
    std::string Window;                                              // where its guide ends then
    std::variant<std::monostate, TutorialObject, const char*> Arrow; // none, at an anchor, or over a slot
    std::optional<QuestHint> Hint;                                   // for an idle player
    void (*TheLast)(QuestGame& game);
};

void PrintTo(const KindCase& kind, std::ostream* out) { *out << kind.Kind; }

// clang-format off
const KindCase KindCases[] = {
    {"UpgradeBuilding", "1-01", "Upgrade the Shredder",
        [](QuestGame& g) { g.Open("Shredder_01"), g.Upgrade(Income, "Shredder_01", 8), g.Upgrade(Time, "Shredder_01"); },
        "9/10", "BuildingUpgradeScreen", BuildingUpgradeIncomeButton, AtPanel,
        [](QuestGame& g) { g.Upgrade(Income, "Shredder_01"); }},
    {"OpenTraps", "1-02", "Set more traps",
        [](QuestGame& g) { g.Buy(ChildType::GPoint, "Sector_01", 2); },
        "2/3", "OceanSectorScreen", BuyTrapButton, AtPanel,
        [](QuestGame& g) { g.Buy(ChildType::GPoint, "Sector_01"); }},
    {"OpenBuilding", "1-03", "Build the Baling press",
        [](QuestGame& g) { g.Open("Shredder_01"); },
        "0/1", "MainScreen", "Press_01", AtPanel,
        [](QuestGame& g) { g.Open("Press_01"); }},
    {"CompleteOrders", "1-04", "Complete your first order",
        [](QuestGame& g) { ServeWholeOrder(g, TradeOrderType::Special); },
        "0/1", "OrdersScreen", {}, NoHint, // while no order waits
        [](QuestGame& g) { ServeWholeOrder(g, TradeOrderType::Manual); }},
    {"UpgradeWarehouseCapacity", "1-06", "Enlarge the warehouse",
        [](QuestGame& g) { g.Upgrade(WarehouseCapacity, "Warehouse", g.Target("1-06") - 2); },
        "{1}/{0}", "WarehouseUpgradeScreen", UpgradeWarehouseButton, NoHint,
        [](QuestGame& g) { g.Upgrade(WarehouseCapacity, "Warehouse"); }},
    {"EarnedPerBuildings", "1-07", "Baling press: make goods",
        [](QuestGame& g) { g.Open("Press_01"), g.Slot("Press_01").Set<CEarnedProduction>(g.Target("1-07") - 1), g.Slot("Shredder_01").Set<CEarnedProduction>(500); },
        "{1}/{0}", "MainScreen", "Press_01", AtPanel,
        [](QuestGame& g) { g.Slot("Press_01").Change<CEarnedProduction>(1); }},
    {"UpgradeAllBuildings", "1-35", "Upgrade your buildings",
        [](QuestGame& g) { g.Open("Shredder_01"), g.Open("Press_01"), g.Upgrade(Income, "Shredder_01", 49), g.Upgrade(Income, "Press_01", g.Target("1-35") - 52), PromoteManager(g, "Bram", 3); },
        "{1}/{0}", "BuildingUpgradeScreen", BuildingUpgradeIncomeButton, AtPanel,
        [](QuestGame& g) { g.Open("Melting_01"); }},
    {"OpenSectors", "2-01", "Open more drift fields",
        [](QuestGame& g) { g.Buy(ChildType::GPoint, "Sector_01", 5); },
        "1/2", "MainScreen", BuySectorPopup, NoHint,
        [](QuestGame& g) { g.Open("Sector_02"); }},
    {"UpgradeTraps", "3-13", "Upgrade the traps",
        [](QuestGame& g) { const int each = (g.Target("3-13") - 2) / 3; g.SetAllTraps("Sector_01"), g.Open("Sector_02"), g.Upgrade(Income, "Sector_01", each), g.Upgrade(Income, "Sector_02", each), g.SetAllTraps("Sector_02"), g.Open("Sector_03"), g.Upgrade(Income, "Sector_03", g.Target("3-13") - 4 - 2 * each); },
        "{1}/{0}", "OceanSectorScreen", UpgradeTrapButton, AtPanel,
        [](QuestGame& g) { g.Upgrade(Income, "Sector_03"); }},
    {"OpenVehicles", "1-05", "Buy more carts",
        [](QuestGame& g) { g.Buy(ChildType::Transporter, "Boats"); },
        "1/2", "TransportUpgradeScreen", BuyTransporterButton, NoHint,
        [](QuestGame& g) { g.Buy(ChildType::Transporter, "Carts"); }},
    {"UpgradeVehicle", "2-04", "Upgrade the carts",
        [](QuestGame& g) { g.Upgrade(TransporterUpgrade, "Carts", g.Target("2-04") - 2), g.Upgrade(TransporterUpgrade, "Boats", 5); },
        "{1}/{0}", "TransportUpgradeScreen", UpgradeTransporterButton, AtPanel,
        [](QuestGame& g) { g.Upgrade(TransporterUpgrade, "Carts"); }},
    {"UpgradeManager", "2-46", "Train Joss",
        [](QuestGame& g) { g.Open("Moulding_01"), PromoteManager(g, "Joss", 1), PromoteManager(g, "Bram", 3); },
        "1/2", "ManagersListScreen", {}, NoHint,
        [](QuestGame& g) { PromoteManager(g, "Joss", 1); }},
    {"UpgradeBuildingTime", "2-06", "Speed up the Melting house",
        [](QuestGame& g) { g.Open("Shredder_01"), g.Open("Melting_01"), PromoteManager(g, "Ilka", 1), g.Upgrade(Time, "Melting_01", 8), g.Upgrade(Income, "Melting_01", 11); },
        "9/10", "BuildingUpgradeScreen", BuildingUpgradeTimeButton, NoHint,
        [](QuestGame& g) { g.Upgrade(Time, "Melting_01"); }},
    {"OpenFreeChest", "2-03", "Open the shop's chest",
        [](QuestGame& g) { BuyShopItem(g, "102"), BuyShopItem(g, "301"); },
        "0/1", "BankScreen", {}, AtShop,
        [](QuestGame& g) { BuyShopItem(g, "101"); }},
    {"EarnedSoft", "2-02", "Earn <sprite name=soft>1.00 b",
        [](QuestGame& g) { g.Give(Coins, 900'000), g.Give(Coins, -800'000), g.Give(Coins, 90'000); },
        "990 a/1.00 b", "MainScreen", {}, NoHint,
        [](QuestGame& g) { g.Give(Coins, 10'000); }},
    {"SpentUpgrade", "3-07", "Spend <sprite name=cog>{0}",
        [](QuestGame& g) { g.Give(Cogs, 100), g.Give(Cogs, -100), g.Give(Cogs, 900), g.Give(Cogs, 101 - g.Target("3-07")); },
        "{1}/{0}", "MainScreen", {}, NoHint,
        [](QuestGame& g) { g.Give(Cogs, -1); }},
    {"WatchAds", "3-06", "Watch a video",
        [](QuestGame& g) { ClimbLadder(g, 0); },
        "0/1", "MainScreen", {}, NoHint, PayWithVideo},
    {"EarnedUpgrade", "3-09", "Collect <sprite name=cog>{0}",
        [](QuestGame& g) { g.Give(Cogs, 10), g.Give(Cogs, -8), g.Give(Cogs, g.Target("3-09") - 11); },
        "{1}/{0}", "MainScreen", {}, NoHint,
        [](QuestGame& g) { g.Give(Cogs, 1); }},
    {"ActivateBonuses", "3-03", "Call a ship or take a bonus", PayWithVideo, "0/1", "MainScreen", {}, NoHint,
        [](QuestGame& g) { ClimbLadder(g, 0); }},
    {"UpgradeAllManagers", "3-04", "Hire and train managers",
        [](QuestGame& g) { PromoteManager(g, "Wren", 3), PromoteManager(g, "Joss", g.Target("3-04") - 4); },
        "{1}/{0}", "ManagersListScreen", {}, AtPanel,
        [](QuestGame& g) { PromoteManager(g, "Neva", 1); }}};
// clang-format on

class QuestKind : public testing::TestWithParam<KindCase> {
protected:
    QuestKind() {
        StartForBuyer(_game, _id[0] - '0');
        _game.SkipTo(_id);
        GetParam().AllButTheLast(_game);
        _game.Run(0.1);
    }

    // All that quests pay with.
    BigInt Wealth() {
        BigInt sum =
            _game.Amount(Cogs) + _game.Amount(GameResourceId::HardCurrency) + _game.Amount(GameResourceId::Scores);
        for (const Entity& manager : _game.Mission().AllOf<CManager>()) sum += manager.GetValue<CCardCount>();
        return sum;
    }
    std::string WithTarget(const std::string& text) {
        return Text::Format(text, _game.Target(_id), _game.Target(_id) - 1);
    }
    void DieAndStart() {
        _game.Die();
        _game.Start();
    }

    QuestGame _game;
    const std::string _id = GetParam().Quest;
};

// None for a chest: luck decides what that holds.
std::optional<BigInt> WealthIn(const RewardPtr& reward) {
    if (dynamic_cast<const ChestReward*>(reward.get())) return {};
    if (const auto* resource = dynamic_cast<const IResourceReward*>(reward.get())) return resource->Gain();
    if (const auto* cards = dynamic_cast<const ManagersCardReward*>(reward.get())) return cards->Amount;
    BigInt sum;
    for (const RewardPtr& part : dynamic_cast<const PackReward&>(*reward).Rewards) sum += WealthIn(part).value();
    return sum;
}

} // namespace

TEST_P(QuestKind, CountsCompletesAndPaysOnceWheneverTheGameEnds) {
    const KindCase& kind = GetParam();
    EXPECT_EQ(_game.Label(_id), WithTarget(kind.Label));
    _game.Restart();
    EXPECT_EQ(_game.Label(_id), WithTarget(kind.Label));
    EXPECT_EQ(_game.Status(_id), Process);

    // The game dies after a save in the very moment of the completion.
    int completions = 0;
    Subscription watch = _game.Model().QuestCompleted.Subscribe([&](const DbEntityId& id) {
        if (id.Id() != _id) return;
        ++completions;
        _game.Get<PlayerProfileService>().Save(true);
    });
    kind.TheLast(_game);
    watch = {};
    EXPECT_EQ(completions, 1);
    DieAndStart();
    ASSERT_EQ(_game.Status(_id), Completed);
    EXPECT_FLOAT_EQ(_game.Quest(_id).GetLabel().Progress, 1);

    // Collected and not saved, it is there again; saved, it is gone. Its reward goes with it either way.
    const BigInt before = Wealth();
    const auto expectPaid = [&, gain = WealthIn(_game.Quest(_id).Reward())] {
        EXPECT_GT(Wealth(), before + 1);
        if (gain) EXPECT_EQ(Wealth(), before + *gain + 1);
    };
    _game.Collect(_id);
    expectPaid();
    DieAndStart();
    ASSERT_EQ(_game.Status(_id), Completed);
    EXPECT_EQ(Wealth(), before);
    _game.Collect(_id);
    EXPECT_THROW(_game.Collect(_id), KeyNotFoundError);
    _game.Run(8);
    DieAndStart();
    EXPECT_EQ(_game.Status(_id), Finished);
    expectPaid();
}

TEST_P(QuestKind, SaysWhatToDoAndLeadsThere) {
    const KindCase& kind = GetParam();
    const IQuestTask& quest = _game.Quest(_id);
    EXPECT_EQ(QuestTitle(quest, _game.Get<LocationAdaptiveItemsService>()), WithTarget(kind.Title));
    EXPECT_EQ(HintFor(&quest), kind.Hint);

    FollowGuide(_game, quest);
    _game.Run(0.5);
    _game.Picture("quest-guide-" + kind.Kind);
    EXPECT_THAT(GuideFaults(), testing::IsEmpty());
    const UIScreen& top = *_game.Get<ScreenManager>().TopScreen();
    EXPECT_EQ(TypeName(typeid(top)), kind.Window);

    const auto* anchor = std::get_if<TutorialObject>(&kind.Arrow);
    const auto* slot = std::get_if<const char*>(&kind.Arrow);
    ASSERT_EQ(_game.IsShown("TutorialArrowView/_arrowRoot"), anchor != nullptr);
    ASSERT_EQ(_game.IsShown("TutorialArrow3D"), slot != nullptr);
    if (slot) {
        const auto way = ByName::One("TutorialArrow3D").Tm().Position() -
                         _game.Get<GuideAnchors>().FindObjectWithId(DbEntityId(*slot))->Position();
        EXPECT_LT(std::hypot(way.x, way.z), 2);
    } else if (anchor && *anchor != BuySectorPopup) { // which is on the island
        ExpectArrowAt(_game, *anchor);
    }
}

INSTANTIATE_TEST_SUITE_P(All, QuestKind, testing::ValuesIn(KindCases), testing::PrintToStringParamName());

TEST(QuestKinds, EachHasACase) {
    TypeRegistry types;
    DescribeQuestRecords(types);
    DescribeQuests(types);
    for (const Type* record : types.EnumerateBelow(types.Get<IQuestTaskDefinition>())) {
        const auto isOfThatKind = [&](const KindCase& it) { return it.Kind + "TaskDefinition" == record->Name(); };
        EXPECT_TRUE(std::ranges::any_of(KindCases, isOfThatKind))
            << "Add a row to KindCases for the " << record->Name();
    }
}

TEST(QuestKinds, AnOrderCountsOnceForAPlayerWhoQuitsAtItsChest) {
    QuestGame game;
    game.Start();
    game.SkipTo("1-04");
    ServeWholeOrder(game, TradeOrderType::Manual);
    game.Run(2);
    ASSERT_FALSE(game.Mission().AllOf<CRequestOrderProcessReward>().IsEmpty()); // its chest is open
    game.Restart();
    game.Run(2);
    EXPECT_EQ(game.Model().GetTaskCurrentValue(DbEntityId("1-04")), 1);
}

TEST(QuestKinds, EveryBonusCountsOnceAndNotAgainWhenItIsLoaded) {
    QuestGame game;
    StartForBuyer(game, 3);
    game.SkipTo("3-03");
    const auto count = [&] { return game.Model().GetTaskCurrentValue(DbEntityId("3-03")); };
    ClimbLadder(game, 0);
    EXPECT_EQ(count(), 1);
    ClimbLadder(game, 1);
    EXPECT_EQ(count(), 2);
    game.Get<VideoBonusRewardDeliveryController>().RewardReceived.Raise(BonusType::GetSoft);
    EXPECT_EQ(count(), 3);

    game.Model().SetTaskCurrentValue(DbEntityId("3-03"), 0);
    game.Model().SetTaskStatus(DbEntityId("3-03"), Process);
    game.Restart();
    game.Run(1);
    EXPECT_EQ(game.Label("3-03"), "0/1");
}

TEST(QuestKinds, RelativeOnesCountFromTheMomentTheyShow) {
    QuestGame game;
    StartForBuyer(game, 3);
    for (int i = 0; i < 3; ++i) PayWithVideo(game);
    game.Give(Cogs, 1000);
    EXPECT_EQ(game.Status("3-06"), Inactive);
    while (game.Status("3-06") == Inactive) game.Collect(game.Quests().GetFollowedTask()->Id().Id());
    EXPECT_EQ(game.Label("3-06"), "0/1");
    PayWithVideo(game);
    EXPECT_EQ(game.Label("3-06"), "1/1");
}

TEST(QuestKinds, MakingMoreCountsOnFromAllThatHasBeenMade) {
    QuestGame game;
    StartForBuyer(game, 1);
    game.Open("Press_01");
    game.Slot("Press_01").Set<CEarnedProduction>(100);
    game.SkipTo("1-07");
    const int end = 100 + game.Target("1-07");
    const auto label = [end](int made) { return Text::Format("{0}/{1}", made, end); };
    EXPECT_EQ(game.Label("1-07"), label(100));
    game.Slot("Press_01").Change<CEarnedProduction>(20);
    game.Restart();
    EXPECT_EQ(game.Label("1-07"), label(120));
    game.Slot("Press_01").Set<CEarnedProduction>(end + 5);
    EXPECT_EQ(game.Label("1-07"), label(end));
}

TEST(QuestKinds, GuidesPassOverWhatCannotBeBought) {
    QuestGame game;
    StartForBuyer(game, 1);
    EXPECT_THAT(game.Quest("1-05").HandleQuestViewClick(), testing::IsEmpty());
    game.RunUntil(game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    for (const char* quest : {"2-01", "2-04"})
        EXPECT_THAT(game.Quest(quest).HandleQuestViewClick(), testing::IsEmpty()) << quest;
}

TEST(QuestKinds, FieldsThatCanDoNoBetterAreNoPlaceToLeadTo) {
    QuestGame game;
    StartForBuyer(game, 3);
    game.SetAllTraps("Sector_01");
    game.Upgrade(Time, "Sector_01", GetBuildingSlotDef(game.Slot("Sector_01"))->MaxUpgradedTimeLevel - 1);
    EXPECT_THAT(game.Quest("3-13").HandleQuestViewClick(), testing::IsEmpty());
}

TEST(QuestKinds, TheCheapestLevelIsNotOneBehindAGate) {
    QuestGame game;
    StartForBuyer(game, 1);
    for (const char* slot : {"Shredder_01", "Melting_01"}) game.Open(slot);
    game.Upgrade(Income, "Shredder_01", 14);
    FollowGuide(game, game.Quest("1-35"));
    EXPECT_THAT(game.Dump("BuildingUpgradeView"), testing::HasSubstr("Melting house"));
}
