/*
 * Takes cards from managers as payment, and gives them cards or levels as rewards. A processor
 * finds the manager's entity by the id in the price or reward and changes its components; levels
 * go through ManagersController::UpgradeManager, which also makes the notice. A reward for a
 * manager who is not found is logged and dropped, while a payment relies on IsEnough having been
 * asked first.
 */
#include "buildings/managers/manager_processors.h"

#include "base/log.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"

namespace Client {

namespace {

Entity* RewardedManager(GameContext& game, const DbEntityId& id) {
    Entity* manager = GetManager(game, id);
    if (!manager) Log::Error("A reward is for the manager '{0}', whom this location does not have", id);
    return manager;
}

} // namespace

// Paying with cards

bool ManagersCardPriceProcessor::IsEnough(const ManagersCardPrice& price) const {
    const Entity* manager = GetManager(_game, price.Id);
    // A manager who is not found can pay nothing, not even a price of 0.
    return manager && manager->GetValue<CCardCount>() >= price.Amount;
}

std::string ManagersCardPriceProcessor::GetLabel(const ManagersCardPrice& price, LabelOptions) const {
    return std::to_string(price.Amount);
}

Task<> ManagersCardPriceProcessor::ProcessAsync(const ManagersCardPrice& price, const PurchaseAdditionalInfo&) {
    // Call this only after IsEnough has said yes: that covers both the manager being here and the
    // count not falling below zero.
    GetManager(_game, price.Id)->Change<CCardCount>(-price.Amount);
    return {};
}

Task<> ManagersCardPriceProcessor::InitializeAsync(CancellationToken) {
    // The callback holds `this`, so the subscription is kept in a field for Shutdown to end.
    _cardsChanged =
        _game.AllOf<CManager, CCardCount>().OnEntityAdded.Subscribe([this](Entity&, AnyComponent) { SourceChanged(); });
    return {};
}

// Granting cards

void ManagersCardRewardProcessor::Give(const ManagersCardReward& reward, const Grant& grant) {
    Entity* manager = RewardedManager(_game, reward.Id);
    if (!manager) return;
    manager->Change<CCardCount>(reward.Amount);

    const auto given = std::make_shared<ManagersCardReward>(reward); // more may come before its chest opens
    // Level and cards are read after the change, so CardsThen includes this reward: a manager with
    // 5 cards who gets 3 has 8 here. The reward itself is const, hence the copy that takes its
    // place in the grant.
    given->LevelThen = manager->GetValue<CManagerLevel>();
    given->CardsThen = manager->GetValue<CCardCount>();
    grant.Reward = given;
}

std::string ManagersCardRewardProcessor::GetLabel(const ManagersCardReward& reward, LabelOptions) const {
    return reward.Amount < 1 ? "" : Text::Format("+{0}", reward.Amount);
}

void ManagersCardAmountRewardProcessor::Give(const ManagersCardAmountReward&, const Grant&) {
    throw InvalidOperationError("ManagerCardAmountRewardProcessor ProcessAsync - invalid void");
}

std::string ManagersCardAmountRewardProcessor::GetLabel(const ManagersCardAmountReward& reward, LabelOptions) const {
    return std::to_string(reward.Amount);
}

// Granting levels

void ManagerLevelRewardProcessor::Give(const ManagersLevelReward& reward, const Grant& grant) {
    Entity* manager = RewardedManager(_game, reward.Id);
    if (!manager) return;
    // Without notices UpgradeManager returns null and nothing is added here, but the level rises
    // all the same.
    if (NoticePtr notice = ManagersController::UpgradeManager(*manager, grant.Options.NotifyEnabled, reward.LvlCount))
        grant.Notices.AddNotice(std::move(notice));
}

std::string ManagerLevelRewardProcessor::GetLabel(const ManagersLevelReward& reward, LabelOptions) const {
    return reward.LvlCount < 1 ? "" : Text::Format("+{0}lvl", reward.LvlCount);
}

} // namespace Client
