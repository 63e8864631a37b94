#pragma once

#include "economy/finance/finance_model.h"
#include "economy/finance/resources/game_resource_service.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance/rewards/reward_processor.h"

namespace Client {

class FinanceProcessor;

class EmptyRewardProcessor : public RewardProcessor<EmptyReward> {
public:
    void Give(const EmptyReward&, const Grant&) override {}
    std::string GetLabel(const EmptyReward& reward, LabelOptions options) const override;
};

// Adds to the finance model.
template <std::derived_from<IResourceReward> TReward> class ResourceRewardProcessor : public RewardProcessor<TReward> {
public:
    ResourceRewardProcessor(FinanceModel& model, const GameResourceService& looks) : _model(model), _looks(looks) {}

    void Give(const TReward& reward, const Grant& grant) override {
        _model.Change(reward.Id, reward.Gain(), &grant.Options);
        if (_looks.HasNotice(reward.Id)) grant.Announce();
    }

    std::string GetLabel(const TReward& reward, LabelOptions options) const override {
        return _looks.FormatLabel(reward.Id, reward.Amount, options);
    }

private:
    FinanceModel& _model;
    const GameResourceService& _looks;
};

using GameResourceRewardProcessor = ResourceRewardProcessor<GameResourceReward>;
using GameResourceBigRewardProcessor = ResourceRewardProcessor<GameResourceBigReward>;

// Puts what a pack holds into its first chest, or into an empty one, and grants the chests. Where no notices are
// wanted it grants one thing after the other.
class PackRewardProcessor : public RewardProcessor<PackReward> {
public:
    explicit PackRewardProcessor(FinanceProcessor& finance) : _finance(finance) {}

    void Give(const PackReward& pack, const Grant& grant) override;

private:
    FinanceProcessor& _finance;
};

} // namespace Client
