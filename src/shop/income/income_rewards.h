#pragma once

#include "buildings/model/bonus_components.h"
#include "economy/finance/rewards/reward_processor.h"
#include "ecs/contexts/game_context.h"
#include "shop/income/components.h"

// The two bonuses that the player buys once and keeps on all islands.
namespace Client {

// Every building earns twice as much.
struct DoubleIncomeReward : IReward {
    std::string LogText() const override { return "DoubleIncomeReward"; }
};

// The works go on for longer while the player is away.
struct OfflineIncomeReward : IReward {
    std::string LogText() const override { return "OfflineIncomeReward"; }
};

// Granting either sets its marker.
template <class TReward, class TMarker> class IncomeBonusProcessor : public RewardProcessor<TReward> {
public:
    explicit IncomeBonusProcessor(QEcs::GameContext& game) : _game(game) {}

    void Give(const TReward&, const Grant& grant) override {
        _game.SetFlag<TMarker>(true);
        grant.Announce();
    }

private:
    QEcs::GameContext& _game;
};

using DoubleIncomeRewardProcessor = IncomeBonusProcessor<DoubleIncomeReward, CDoubleIncomePurchased>;
using OfflineIncomeProcessor = IncomeBonusProcessor<OfflineIncomeReward, COfflineRewardPurchased>;

} // namespace Client
