#include "buildings/production/production_increase.h"

#include "buildings/model/bonus_components.h"
#include "buildings/production/buildings_param_controller.h"

#include <algorithm>

namespace Client {

void SettleProductionIncrease(const GameContext& game, Entity& building) {
    const float doubled = building.GetValue<CDoubleProductionIncreaseTotal>(1);
    if (building.Has<CExtraProductionIncreaseMultiplier>()) {
        const float extra = building.GetValue<CExtraProductionIncreaseMultiplier>();
        building.Set<CProductionIncrease>(std::max(extra / GetProductionBonusMultiplier(game), doubled));
    } else if (building.Has<CDoubleProductionIncreaseTotal>()) {
        building.Set<CProductionIncrease>(doubled);
    } else {
        building.Remove<CProductionIncrease>();
    }
}

} // namespace Client
