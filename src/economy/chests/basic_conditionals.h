#pragma once

#include "economy/chests/chest_conditional.h"
#include "economy/finance/rewards/basic_rewards.h"

// The rules of chests that need nothing but the economy.
namespace Client {

struct SoftCurrencyChestConditional : ChestConditional {
    std::vector<RewardPtr> GetRewards(const ChestConditionalCtx&) const override {
        return {GameResourceReward::Soft(GetRandomAmount())};
    }
};

struct HardCurrencyChestConditional : ChestConditional {
    std::vector<RewardPtr> GetRewards(const ChestConditionalCtx&) const override {
        return {GameResourceReward::Hard(GetRandomAmount())};
    }
};

struct UpgradeCurrencyChestConditional : ChestConditional {
    std::vector<RewardPtr> GetRewards(const ChestConditionalCtx&) const override {
        return {GameResourceReward::Upgrade(GetRandomAmount())};
    }
};

// Seconds of income, for the chests of quests only. The chest itself passes it over: the quest rolls it, and lays the
// coins in as an additional reward.
struct IncomeTimeChestConditional : ChestConditional {
    std::vector<RewardPtr> GetRewards(const ChestConditionalCtx&) const override {
        return {GameResourceReward::Soft(GetRandomAmount())};
    }
};

// Always the same.
struct RewardChestConditional : ChestConditional {
    std::vector<RewardPtr> Reward;

    std::vector<RewardPtr> GetRewards(const ChestConditionalCtx&) const override { return Reward; }
    bool HasAmount() const override { return false; }
};

} // namespace Client
