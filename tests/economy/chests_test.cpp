/*
 * Tests what a chest gives when it is granted in the real game, and what can be read from its
 * rules without a roll. The fixture adds a processor for a reward known only here. Several tests
 * rewrite the rules of a chest definition in place, grant a ChestReward through the finance
 * processor, then read balances from the model and texts from the two windows. Giving and showing
 * are apart: balances change at once, while the task of a shown grant ends only after its windows
 * have closed.
 */
#include "economy/catalogue_test.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_reward_controller.h"
#include "economy/floor.h"

#include <cmath>
#include <set>

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

namespace {

using enum RandomGeneratorMode;

// Under MinMax the two values are the least and the most. Under MinAndProbability they are a sure
// amount and the chance of one more. Passing {} as the mode gives the zero value of the enum,
// which the tests use for a rule without a mode.
template <class T> std::shared_ptr<T> ChestRule(RandomGeneratorMode mode, double value1, double value2) {
    const auto rule = std::make_shared<T>();
    rule->Mode = mode;
    rule->Value1 = value1;
    rule->Value2 = value2;
    return rule;
}

// A reward from a higher floor that tells of itself even out of a chest, and the rule that gives it.
struct CardsReward : IReward {
    std::string LogText() const override { return "Cards"; }
};
struct CardsProcessor : RewardProcessor<CardsReward> {
    void Give(const CardsReward&, const Grant& grant) override {
        EXPECT_TRUE(grant.Options.IsFromChest);
        // The notice goes straight to the grant's collection, so "Cards" reaches the reward window
        // on its own, after the notice of the chest.
        grant.Notices.AddNotice(std::make_shared<RewardNotice>(grant.Reward, ""));
    }
};
// GetRewards ignores the mode and both values: one CardsReward comes out whatever was set.
// CardType matters only where the least amounts are grouped by card type.
struct CardsRule : ChestConditional {
    int CardType = 0;
    std::vector<RewardPtr> GetRewards(const ChestConditionalCtx&) const override {
        return {std::make_shared<CardsReward>()};
    }
};

class Chests : public CatalogueTest {
protected:
    Chests() {
        // Bound before the start, so that a CardsReward found in a chest has a processor to give
        // it.
        _game.AddBindings([](Container& project) { project.Bind<CardsProcessor>().As<IRewardProcessor>(); });
        _game.Start();
    }
    static std::shared_ptr<ChestReward> Chest(const char* id) { return std::make_shared<ChestReward>(DbEntityId(id)); }
};

TEST_F(Chests, RollEveryAmountOfTheirRange) {
    Edit<ChestDefinition>("chest_daily").Conditionals.resize(2); // without its cards, which may turn into cogs
    std::set<std::int64_t> cogs;
    for (int i = 0; i < 400; ++i) {
        // Cogs are cleared before each chest so that every roll is read alone. Pearls are left to
        // add up over all 400.
        Model().Set(Cogs, 0);
        Finance().ProcessAsync(Chest("chest_daily"), false, {.NotifyEnabled = false}).Result();
        cogs.insert(Model().Get(Cogs).ToInt64());
    }
    // The set is sorted and has no doubles, so this proves both that each of the eleven amounts
    // occurs and that none lies outside the range.
    EXPECT_THAT(cogs, ElementsAre(10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20));
    // 400 chests at 1.5 pearls on average make 600. The standard deviation is 10, so the tolerance
    // is four of them.
    EXPECT_NEAR(Model().Get(Pearls).ToDouble(), 600, 40); // one, and half the time two
    EXPECT_TRUE(_rewards.Shown.empty());
}

TEST_F(Chests, OneNoticeTellsOfAllContentsAndComesFirst) {
    const auto fixed = std::make_shared<RewardChestConditional>();
    fixed->Reward = {GameResourceReward::Hard(2)};
    Edit<ChestDefinition>("chest_small").Conditionals = {std::make_shared<CardsRule>(), fixed,
        ChestRule<SoftCurrencyChestConditional>(MinMax, 7, 7),
        ChestRule<IncomeTimeChestConditional>(MinMax, 60, 60)}; // which is for a quest to roll
    const auto chest = Chest("chest_small");
    chest->AdditionalRewards = {GameResourceReward::Upgrade(3)};

    const Task<> grant = Finance().ProcessAsync(chest);
    // The balances are checked before any frame runs: the contents are given during the call, not
    // when the window closes.
    EXPECT_EQ(Model().Get(Pearls), 2);
    EXPECT_EQ(Model().Get(Coins), 7);
    EXPECT_EQ(Model().Get(Cogs), 3);
    _game.RunUntil(grant);
    EXPECT_THAT(_rewards.Shown, ElementsAre("[Chest chest_small]", "Cards"));
    // The contents follow the order of the rules, and the additional rewards of the chest come
    // last.
    EXPECT_EQ(ToText(PackReward(_chests.Contents)), "PackReward=Cards,HardCurrency=2,SoftCurrency=7,UpgradeCurrency=3");
}

TEST_F(Chests, ARolledAmountIsLabelledAsWhatIsGiven) {
    EXPECT_EQ(
        Finance().GetLabel(GameResourceReward::Upgrade(10.7)), Finance().GetLabel(GameResourceReward::Upgrade(10)));
}

TEST_F(Chests, ARuleWithoutAModeGivesNothingAndFailsTheContentCheck) {
    Edit<ChestDefinition>("chest_large").Conditionals = {ChestRule<HardCurrencyChestConditional>(MinMax, 5, 5),
        ChestRule<SoftCurrencyChestConditional>({}, 1, 2), ChestRule<CardsRule>(MinAndProbability, 1, 50)};
    EXPECT_THROW(Finance().ProcessAsync(Chest("chest_large")).Result(), OutOfRangeError);
    // The first rule had already yielded 5 pearls when the second threw. None arrived, so all
    // rules are rolled before anything is given.
    EXPECT_EQ(Model().Get(Pearls), 0);

    std::vector<std::string> faults;
    CheckChests(Configs(), faults);
    // The second fault is about the cards rule, whose 50 is no probability.
    EXPECT_THAT(faults, ElementsAre(HasSubstr("conditionals[1]: Needs a mode"), HasSubstr("from 0 to 1")));
}

TEST_F(Chests, TellTheirLeastByKindWithoutARoll) {
    using namespace ChestRewardController;
    const ChestConditionalCtx ctx{_game.Get<SystemContext>(), _game.Get<GameContext>(), Configs()};
    const auto cards = [](int cardType, double least, double most) {
        const auto rule = ChestRule<CardsRule>(MinMax, least, most);
        rule->CardType = cardType;
        return rule;
    };
    ChestDefinition chest;
    chest.Conditionals = {ChestRule<SoftCurrencyChestConditional>(MinAndProbability, 5, 0.5),
        ChestRule<SoftCurrencyChestConditional>(MinMax, 10, 10), ChestRule<HardCurrencyChestConditional>(MinMax, 7, 7),
        std::make_shared<RewardChestConditional>(), cards(0, 2, 4), cards(0, 1, 1), cards(1, 0, 3), cards(2, 1, 1)};

    // 5 and 10 add up to 15. The plus sign tells that more may come, here from the chance of one
    // more.
    EXPECT_EQ(GetConditionalMinCountSum(chest, typeid(SoftCurrencyChestConditional), ctx), "15 +");
    EXPECT_EQ(GetConditionalMinCountSum(chest, typeid(HardCurrencyChestConditional), ctx), "7");
    EXPECT_EQ(GetConditionalMinCountSum(chest, typeid(UpgradeCurrencyChestConditional), ctx), "0");
    // Type 0 has 2 + 1 = 3, with a plus because its first rule goes up to 4. Type 1 has a least of
    // 0 and is left out.
    EXPECT_THAT(GetChestCardConditionalsMinCount<CardsRule>(chest, ctx), ElementsAre(Pair(0, "3 +"), Pair(2, "1")));
    EXPECT_EQ(GetChestConditionalsMinCount(chest).size(), 6u);
}

TEST(ChestRules, TwoValuesTellTheirModeAndTheMostThatIsGiven) {
    EXPECT_EQ(ChestConditional::DetectGeneratorType(0.5, 0.5), MinMax);
    EXPECT_EQ(ChestConditional::DetectGeneratorType(0, 1), MinMax);
    EXPECT_EQ(ChestConditional::DetectGeneratorType(1, 0.5), MinAndProbability);
    // Two values are a range unless the second is below the first. Comparisons with NaN are false,
    // so this pair is not taken for a range either.
    EXPECT_EQ(ChestConditional::DetectGeneratorType(1, NAN), MinAndProbability);

    double most = 0;
    ChestRule<CardsRule>(MinMax, 10, 20)->CollectMax(most);
    ChestRule<CardsRule>(MinAndProbability, 2, 0.25)->CollectMax(most);
    // CollectMax adds to the sum it is handed: 20 from the range, then 2 + 1 from the sure amount
    // and its possible extra.
    EXPECT_EQ(most, 23);
    EXPECT_THROW(ChestRule<CardsRule>({}, 1, 2)->CollectMax(most), OutOfRangeError);
}

} // namespace
