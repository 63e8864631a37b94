#pragma once

#include "bonuses/offline/idle_time_calculated_reward.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance/rewards/reward_processor.h"

// Both pay the coins for a span of time, and tell of it by an IdleTimeNotice.
namespace Client {

class BuildingsParamController;
class FinanceModel;
class GameResourceService;

// A time skip is priced when it is granted. Its label is what it would pay now.
class IdleTimeRewardProcessor : public RewardProcessor<IdleTimeReward> {
public:
    IdleTimeRewardProcessor(
        const BuildingsParamController& parameters, FinanceModel& finance, const GameResourceService& resources)
        : _parameters(parameters), _finance(finance), _resources(resources) {}

    void Give(const IdleTimeReward& reward, const Grant& grant) override;
    std::string GetLabel(const IdleTimeReward& reward, LabelOptions options) const override;

private:
    BigInt CoinsOf(const IdleTimeReward& reward) const;

    const BuildingsParamController& _parameters;
    FinanceModel& _finance;
    const GameResourceService& _resources;
};

class IdleTimeCalculatedRewardProcessor : public RewardProcessor<IdleTimeCalculatedReward> {
public:
    IdleTimeCalculatedRewardProcessor(FinanceModel& finance, const GameResourceService& resources)
        : _finance(finance), _resources(resources) {}

    void Give(const IdleTimeCalculatedReward& reward, const Grant& grant) override;
    std::string GetLabel(const IdleTimeCalculatedReward& reward, LabelOptions options) const override;

private:
    FinanceModel& _finance;
    const GameResourceService& _resources;
};

} // namespace Client
