/*
 * Carries the two income bonuses between the game context and the save: a marker becomes a bool,
 * and the bool a marker again.
 */
#include "shop/income/bonuses_ecs_model.h"

#include "buildings/model/bonus_components.h"
#include "ecs/contexts/game_context.h"
#include "shop/income/components.h"

namespace Client {

std::shared_ptr<BonusesStorage> BonusesEcsModel::Save() {
    auto record = std::make_shared<BonusesStorage>();
    record->DoubleIncome = _game.Has<CDoubleIncomePurchased>();
    record->OfflineIncomePurchased = _game.Has<COfflineRewardPurchased>();
    return record;
}

bool BonusesEcsModel::Load(std::shared_ptr<BonusesStorage> saved) {
    // Without a saved record both flags are set to false, so no bonus lingers from an earlier
    // state.
    _game.SetFlag<CDoubleIncomePurchased>(saved && saved->DoubleIncome);
    _game.SetFlag<COfflineRewardPurchased>(saved && saved->OfflineIncomePurchased);
    return true;
}

} // namespace Client
