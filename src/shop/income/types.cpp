/*
 * Registers the two income rewards, their save record and the offline marker with the
 * TypeRegistry, all under one common name space.
 */
#include "ecs/components/describe_components.h"
#include "shop/floor.h"
#include "shop/income/bonuses_ecs_model.h"
#include "shop/income/income_rewards.h"

namespace Client {

void DescribeIncomeBonuses(TypeRegistry& types) {
    const std::string space = "Client.Bonuses.";
    types.Describe<DoubleIncomeReward>(space + "Definitions.DoubleIncomeReward", "6c934af7-44b8-43b1-83c6-cc5c96cfbd15")
        .Base<IReward>();
    types
        .Describe<OfflineIncomeReward>(
            space + "Definitions.OfflineIncomeReward", "7ca4b4be-2339-4d2f-abad-1d641aa2006e")
        .Base<IReward>();
    // Members are listed one by one, so a new flag in BonusesStorage needs its own line here to be
    // known to the registry.
    types.Describe<BonusesStorage>(space + "Storage.BonusesStorage", "23e6de3e-249e-4bad-a3d4-445701f9ed24")
        .Base<IProfileStorageSegment>()
        .Member("DoubleIncome", &BonusesStorage::DoubleIncome)
        .Member("OfflineIncomePurchased", &BonusesStorage::OfflineIncomePurchased);
    // Only the offline marker is registered here, not CDoubleIncomePurchased.
    DescribeComponents<COfflineRewardPurchased>(types, space + "Components", In::Game);
}

} // namespace Client
