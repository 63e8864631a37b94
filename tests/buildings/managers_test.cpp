/*
 * Checks how managers gain cards and levels, how they multiply the income of buildings, and how
 * chests deal out their cards, all in a running WorksGame. Set() writes a level and a card count
 * straight into a manager and runs the game briefly, so that values derived from them catch up.
 * Grants and payments go through the FinanceProcessor. The chest tests build a rule with Rule(),
 * then look at one deal with Roll(), which grants nothing, or hand the cards over with Open().
 * What a rule deals depends on the cards that managers still lack, so the state set before a roll
 * is part of each expectation.
 */
#include "buildings/floor.h"
#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_card_chest_conditional.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/managers/managers_ecs_model.h"
#include "buildings/model/building_components.h"
#include "buildings/model/production_components.h"
#include "data/save/player_profile_service.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "economy/chests/chest_reward_controller.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/contexts/system_context.h"
#include "game/world/mission_definition.h"
#include "harness/shortcuts/edited_table.h"
#include "harness/works_game.h"

#include <gmock/gmock.h>

#include <map>
#include <random>
#include <set>

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;
using testing::UnorderedElementsAre;

namespace {

// Every manager's levels multiply by 2, 3, 5, 8, 12, and the first three take 3, 8 and 20 cards.
class Managers : public testing::Test {
protected:
    Managers() {
        // The entry at index N is what the step from level N to N + 1 takes, so this one is the
        // price of the first level.
        EditTable(Game, "ManagerDefinition", [](auto& rows) { rows[0]["levels"][0]["requiredCards"] = 3; }); // Wren
        Game.Start();
    }

    // Neither number is checked against the manager's definition, which lets tests set levels
    // beyond the last and more cards than a level takes.
    void Set(const char* manager, int level, int cards) {
        Game.Manager(manager).Set<CManagerLevel>(level);
        Game.Manager(manager).Set<CCardCount>(cards);
        Game.Run(0.1);
    }
    FinanceProcessor& Finance() { return Game.Get<FinanceProcessor>(); }

    WorksGame Game;
    const DbEntityId Wren{"Wren"};
};

class ChestCards : public Managers {
protected:
    static ManagersCardChestConditional Rule(double cards, int managers, ManagerCardType type = ManagerCardType::Low) {
        ManagersCardChestConditional rule;
        rule.Mode = RandomGeneratorMode::MinMax;
        // Equal bounds take the chance out of the number of cards, as the equal ends of the range
        // below do for the number of managers. What is left to chance is who gets them, and in
        // which order.
        rule.Value1 = rule.Value2 = cards;
        rule.CountDifferentManagers = Range(managers, managers);
        rule.CardType = type;
        return rule;
    }

    ChestConditionalCtx Ctx() { return {Game.Get<SystemContext>(), Game.Mission(), Game.Get<const IDbContext>()}; }

    // Cards by manager, and "cogs".
    std::map<std::string, int> Roll(const ManagersCardChestConditional& rule) {
        std::map<std::string, int> got;
        for (const RewardPtr& reward : rule.GetRewards(Ctx())) {
            // A manager may appear only once in a deal, so a second reward for the same one fails
            // here. Anything that is neither cards nor a game resource makes the cast below throw.
            if (const auto* cards = dynamic_cast<const ManagersCardReward*>(reward.get()))
                EXPECT_TRUE(got.emplace(cards->Id.Id(), cards->Amount).second);
            else
                got["cogs"] = static_cast<int>(dynamic_cast<const GameResourceReward&>(*reward).Amount);
        }
        return got;
    }

    // Gives the cards, and says how many there were.
    double Open(const ChestConditional& rule) {
        double cards = 0;
        // The whole deal is rolled before its first reward is granted. Cogs are skipped, neither
        // granted nor counted. Waiting for each grant means that the next Open() already sees the
        // smaller need.
        for (const RewardPtr& reward : rule.GetRewards(Ctx())) {
            const auto* some = dynamic_cast<const ManagersCardReward*>(reward.get());
            if (!some) continue;
            Finance().ProcessAsync(reward).Result();
            cards += some->Amount;
        }
        return cards;
    }
};

} // namespace

TEST_F(Managers, KeepLevelsAndCardsFromIslandToIsland) {
    const int managers = Game.Get<const IDbContext>().All<ManagerDefinition>().Count();
    EXPECT_EQ(Game.Mission().AllOf<CManager>().Count(), managers);
    EXPECT_TRUE(Game.Manager("Wren").Has<CIsNew>());
    Set("Wren", 3, 2);
    Set("Bram", 9, 0); // of a build that had more levels
    Game.Manager("Wren").Remove<CIsNew>();

    Game.Island = 2;
    Game.Restart();
    EXPECT_EQ(Game.Mission().AllOf<CManager>().Count(), managers);
    EXPECT_EQ(Game.Manager("Wren").GetValue<CManagerLevel>(), 3);
    EXPECT_EQ(Game.Manager("Wren").GetValue<CCardCount>(), 2);
    EXPECT_FALSE(Game.Manager("Wren").Has<CIsNew>());
    EXPECT_TRUE(Game.Manager("Ilka").Has<CIsNew>());
    // The stored 9 comes back as 5, the last level there is.
    EXPECT_EQ(Game.Manager("Bram").GetValue<CManagerLevel>(), 5);
    // Wren's level 3 stands for the third multiplier, 5. Dorrit is still at level 0 and adds no
    // factor.
    EXPECT_EQ(Game.Slot("Shredder_01").GetValue<CManagerMultiplier>(), 5);

    Game.BeforeLoading = [](Container& project) {
        // Stored levels belong to a segment. When the storage names a different one at loading,
        // Wren begins at level 0 again.
        project.Get<PlayerProfileService>().GetRaw<ManagersStorage>()->SegmentId = DbEntityId("Regatta");
    };
    Game.Restart();
    EXPECT_EQ(Game.Manager("Wren").GetValue<CManagerLevel>(), 0);
}

TEST_F(Managers, MultiplyTheIncomeOfTheirBuilding) {
    Entity& shredder = Game.Slot("Shredder_01");
    shredder.Add<COpened>();
    Set("Neva", 1, 0); // her building is on another island
    const double plain = shredder.GetValue<CIncomePerSec>();
    EXPECT_GT(plain, 0);
    EXPECT_TRUE(shredder.Has<CAutomationManagerPrice>());
    EXPECT_TRUE(Game.Mission().AllOf<CManagerPurchased>().IsEmpty());

    Set("Wren", 1, 0);
    Set("Dorrit", 2, 0);
    // Managers of the same building multiply each other: Wren's 2 at level 1 times Dorrit's 3 at
    // level 2 makes 6, where adding would make 5.
    EXPECT_NEAR(shredder.GetValue<CIncomePerSec>(), 6 * plain, 1e-3);
    EXPECT_EQ(Game.Mission().AllOf<CManagerPurchased>().GetSingleEntity(), &shredder);
    EXPECT_EQ(Game.Slot("Press_01").GetValue<CManagerMultiplier>(), 1);
}

TEST_F(Managers, CountTheCardsThatTheyLack) {
    Set("Wren", 3, 15);
    const std::vector<ManagerLevelDefinition>& levels = GetManagerDef(Game.Manager("Wren"))->Levels;
    // From level 3 two steps remain, to 4 and to 5, and the 15 cards in hand count towards their
    // sum.
    EXPECT_EQ(Game.Manager("Wren").GetValue<CMissingCardCountTillForMaxLevel>(),
        levels[3].RequiredCards + levels[4].RequiredCards - 15);
    EXPECT_FALSE(Game.Mission().Has<CAllManagerMaxLevel>());

    // The levels stay as they are: holding enough cards for all remaining steps is sufficient for
    // the flag. It is taken back below, as soon as one manager is a single card short.
    for (Entity& manager : Game.Mission().AllOf<CManager>()) manager.Set<CCardCount>(1000);
    Game.Run(0.1);
    EXPECT_TRUE(Game.Mission().Has<CAllManagerMaxLevel>());
    Set("Wren", 4, levels[4].RequiredCards - 1);
    EXPECT_FALSE(Game.Mission().Has<CAllManagerMaxLevel>());
}

TEST_F(Managers, CanRiseWhenHiredAtWorkAndPaidFor) {
    // Asking spends nothing, and Set() overwrites level and cards, so the calls differ only in
    // their arguments, the opened shredder and the cogs given so far.
    const auto can = [&](int level, int cards) {
        Set("Wren", level, cards);
        return CanUpgradeManager(Game.Mission(), Game.Manager("Wren"), Finance());
    };
    Game.Give(GameResourceId::UpgradeCurrency, 40);
    EXPECT_FALSE(can(1, 8)); // the shredder is closed
    Game.Slot("Shredder_01").Add<COpened>();
    EXPECT_TRUE(can(1, 8));
    EXPECT_FALSE(can(1, 7));
    // Level 0 means not hired yet, and cards alone do not change that.
    EXPECT_FALSE(can(0, 100));
    EXPECT_FALSE(can(2, 100)); // cogs
    Game.Give(GameResourceId::UpgradeCurrency, 10000);
    // Level 5 is the last, so neither cards nor cogs help.
    EXPECT_FALSE(can(5, 100));
}

TEST_F(Managers, CardsAreGrantedAndSpent) {
    const PricePtr price = std::make_shared<ManagersCardPrice>(Wren, 4);
    const auto three = std::make_shared<ManagersCardReward>(Wren, 3);
    std::vector<bool> heard;
    // The callback writes to the vector above, which is declared first and therefore outlives the
    // subscription.
    const Subscription enough = Finance().SubscribeEnoughChanged(price, [&](bool is) { heard.push_back(is); });

    Game.RunUntil(Finance().ProcessAsync(three));
    EXPECT_THROW(Game.RunUntil(Finance().ProcessAsync(price)), NotEnoughResourceException);
    // Half as much again is 4.5 cards, of which 4 are granted. The refused payment took nothing,
    // so 3 + 4 - 4 leaves the 3 expected below.
    Game.RunUntil(Finance().ProcessAsync(Multiply(three, 1.5f)));
    Game.RunUntil(Finance().ProcessAsync(price));
    EXPECT_EQ(Game.Manager("Wren").GetValue<CCardCount>(), 3);
    // The first value comes with subscribing. The grant that reaches only 3 of 4 cards is not
    // reported, since the answer stays false; 7 cards turn it true, and paying turns it back.
    EXPECT_THAT(heard, ElementsAre(false, true, false));
    EXPECT_EQ(Finance().GetLabel(three), "+3");
    EXPECT_EQ(Finance().GetLabel(Multiply(three, 0)), "");

    const DbEntityId stranger("Stranger");
    EXPECT_FALSE(Finance().IsEnough(std::make_shared<ManagersCardPrice>(stranger, 1)));
    // A reward for an unknown manager is logged as an error and does not throw, unlike the
    // ManagersCardAmountReward below.
    Game.RunUntil(Finance().ProcessAsync(std::make_shared<ManagersCardReward>(stranger, 1)));
    EXPECT_THAT(Game.TakeErrors(), ElementsAre(HasSubstr("'Stranger'")));
    EXPECT_THROW(
        Game.RunUntil(Finance().ProcessAsync(std::make_shared<ManagersCardAmountReward>())), InvalidOperationError);
}

TEST_F(Managers, LevelsAreGrantedUpToTheLastAndAnnounced) {
    const auto grant = [&](int levels) {
        auto reward = std::make_shared<ManagersLevelReward>();
        reward->Id = Wren;
        reward->LvlCount = levels;
        NoticeCollector told;
        Finance().Give(reward, told);
        const auto& notice = dynamic_cast<const ManagerNotice&>(*told.Notices().at(0));
        return std::tuple(notice.IsNew, notice.PreviousMultiplier, notice.CurrentMultiplier);
    };
    // A newly hired manager is announced with the multiplier of level 1 on both sides, 2 and 2,
    // not with a rise from 1.
    EXPECT_EQ(grant(1), std::tuple(true, 2, 2));
    // Thirty levels on top of level 1 stop at level 5, so the multiplier goes from 2 to 12.
    EXPECT_EQ(grant(30), std::tuple(false, 2, 12));
    EXPECT_EQ(Game.Manager("Wren").GetValue<CManagerLevel>(), 5);
}

TEST_F(Managers, CardShowsThisLevelAndTheNext) {
    Set("Wren", 0, 2);
    const auto& controller = Game.Get<ManagersController>();
    const ManagerItemViewModel now = controller.ToViewModel(Game.Manager("Wren"));
    EXPECT_THAT(now.Name, HasSubstr("Wren"));
    EXPECT_EQ(std::tuple(now.CurrentCardCount, now.NextCardCount, now.CurrentMultiplier, now.NextMultiplier),
        std::tuple(2, 3, 1, 2));

    // The level passed here takes the place of the manager's own, which is still 0. At the last
    // level there is nothing next to show.
    const ManagerItemViewModel last = controller.ToViewModel(Game.Manager("Wren"), 5);
    EXPECT_EQ(last.CurrentMultiplier, 12);
    EXPECT_FALSE(last.NextCardCount || last.NextMultiplier);
}

TEST_F(Managers, CardsForAnotherLocationAreAFaultOfTheContent) {
    const auto& configs = Game.Get<const IDbContext>();
    // The definition is changed in place, so the second check sees the new location without a
    // reload. The same list serves both checks because the first adds nothing to it.
    auto& mission = const_cast<MissionDefinition&>(*configs.Get<MissionDefinition>(DbEntityId("2")));
    mission.CompleteReward =
        std::make_shared<PackReward>(std::vector<RewardPtr>{std::make_shared<ManagersCardReward>(Wren, 1)});
    std::vector<std::string> faults;
    CheckManagerCards(configs, faults);
    EXPECT_THAT(faults, IsEmpty());

    mission.LocationId = DbEntityId("Regatta");
    CheckManagerCards(configs, faults);
    EXPECT_THAT(faults, ElementsAre(HasSubstr("'Wren' is a manager of another location")));
}

TEST_F(ChestCards, AreSharedEvenly) {
    const auto amounts = [&](double cards, int managers) {
        // A multiset sorts the shares, so it does not matter which manager receives the odd card.
        std::multiset<int> dealt;
        for (const auto& [manager, amount] : Roll(Rule(cards, managers))) dealt.insert(amount);
        return dealt;
    };
    EXPECT_THAT(amounts(10, 3), ElementsAre(3, 3, 4));
    EXPECT_THAT(amounts(10, 7), ElementsAre(3, 3, 4)); // only three have such cards
    // Asking for 0 managers still deals to one, and the fraction is dropped: 10.9 becomes 10.
    // Likewise 0.9 becomes 0 below, and nothing is dealt.
    EXPECT_THAT(amounts(10.9, 0), ElementsAre(10));
    EXPECT_THAT(amounts(1, 3), ElementsAre(1));
    EXPECT_THAT(amounts(2, 3), ElementsAre(1, 1));
    EXPECT_THAT(amounts(0.9, 3), IsEmpty());
}

TEST_F(ChestCards, ThatNobodyNeedsBecomeCogs) {
    const int lastLevel = GetManagerDef(Game.Manager("Wren"))->Levels[4].RequiredCards;
    Set("Wren", 4, lastLevel - 2); // lacks 2, and a missing card of level 4 costs 3
    Set("Ilka", 0, 1000);
    using Outcome = std::map<std::string, int>;
    std::set<Outcome> seen;
    // The order of dealing decides. If Wren comes first, she takes 2 of her 5 and Bram gets the
    // other 8. If Bram comes first, he takes 5, Wren 2, and the 3 left over become 9 cogs. Forty
    // rolls make it all but certain that both turn up.
    for (int i = 0; i < 40; ++i) seen.insert(Roll(Rule(10, 2)));
    EXPECT_THAT(
        seen, UnorderedElementsAre(Outcome{{"Wren", 2}, {"Bram", 8}}, Outcome{{"Bram", 5}, {"Wren", 2}, {"cogs", 9}}));
}

TEST_F(ChestCards, AreNeverMoreThanTheLastLevelTakesHoweverManyChestsOpenAtOnce) {
    const int lastLevel = GetManagerDef(Game.Manager("Wren"))->Levels[4].RequiredCards;
    for (Entity& manager : Game.Mission().AllOf<CManager>()) {
        manager.Set<CManagerLevel>(4);
        manager.Set<CCardCount>(lastLevel - 20);
    }
    std::vector<RewardPtr> chests;
    for (const ChestDefinition* chest : Game.Get<const IDbContext>().All<ChestDefinition>())
        chests.insert(chests.end(), 5, std::make_shared<ChestReward>(chest->Id));
    NoticeCollector told;
    Finance().Give(std::make_shared<PackReward>(chests), told);
    // Equality checks both sides: the chests held at least the 20 cards that each of these lacked,
    // and none of the surplus was added.
    for (const char* manager : {"Wren", "Bram", "Ilka", "Marit", "Dorrit"})
        EXPECT_EQ(Game.Manager(manager).GetValue<CCardCount>(), lastLevel) << manager;
}

TEST_F(ChestCards, AreToldOfAsFarAsSomebodyCanTakeThem) {
    const auto least = [&](const ManagersCardChestConditional& rule) {
        return ChestRewardController::MinimumText(rule.GetMinimum(Ctx()));
    };
    ManagersCardChestConditional rare = Rule(8, 1, ManagerCardType::Middle);
    rare.UseManagersFromLevel = DbEntityId("current");
    rare.ForceDropManagers = {DbEntityId("Moulding_01")}; // on the next island
    // The forced building is not on the current island, so nobody qualifies and no card can be
    // promised.
    EXPECT_EQ(least(rare), "0");
    EXPECT_EQ(least(Rule(11, 2)), "11");
    const int lastLevel = GetManagerDef(Game.Manager("Wren"))->Levels[4].RequiredCards;
    Set("Wren", 4, lastLevel - 2);
    // In the worst case Wren is the one chosen and takes only 2.
    EXPECT_EQ(least(Rule(10, 1)), "2 +");
    // In the worst case Wren takes 2 of her share of 5 after the other manager has taken 5, which
    // makes 7.
    EXPECT_EQ(least(Rule(10, 2)), "7 +");
}

TEST_F(ChestCards, OfChestsThatOpenInARowArePromisedAsTheWorstLuckDealsThem) {
    // Plain random draws would rarely hit the worst deal. The generator has its default seed, so a
    // failure repeats.
    Random::Global() = Random([dice = std::mt19937_64()]() mutable { // every other draw is at an end of its range
        const std::uint64_t bits = dice();
        return bits % 4 == 0 ? 0 : bits % 4 == 1 ? ~0ull : bits;
    });
    const ChestDefinition* chest = Game.Get<const IDbContext>().Get<ChestDefinition>(DbEntityId("chest_large"));
    for (const int missing : {10, 17, 23, 30}) {
        const auto startAnew = [&] {
            for (Entity& manager : Game.Mission().AllOf<CManager>()) {
                manager.Set<CManagerLevel>(4);
                manager.Set<CCardCount>(GetManagerDef(manager)->Levels[4].RequiredCards - missing);
            }
        };
        for (const auto& rule : chest->Conditionals) {
            if (!dynamic_cast<const ManagersCardChestConditional*>(rule.get())) continue;
            startAnew();
            std::vector<double> promised, fewest(3, 100);
            // Each pass promises for one chest further in the row: the context lists 0, then 1,
            // then 2 chests opened before.
            for (ChestConditionalCtx ctx = Ctx(); promised.size() < 3; ctx.OpenedBefore.push_back(chest))
                promised.push_back(rule->GetMinimum(ctx).Sum);
            for (int i = 0; i < 3000; ++i) {
                startAnew();
                // The three chests are opened one after another without a reset, so each finds
                // fewer cards missing than the one before. Only the least of each place in the row
                // is kept.
                for (double& least : fewest) least = std::min(least, Open(*rule));
            }
            // A promise must be exact: higher than the fewest cards seen would be false, lower
            // would undersell the chest.
            EXPECT_EQ(promised, fewest) << missing;
        }
    }
}

TEST_F(ChestCards, GoOnlyToThoseWhomTheRuleAdmits) {
    ManagersCardChestConditional rule = Rule(4, 4, ManagerCardType::Middle);
    rule.UseManagersFromLevel = DbEntityId("current");
    EXPECT_THAT(Roll(rule), ElementsAre(Pair("Marit", 4)));
    rule.UseManagersFromLevel = DbEntityId("2");
    EXPECT_THAT(Roll(rule), ElementsAre(Pair("Joss", 2), Pair("Marit", 2)));
    // Forced buildings narrow the choice and do not add to it: Marit, admitted a moment ago, now
    // gets nothing.
    rule.ForceDropManagers = {DbEntityId("Moulding_01"), DbEntityId("Rope_01")};
    EXPECT_THAT(Roll(rule), ElementsAre(Pair("Joss", 4)));
    rule.UseManagersFromLevel = DbEntityId("current");
    // Both conditions have to hold, and here no manager meets both, so the 4 cards turn into 4
    // cogs.
    EXPECT_THAT(Roll(rule), ElementsAre(Pair("cogs", 4)));
}
