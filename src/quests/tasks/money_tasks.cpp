/*
 * Turns changes of the wallet into quest progress. The earning tasks pass each new amount to
 * Observe, which counts rises, while the spending task works out the falls itself and passes them
 * to Advance. The base is set before subscribing wherever earlier possessions must not count.
 */
#include "quests/tasks/money_tasks.h"

#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "quests/tasks/quest_island.h"

// Whoever subscribes to a resource is told its amount at once, which is these tasks' first look.
namespace Client {

void EarnedSoftTask::OnStart() {
    const GameResourceId& coins = GameResourceId::SoftCurrency;
    // With 100 coins at the start a relative quest counts 30 when the amount reaches 130.
    // Otherwise the base stays as the model has it.
    if (_task.IsRelative) SetPreviousValue(_wallet.Get(coins));
    Keep(_wallet.AddResourceChanged(coins, [this](auto&, auto&, const BigInt& amount) { Observe(amount); }));
}

std::string EarnedSoftTask::GetTitleConcreteArg() const {
    // Only the label goes through a double; the counting itself stays in BigInt.
    return _finance.GetLabel(GameResourceReward::Soft(_task.TargetValue.ToDouble()));
}

void EarnedUpgradeTask::OnStart() {
    const GameResourceId& cogs = GameResourceId::UpgradeCurrency;
    SetPreviousValue(_wallet.Get(cogs));
    Keep(_wallet.AddResourceChanged(cogs, [this](auto&, auto&, const BigInt& amount) { Observe(amount); }));
}

std::string EarnedUpgradeTask::GetTitleConcreteArg() const {
    return _finance.GetLabel(GameResourceReward::Upgrade(_task.TargetValue.ToDouble()));
}

void SpentUpgradeTask::OnStart() {
    Keep(_wallet.AddResourceChanged(GameResourceId::UpgradeCurrency, [this](auto&, auto&, const BigInt& amount) {
        // No base is set before subscribing: from a base of 0 the first call with 50 gives -50,
        // which does not count.
        const BigInt fall = PreviousValue() - amount;
        // The amount is kept after a rise too, so that the next fall is measured from there: 50,
        // 80, 60 is a spending of 20.
        SetPreviousValue(amount);
        if (fall > 0) Advance(fall);
    }));
}

std::string SpentUpgradeTask::GetTitleConcreteArg() const {
    return _finance.GetLabel(GameResourceReward::Upgrade(_task.TargetValue.ToDouble()));
}

std::string SpentUpgradeTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    const BigInt most = island.TrainingOfNewcomers().Cogs;
    return task.TargetValue > most ? Text::Format("With the other quests' cards new managers take {0} cogs", most) : "";
}

} // namespace Client
