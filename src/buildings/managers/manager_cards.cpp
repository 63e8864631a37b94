#include "buildings/managers/manager_cards.h"

#include "base/text/format.h"
#include "base/text/numbers.h"
#include "buildings/managers/manager_queries.h"
#include "economy/finance/rewards/basic_rewards.h"

#include <algorithm>
#include <map>

namespace Client {

std::string ManagersCardPrice::LogText() const { return Text::Format("{0}={1}", Id, Amount); }

RewardPtr ManagersCardReward::GetMultiplied(float multiplier) const {
    return WithAmount(*this, &ManagersCardReward::Amount, ToInt(static_cast<float>(Amount) * multiplier));
}

std::string ManagersCardReward::LogText() const { return Text::Format("{0}={1}", Id, Amount); }

std::string ManagersCardAmountReward::LogText() const { return std::to_string(Amount); }

std::string ManagersLevelReward::LogText() const { return Text::Format("{0}={1}", Id, LvlCount); }

// Cards for those in need

namespace {

// Those of this island. Who has enough cards for the next level waits for cogs, and who has no building yet for that.
std::vector<const Entity*> ByNeed(GameContext& game) {
    std::vector<const Entity*> managers;
    for (const Entity& manager : game.AllOf<CManager>())
        if (GetManagerDef(manager)->Status == ManagerStatus::Unlock && GetSlotForManager(game, manager))
            managers.push_back(&manager);
    std::ranges::sort(managers, {}, [&](const Entity* manager) {
        const int lacking = GetRequiredCardCount(*manager).value_or(0) - manager->GetValue<CCardCount>();
        return std::tuple(!IsManagerSlotOpened(game, *manager), lacking <= 0, lacking);
    });
    return managers;
}

} // namespace

std::vector<RewardPtr> CardsForThoseInNeed(GameContext& game, const std::vector<RewardPtr>& rewards) {
    std::vector<RewardPtr> given;
    std::map<const Entity*, int> dealt;
    const auto deal = [&](const Entity& manager, const ManagersCardReward& cards, int& left) {
        const int amount = std::min(left, MissingCards(manager) - dealt[&manager]);
        if (amount <= 0) return;
        auto share = std::make_shared<ManagersCardReward>(cards);
        share->Id = GetManagerDef(manager)->Id;
        share->Amount = amount;
        given.push_back(std::move(share));
        dealt[&manager] += amount;
        left -= amount;
    };

    for (const RewardPtr& reward : rewards) {
        const auto* cards = dynamic_cast<const ManagersCardReward*>(reward.get());
        const Entity* named = cards ? GetManager(game, cards->Id) : nullptr;
        if (!named) {
            given.push_back(reward);
            continue;
        }
        int left = cards->Amount;
        deal(*named, *cards, left);
        if (left == 0) continue;
        for (const Entity* other : ByNeed(game)) deal(*other, *cards, left);
        if (const int cogs = left * CogsPerCard(game, GetManagerDef(*named)->CardType); cogs > 0)
            given.push_back(GameResourceReward::Upgrade(cogs, {}, cards->AnalyticsId));
    }
    return given;
}

} // namespace Client
