/*
 * Carries the rated flag between the game context and the save, keeping no copy of its own.
 */
#include "services/rating/rate_us_ecs_model.h"

#include "ecs/contexts/game_context.h"

namespace Client {

std::shared_ptr<RateUsStorage> RateUsEcsModel::Save() {
    auto record = std::make_shared<RateUsStorage>();
    record->RateUsWasUsed = _game.Has<CRateUsWasUsed>();
    return record;
}

bool RateUsEcsModel::Load(std::shared_ptr<RateUsStorage> saved) {
    // Without a saved record the flag is cleared, so the player counts as not having rated.
    _game.SetFlag<CRateUsWasUsed>(saved && saved->RateUsWasUsed);
    return true;
}

} // namespace Client
