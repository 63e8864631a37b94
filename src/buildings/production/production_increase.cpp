#include "buildings/production/production_increase.h"

#include "buildings/model/bonus_components.h"
#include "buildings/production/buildings_param_controller.h"

#include <algorithm>

namespace Client {

static float CalcBonusFactor(const Entity& building, float ladder, float doubled) {
    return std::max(building.GetValue<CExtraProductionIncreaseMultiplier>(0), ladder * doubled);
}

double CalcIncomePerSecond(const GameContext& game, const Entity& building, float ladder, float doubled) {
    const float factorNow = GetProductionBonusMultiplier(game) * building.GetValue<CProductionIncrease>(1);
    return GetIncomePerSecond(building) * CalcBonusFactor(building, ladder, doubled) / factorNow;
}

void SettleProductionIncrease(const GameContext& game, Entity& building) {
    const bool isRaised =
        building.Has<CExtraProductionIncreaseMultiplier>() || building.Has<CDoubleProductionIncreaseTotal>();
    if (!isRaised) return building.Remove<CProductionIncrease>();
    const float ladder = GetProductionBonusMultiplier(game);
    building.Set<CProductionIncrease>(
        CalcBonusFactor(building, ladder, building.GetValue<CDoubleProductionIncreaseTotal>(1)) / ladder);
}

} // namespace Client
