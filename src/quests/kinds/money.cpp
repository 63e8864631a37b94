#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "quests/kinds/quest_island.h"
#include "quests/kinds/quest_task.h"

// What the player earns and spends. Whoever subscribes to a resource is told its amount at once, which is these tasks'
// first look.
namespace Client {

// Coins. Unless the quest is relative, those that the player has at its first start count too.
struct EarnedSoftTaskDefinition : IQuestTaskWithTarget {};
struct EarnedSoftTask : QuestTaskOf<EarnedSoftTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        const GameResourceId& coins = GameResourceId::SoftCurrency;
        if (_task.IsRelative) SetPreviousValue(_wallet.Get(coins));
        Keep(_wallet.AddResourceChanged(coins, [this](auto&, auto&, const BigInt& amount) { Observe(amount); }));
    }

    std::string GetTitleConcreteArg() const override {
        return _finance.GetLabel(GameResourceReward::Soft(_task.TargetValue.ToDouble()));
    }
    std::optional<QuestHint> Hint() const override { return NoHint; }
};

// Cogs that come in while it runs.
struct EarnedUpgradeTaskDefinition : IQuestTaskWithTarget {};
struct EarnedUpgradeTask : QuestTaskOf<EarnedUpgradeTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        const GameResourceId& cogs = GameResourceId::UpgradeCurrency;
        SetPreviousValue(_wallet.Get(cogs));
        Keep(_wallet.AddResourceChanged(cogs, [this](auto&, auto&, const BigInt& amount) { Observe(amount); }));
    }

    std::string GetTitleConcreteArg() const override {
        return _finance.GetLabel(GameResourceReward::Upgrade(_task.TargetValue.ToDouble()));
    }
    std::optional<QuestHint> Hint() const override { return NoHint; }
};

// Cogs that go out: here the falls count.
struct SpentUpgradeTaskDefinition : IQuestTaskWithTarget {};
struct SpentUpgradeTask : QuestTaskOf<SpentUpgradeTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        Keep(_wallet.AddResourceChanged(GameResourceId::UpgradeCurrency, [this](auto&, auto&, const BigInt& amount) {
            const BigInt fall = PreviousValue() - amount;
            SetPreviousValue(amount);
            if (fall > 0) Advance(fall);
        }));
    }

    std::string GetTitleConcreteArg() const override {
        return _finance.GetLabel(GameResourceReward::Upgrade(_task.TargetValue.ToDouble()));
    }
    std::optional<QuestHint> Hint() const override { return NoHint; }

    static std::string FindFault(const Record& task, const QuestIsland& island) {
        const BigInt most = island.TrainingOfNewcomers().Cogs;
        if (task.TargetValue <= most) return "";
        return Text::Format("With the other quests' cards new managers take {0} cogs", most);
    }
};

void DescribeMoneyQuests(TypeRegistry& types) {
    DescribeRelativeQuest<EarnedSoftTask>(types, "c1345a2b-8284-4f26-a7a7-23783ca89da5");
    DescribeRelativeQuest<EarnedUpgradeTask>(types, "fbb0d2d5-5566-4e94-a5cc-5e4be9c4ad09");
    DescribeQuest<SpentUpgradeTask>(types, "c8481c1e-9ef5-4d47-8578-9ba777543298");
}

} // namespace Client
