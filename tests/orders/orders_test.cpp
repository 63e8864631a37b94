/*
 * Plays trade orders through the game's logic without any window: stock goes in, offers are drawn,
 * a size is chosen, and frames run until goods, ship and purse show the expected result. The
 * fixture's helpers build on each other: Offer fills the warehouse, Accept needs what Offer has
 * drawn, and RunUntil waits for the state that follows. Restarts in mid-order and hand-edited
 * saves or definitions are the disturbances. The last four tests leave that course and examine
 * generated offers, the rule checks and the picking of goods.
 */
#include "activities/activities_controller.h"
#include "activities/activity_kinds.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"
#include "data/save/player_profile_service.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/components/timer.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts_definition.h"
#include "harness/shipped.h"
#include "harness/works_game.h"
#include "orders/floor.h"
#include "orders/logic/order_controller.h"
#include "orders/logic/order_payment.h"
#include "orders/logic/order_queries.h"
#include "orders/logic/trade_orders_ecs_model.h"

#include <gmock/gmock.h>

#include <map>
#include <set>

using namespace Client;
using namespace testing;
using enum TradeOrderSize;
using enum TradeOrderState;
using enum TradeOrderType;

namespace {

// The first island with nothing bought, so that the warehouse holds only what a test puts there.
class Orders : public Test {
protected:
    Orders() { _game.Start(); }

    // Looks the order up afresh on each call, so no entity is kept across a Restart. It is null
    // while no such order exists.
    Entity* Find(TradeOrderType type) { return FindOrder(_game.Mission().AllOf<CTradeOrder>(), type); }
    bool Is(TradeOrderType type, TradeOrderState state) {
        return Find(type) && Find(type)->GetValue<CTradeOrderState>() == state;
    }
    void RunUntil(TradeOrderType type, TradeOrderState state) {
        _game.RunUntil([&] { return Is(type, state); }, 400);
    }

    // Both kinds are on offer afterwards, and what a medium order leaves is enough for another one.
    void Offer() {
        Kind("manual").Variants[0].Range = 0.45f;
        Kind("manual").Variants[1].Range = 0.7f;
        _game.Stock("Warehouse@0", "Shredded", 14);
        _game.Stock("Warehouse@0", "Bales", 10);
        // Cooldowns are skipped just until both offers are there. The special order comes up later
        // than the manual one, so it is the one to wait for.
        _game.Mission().Add<CSkipOrderTimeout>();
        RunUntil(Special, NotStarted);
        _game.Mission().Remove<CSkipOrderTimeout>();
    }
    // It pays 7 pearls, whatever was drawn. The answer is the number of its goods.
    int Accept(TradeOrderType type, TradeOrderSize size) {
        // ResourceDefinitions has one entry per unit. Tests compare that count with the weights
        // from Stock and Aboard, which works as long as the goods stocked here weigh 1 each.
        const auto variants = Find(type)->Change<COrderGeneratedVariants>();
        GeneratedOrderModel& variant = *variants->Value.Find(size);
        variant.Rewards = {GameResourceReward::Hard(7)};
        variant.RewardHasChest = false;
        Find(type)->Set<CChosenOrderVariant>(size);
        return static_cast<int>(variant.ResourceDefinitions.size());
    }

    int Stock() { return CalcTotalWeight(GetStock(_game.Slot("Warehouse"))); }
    int Aboard() { return CalcTotalWeight(_game.Storage("Trade@0").GetValue<CStoredResources>()); }
    std::int64_t Has(const GameResourceId& resource) { return _game.Get<FinanceModel>().Get(resource).ToInt64(); }
    std::int64_t Pearls() { return Has(GameResourceId::HardCurrency); }
    int WindOfAnOrder() {
        for (const auto& activity : _game.Get<IDbContext>().Unique<ActivityDefinition>()->Activity)
            if (dynamic_cast<const CompleteManualOrderActivityDefinition*>(&*activity)) return activity->ActivityScore;
        return 0;
    }
    TradeOrderDefinition& Kind(const std::string& id) {
        // The cast changes the very row that the game reads, so an edit counts for whatever is
        // drawn or checked after it.
        return const_cast<TradeOrderDefinition&>(
            *_game.Get<const IDbContext>().Get<TradeOrderDefinition>(DbEntityId(id)));
    }
    void RestartWith(const std::function<void(TradeOrdersStorage&)>& change) {
        // The hook holds change by reference, so it has to be cleared before this method returns;
        // later restarts then load the save as it is.
        _game.BeforeLoading = [&](Container& project) {
            change(*project.Get<PlayerProfileService>().GetRaw<TradeOrdersStorage>());
        };
        _game.Restart();
        _game.BeforeLoading = {};
    }

    WorksGame _game;
};

} // namespace

// One unit below the threshold there is no order at all, and a unit of another good is enough to
// reach it, so different goods count together.
TEST_F(Orders, BeginWithEnoughStockAndGoOnCoolingDownAfterARestart) {
    const int enough = _game.Get<IDbContext>().Unique<GlobalConstsDefinition>()->MinResourcesForOrder;
    _game.Stock("Warehouse@0", "Shredded", enough - 1);
    _game.Run(1);
    EXPECT_FALSE(Find(Manual) || Find(Special));

    _game.Stock("Warehouse@0", "Bales", 1);
    _game.Run(20);
    const float left = Find(Manual)->GetExisting<CTimer>().Current;
    _game.Restart();
    EXPECT_NEAR(Find(Manual)->GetExisting<CTimer>().Current, left, 0.2);
    _game.Run(left + 1);
    EXPECT_TRUE(Is(Manual, NotStarted));
    EXPECT_TRUE(Is(Special, Cooldown));
}

// Goods leave the warehouse for the ship, the ship comes to wait empty, and the purse stays as it
// was until a reward is requested.
TEST_F(Orders, AnAcceptedOneIsLoadedSailsAndPays) {
    _game.Get<ActivitiesController>().Start();
    Offer();
    const std::int64_t pearls = Pearls();
    const int goods = Accept(Manual, Medium);
    RunUntil(Manual, Collecting);
    EXPECT_TRUE(Is(Special, BlockedForAWhile));
    for (int aboard = 0; !Is(Manual, RewardNotReceived); aboard = Aboard()) {
        ASSERT_LE(Aboard() - aboard, GetVehicleCapacity(*GetBuildingSlotDef(_game.Slot("Gantry")), 1));
        _game.Frames().Run(1);
    }
    EXPECT_EQ(Aboard(), goods);
    EXPECT_EQ(Stock(), 24 - goods);
    _game.RunUntil([&] { return _game.Slot("Trade").GetValue<CTradeState>() == TradeState::WaitingForOrders; });
    EXPECT_EQ(Aboard(), 0);
    EXPECT_EQ(Pearls(), pearls);

    Find(Manual)->Add<CRequestOrderReward>();
    RunUntil(Manual, Cooldown);
    EXPECT_EQ(Pearls(), pearls + 7);
    EXPECT_EQ(Has(GameResourceId::ActivityCurrency), WindOfAnOrder());

    // The other one asks for a share of what is left, and waits for the ship to come back.
    RunUntil(Special, NotStarted);
    EXPECT_LE(Accept(Special, Small), 24 - goods);
    _game.Run(0.5);
    EXPECT_TRUE(Is(Special, Queued));
    RunUntil(Special, RewardNotReceived);
}

// The loop ends as soon as the pearls change. A claim that the next restart undoes finds the order
// unpaid again and is repeated.
TEST_F(Orders, RestartsAtAnyMomentPayOnceAndOnlyForAllTheGoods) {
    Offer();
    const std::int64_t pearls = Pearls();
    _game.RunUntil([&] { return _game.Slot("Trade").GetValue<CTradeState>() == TradeState::Idle; });
    const int goods = Accept(Manual, Medium);
    std::set<TradeOrderState> seen;
    for (int start = 0; Pearls() == pearls; ++start) {
        ASSERT_LT(start, 60);
        // Three runs of one frame stay close to the choice, then the lengths jump about up to 110
        // frames: starts 3, 4 and 5 run 2, 39 and 76, as 3 * 37 % 110 is 1.
        _game.Frames().Run(start < 3 ? 1 : 1 + start * 37 % 110);
        _game.Restart();
        if (Find(Manual)) seen.insert(Find(Manual)->GetValue<CTradeOrderState>());
        if (!Is(Manual, RewardNotReceived)) continue;
        ASSERT_EQ(Stock(), 24 - goods);
        ASSERT_EQ(Aboard(), goods);
        Find(Manual)->Add<CRequestOrderReward>();
    }
    // Without this the checks above could pass although no restart had met the order in one of
    // these states.
    EXPECT_THAT(seen, IsSupersetOf({Queued, Collecting, RewardNotReceived}));
    _game.Run(10);
    EXPECT_FALSE(Is(Manual, RewardNotReceived));
    EXPECT_EQ(Pearls(), pearls + 7);
}

// As older games have saved it
TEST_F(Orders, AnAcceptedOneWithATimerIsLoadedAllTheSame) {
    Offer();
    Accept(Manual, Medium);
    RunUntil(Manual, Collecting);
    // Every saved order gets a timer, the accepted one too, and that must neither end its loading
    // nor hold it up.
    RestartWith([](TradeOrdersStorage& saved) {
        for (TradeOrderStorage& order : saved.Orders) order.TimerCurrent = order.TimerMax = 47;
    });
    EXPECT_TRUE(Is(Manual, Collecting));
    RunUntil(Manual, RewardNotReceived);
}

// PayBeforeSailing pays nothing until all goods are aboard. In RewardNotReceived it pays the
// pearls, and the order then reaches its cooldown without a request and without paying twice.
TEST_F(Orders, WhoSailsIsPaidForWhatIsDeliveredAndNothingElse) {
    Offer();
    const std::int64_t pearls = Pearls(), coins = Has(GameResourceId::SoftCurrency);
    Accept(Manual, Small);
    // These coins must not come with the pearls. The later check is a less-than, so coins earned
    // meanwhile do not disturb it.
    Find(Manual)->GetExisting<COrderGeneratedVariants>().Value.Find(Small)->Rewards.push_back(
        GameResourceReward::Soft(1'000'000));
    for (const TradeOrderState state : {Queued, Collecting, RewardNotReceived}) { // as after voyages that have failed
        RunUntil(Manual, state);
        EXPECT_EQ(Pearls(), pearls);
        _game.Get<OrderPayment>().PayBeforeSailing();
    }
    EXPECT_EQ(Pearls(), pearls + 7);
    EXPECT_LT(Has(GameResourceId::SoftCurrency), coins + 1'000'000);
    RunUntil(Manual, Cooldown);
    EXPECT_EQ(Pearls(), pearls + 7);
}

// No frame is run between the first request and the restart, and the repeated request after
// loading must not add the score a second time.
TEST_F(Orders, AClaimThatARestartCutsShortRaisesWindOnce) {
    Offer();
    Accept(Manual, Medium);
    RunUntil(Manual, RewardNotReceived);
    _game.Get<ActivitiesController>().Start();
    Find(Manual)->Add<CRequestOrderReward>();

    _game.Restart();
    _game.Get<ActivitiesController>().Start();
    Find(Manual)->Add<CRequestOrderReward>();
    RunUntil(Manual, Cooldown);
    EXPECT_EQ(Has(GameResourceId::ActivityCurrency), WindOfAnOrder());
}

TEST_F(Orders, OffersAreTheSameAfterARestart) {
    Offer();
    const auto offers = [&] {
        std::string text;
        for (const auto& [size, variant] : Find(Manual)->GetValue<COrderGeneratedVariants>()) {
            text += Text::Format("{0} {1} {2}", static_cast<int>(size), variant.CustomerId, variant.RewardHasChest);
            for (const auto* unit : variant.ResourceDefinitions) text += unit->Id.Id();
            for (const RewardPtr& reward : variant.Rewards) text += reward->LogText();
        }
        return text;
    };
    const std::string before = offers();
    _game.Restart();
    _game.Run(1);
    EXPECT_EQ(offers(), before);
}

TEST_F(Orders, ASaveThatNoLongerFitsDoesNotStopThem) {
    Offer();
    Accept(Manual, Small);
    RunUntil(Manual, Queued);
    // Replacing the queue also takes the manual order's place in it away, yet it still has to be
    // delivered. The unknown id must be passed over in both lists.
    RestartWith([](TradeOrdersStorage& saved) {
        saved.OrdersQueue = {{DbEntityId("gone")}};
        saved.Orders.push_back({.Id = DbEntityId("gone"), .State = Queued});
    });
    RunUntil(Manual, RewardNotReceived);

    RestartWith([](TradeOrdersStorage& saved) {
        for (TradeOrderStorage& order : saved.Orders) order.GeneratedVariants->front().Key = TradeOrderSize(9);
    });
    EXPECT_TRUE(Is(Manual, Cooldown));
}

TEST_F(Orders, AChestThatAnUpdateHasTakenAwayLeavesTheOtherRewards) {
    Offer();
    const std::int64_t pearls = Pearls();
    Accept(Manual, Small);
    RunUntil(Manual, RewardNotReceived);
    // Loading drops the unknown chest and clears the flag, so the claim has just the pearls left
    // to pay.
    RestartWith([](TradeOrdersStorage& saved) {
        for (TradeOrderStorage& order : saved.Orders) {
            GeneratedOrderStorageModel& variant = order.GeneratedVariants->front().Value;
            variant.Rewards.push_back(std::make_shared<ChestReward>(DbEntityId("lost")));
            variant.ChestReward = true;
        }
    });
    EXPECT_FALSE(GetFirstVariant(*Find(Manual))->second.RewardHasChest);
    Find(Manual)->Add<CRequestOrderReward>();
    RunUntil(Manual, Cooldown);
    EXPECT_EQ(Pearls(), pearls + 7);
}

// Here the unknown chest gets in after loading, where nothing sorts it out, and is the sole
// reward. The failed payment must not keep the order from its cooldown, and logs a single error.
TEST_F(Orders, OneThatCannotPayIsLoggedAndMakesWay) {
    Offer();
    Accept(Manual, Small);
    RunUntil(Manual, RewardNotReceived);
    GeneratedOrderModel& variant = *Find(Manual)->GetExisting<COrderGeneratedVariants>().Value.Find(Small);
    variant.Rewards = {std::make_shared<ChestReward>(DbEntityId("lost"))};
    variant.RewardHasChest = true;
    Find(Manual)->Add<CRequestOrderReward>();
    RunUntil(Manual, Cooldown);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("lost")));
}

TEST_F(Orders, AnIslandWithoutRewardsSaysSoOnceAndTradesForCoins) {
    // This comes before Offer, where the rewards are drawn. Every size lacks its row, yet one
    // error is expected, not one for each.
    for (TradeOrderVariantDefinition& variant : Kind("manual").Variants) variant.MissionRewardVariants.clear();
    Offer();
    _game.Run(1);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("TradeOrderLevelVariant for 1 not found")));
    EXPECT_THAT(GetFirstVariant(*Find(Manual))->second.Rewards, SizeIs(1));
}

TEST_F(Orders, AnAutomaticOneClaimsItsOwnReward) {
    Offer();
    const std::int64_t pearls = Pearls();
    // Accept finds the order as Special, so the type changes afterwards. The test adds no
    // CRequestOrderReward; the pearls have to come without it.
    Accept(Special, Small);
    Kind("special").OrderType = Auto;
    _game.RunUntil([&] { return Pearls() == pearls + 7; });
}

TEST_F(Orders, VariantsKeepToTheirDefinition) {
    Offer();
    _game.Mission().Set<CSummaryIncomePerSecIgnoreBonus>(2.5);
    // With 0 and 100 no luck is left. Small offers must be without a chest, since textOf casts by
    // reference and would throw on one.
    Kind("manual").Variants[0].AdditionalRewardChance = 0;
    Kind("manual").Variants[2].AdditionalRewardChance = 100;
    Kind("manual").Variants[2].MissionRewardVariants[0].AdditionalReward =
        std::make_shared<ChestReward>(DbEntityId("chest_small"));
    const auto generate = [&](TradeOrderType type) {
        return _game.Get<OrderController>().GenerateOrders(*Find(type), _game.Slot("Warehouse"));
    };

    // Upper bounds are exclusive: pay(0, 8, 10, 5) gives 8 or 9 of UpgradeCurrency and exactly 5
    // pearls. Coins are income times IncomeTime, 2.5 * 40 = 100.
    const auto pay = [&](int variant, int min, int max, int pearls) {
        TradeOrderVariantDefinition& size = Kind("manual").Variants[variant];
        size.IncomeTime = 40;
        size.MissionRewardVariants[0] = {DbEntityId("1"), GameResourceId::UpgradeCurrency, min, max,
            GameResourceId::HardCurrency, pearls, pearls + 1, {}};
    };
    pay(0, 8, 10, 5);
    pay(1, 11, 12, 6);
    const auto textOf = [](const GeneratedOrderModel& offer) {
        std::string text;
        for (const RewardPtr& reward : offer.Rewards) {
            const auto& gain = dynamic_cast<const GameResourceReward&>(*reward);
            text += Text::Format("{0} {1} ", gain.Id.Id(), gain.Gain().ToInt64());
        }
        return text;
    };
    const auto specialCoins = GameResourceReward::Soft(2.5 * Kind("special").Variants[0].IncomeTime);
    // The fraction is cut off: 24 * 0.45 = 10.8 gives 10, the most for a small offer, and 24 * 0.7
    // = 16.8 gives 16, the least for a big one.
    const auto most = [&](int variant) {
        return static_cast<std::size_t>(24 * Kind("manual").Variants[variant].Range);
    };
    std::set<std::string> rewards, pairs; // each size draws its own
    for (int draw = 0; draw < 300; ++draw) {
        const OrderVariants offers = generate(Manual);
        EXPECT_THAT(offers.Get(Small).ResourceDefinitions, SizeIs(AllOf(Ge(1), Le(most(0)))));
        EXPECT_THAT(offers.Get(Big).ResourceDefinitions, SizeIs(AllOf(Ge(most(1)), Le(24))));
        EXPECT_THAT((std::set{offers.Get(Small).CustomerId.Id(), offers.Get(Medium).CustomerId.Id(),
                        offers.Get(Big).CustomerId.Id()}),
            SizeIs(3));
        EXPECT_TRUE(FindChest(offers.Get(Big)));
        rewards.insert(textOf(offers.Get(Small)));
        pairs.insert(textOf(offers.Get(Small)) + "| " + textOf(offers.Get(Medium)));
        EXPECT_EQ(generate(Special).Get(Small).Rewards[0]->LogText(), specialCoins->LogText());
    }
    // An offer pays two of three currencies. With two possible amounts of UpgradeCurrency that
    // makes 2 + 1 + 2 = 5 texts for the small size.
    EXPECT_THAT(rewards, UnorderedElementsAre("SoftCurrency 100 UpgradeCurrency 8 ",
                             "SoftCurrency 100 UpgradeCurrency 9 ", "SoftCurrency 100 HardCurrency 5 ",
                             "UpgradeCurrency 8 HardCurrency 5 ", "UpgradeCurrency 9 HardCurrency 5 "));
    // The medium size has one amount of each currency, hence 3 texts. All 15 pairs appear only if
    // neither size's draw decides the other's.
    EXPECT_THAT(pairs, SizeIs(5 * 3));
}

// The cards as the player compares them. A chest comes on top, for a video.
TEST(OrderBoard, ALargerOrderAsksForMoreAndPaysMoreOfTheSame) {
    for (const int island : Shipped::Islands) {
        WorksGame game({.Island = island});
        game.Start();
        game.Mission().Set<CSummaryIncomePerSecIgnoreBonus>(1000);
        Entity& order = game.Mission().CreateEntity();
        order.Set<CTradeOrder>(game.Get<const IDbContext>().Get<TradeOrderDefinition>(DbEntityId("manual")));
        const int least = game.Get<IDbContext>().Unique<GlobalConstsDefinition>()->MinResourcesForOrder;
        int inStock = 0;
        for (const int stock : {least, 7, 90}) {
            game.Stock("Warehouse@0", "Shredded", stock - std::exchange(inStock, stock));
            for (int draw = 0; draw < 200; ++draw) {
                const OrderVariants offers = game.Get<OrderController>().GenerateOrders(order, game.Slot("Warehouse"));
                const auto pays = [&](TradeOrderSize size) {
                    std::map<std::string, double> amounts;
                    for (const RewardPtr& reward : offers.Get(size).Rewards) {
                        if (const auto* gain = dynamic_cast<const GameResourceReward*>(reward.get()))
                            amounts[gain->Id.Id()] = gain->Gain().ToDouble();
                    }
                    return amounts;
                };
                const auto wants = [&](TradeOrderSize size) { return offers.Get(size).ResourceDefinitions.size(); };
                ASSERT_GT(wants(Big), wants(Medium));
                // At the least stock the comparison adds 1, so Medium must want more than Small
                // there; with more in stock the two may want the same.
                ASSERT_GE(wants(Medium), wants(Small) + (stock == least));
                std::map<std::string, double> most; // of the sizes before
                for (const TradeOrderSize size : {Small, Medium, Big}) {
                    // most keeps the amount from the last size that paid this resource, 0 if none
                    // did. If Small pays 5 pearls and Medium none, Big still has to pay more than
                    // 5.
                    for (const auto& [resource, amount] : pays(size))
                        ASSERT_GT(amount, std::exchange(most[resource], amount)) << resource;
                }
            }
        }
    }
}

// Six edits break one rule each, and the messages must come in the order in which CheckOrders
// finds them, which is not that of the edits.
TEST_F(Orders, TheRulesFindThoseThatWouldFail) {
    Kind("manual").CustomerVariants.resize(2);
    Kind("manual").Variants[1].MissionRewardVariants[0].MinRewardFirst = 1;
    Kind("manual").Variants[1].MissionRewardVariants.pop_back();
    Kind("special").Variants[0].MissionRewardVariants[0].AdditionalReward = nullptr;
    Kind("special").OrderType = Auto;
    const IDbContext& configs = _game.Get<const IDbContext>();
    const_cast<GlobalConstsDefinition*>(configs.Unique<GlobalConstsDefinition>())->MinResourcesForOrder = 0;
    std::vector<std::string> faults;
    CheckOrders(configs, faults);
    EXPECT_THAT(faults, ElementsAre(HasSubstr("a customer for each"), HasSubstr("variants[1]: Must pay more"),
                            HasSubstr(Text::Format("reward row for mission '{0}'", Shipped::LastIsland)),
                            HasSubstr("automatic"), HasSubstr("Needs a chest"), HasSubstr("minResourcesForOrder")));

    // faults is not emptied and the other edits still stand, so the two new messages are sought
    // among more. An IncomeTime merely equal to the big manual order's is already a fault.
    Kind("special").OrderType = Special;
    Kind("special").Variants[0].IncomeTime = Kind("manual").Variants[2].IncomeTime;
    for (TradeOrderVariantDefinition& variant : Kind("manual").Variants) variant.AdditionalRewardChance = 10;
    CheckOrders(configs, faults);
    EXPECT_THAT(faults, IsSupersetOf({HasSubstr("Costs a video"), HasSubstr("watch no videos")}));
}

TEST(OrderGoods, AreTakenFromTheHeaviestDown) {
    ProductionResourceDefinition one, three, five;
    one.Weight = 1, three.Weight = 3, five.Weight = 5;
    // The weights add up to 12. Half is 6: the 5 goes in, no 3 fits after it, the 1 does. A share
    // of 0.05 is 0.6, less than any unit, and still yields one, the lightest. A full share returns
    // all, heaviest first.
    const Units stock{&three, &one, &five, &three};
    EXPECT_THAT(OrderController::TakeShare(stock, 0.5f), ElementsAre(&five, &one));
    EXPECT_THAT(OrderController::TakeShare(stock, 0.05f), ElementsAre(&one));
    EXPECT_THAT(OrderController::TakeShare(stock, 1), ElementsAre(&five, &three, &three, &one));
}
