/*
 * Carries the state of the daily gifts between the game context and the saved record: the tick
 * from which the next is due, and the id of its row.
 */
#include "bonuses/daily/daily_bonus_ecs_model.h"

#include "ecs/contexts/game_context.h"

namespace Client {

std::shared_ptr<DailyBonusStorage> DailyBonusEcsModel::Save() {
    auto record = std::make_shared<DailyBonusStorage>();
    record->Tick = _game.GetValue<CLastGetDailyBonusTick>();
    record->LastBonusId = _game.GetValue<CLastDailyBonusId>();
    return record;
}

bool DailyBonusEcsModel::Load(std::shared_ptr<DailyBonusStorage> saved) {
    _game.Set<CLastDailyBonusId>(saved && !saved->LastBonusId.IsEmpty() ? saved->LastBonusId : DbEntityId("1"));
    // Without a saved tick the component is removed, so none from before the load remains.
    if (saved && saved->Tick)
        _game.Set<CLastGetDailyBonusTick>(*saved->Tick);
    else
        _game.Remove<CLastGetDailyBonusTick>();
    return true;
}

} // namespace Client
