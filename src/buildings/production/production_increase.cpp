/*
 * Settles one building's CProductionIncrease from its extra income and its double income, and
 * removes it when it has neither.
 */
#include "buildings/production/production_increase.h"

#include "buildings/model/bonus_components.h"
#include "buildings/production/buildings_param_controller.h"

#include <algorithm>

namespace Client {

void SettleProductionIncrease(const GameContext& game, Entity& building) {
    const bool isRaised =
        building.Has<CExtraProductionIncreaseMultiplier>() || building.Has<CDoubleProductionIncreaseTotal>();
    if (!isRaised) return building.Remove<CProductionIncrease>();
    // The multiplier must not be 0. Extra 6 over a multiplier of 2 gives 3, which beats a double
    // total of 2.
    const float extra = building.GetValue<CExtraProductionIncreaseMultiplier>(0) / GetProductionBonusMultiplier(game);
    building.Set<CProductionIncrease>(std::max(extra, building.GetValue<CDoubleProductionIncreaseTotal>(1)));
}

} // namespace Client
