#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/rewards/reward_processor.h"

namespace QEcs {
class GameContext;
}
namespace Vantor {
class IDbContext;
}

namespace Client {

// One step of the ladder, for its full time, in the place of the one that runs.
struct ProductionBonusReward : IReward {
    DbEntityId BonusId;

    std::string LogText() const override { return "ProductionBonusReward: " + BonusId.Id(); }
};

class ProductionBonusesRewardProcessor : public RewardProcessor<ProductionBonusReward> {
public:
    ProductionBonusesRewardProcessor(QEcs::GameContext& game, const IDbContext& configs)
        : _game(game), _configs(configs) {}

    void Give(const ProductionBonusReward& reward, const Grant& grant) override;
    std::string GetLabel(const ProductionBonusReward& reward, LabelOptions) const override; // the multiplier: "1.5"

private:
    QEcs::GameContext& _game;
    const IDbContext& _configs;
};

} // namespace Client
