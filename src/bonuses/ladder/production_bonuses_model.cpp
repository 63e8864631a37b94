/*
 * Writes the running bonus of the ladder into a record and starts it again from one. Both ways go
 * through the single entity that carries CProductionBonus, and both tie the record to the current
 * location's id. The step is saved by id only and looked up again among the definitions.
 */
#include "bonuses/ladder/production_bonuses_model.h"

#include "buildings/model/bonus_components.h"
#include "data/definitions/db_context.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"
#include "game/world/core_model.h"
#include "game/world/location_definition.h"

namespace Client {

std::shared_ptr<ProductionBonusesStorage> ProductionBonusesModel::Save() {
    auto record = std::make_shared<ProductionBonusesStorage>();
    record->SegmentId = _core.CurrentLocationDef()->Id;
    if (const Entity* bonus = _game.AllOf<CProductionBonus, CTimer>().First()) {
        record->BonusId = bonus->GetValue<CProductionBonus>()->Id;
        record->TimerCurrent = bonus->Get<CTimer>()->Current;
        record->TimerMax = bonus->Get<CTimer>()->Max;
    }
    return record;
}

bool ProductionBonusesModel::Load(std::shared_ptr<ProductionBonusesStorage> saved) {
    // Save makes a record even while no bonus runs, and its empty id ends here.
    if (!saved || saved->SegmentId != _core.CurrentLocationDef()->Id || saved->BonusId.IsEmpty()) return false;
    const auto* step = _configs.TryGet<ProductionBonusDefinition>(saved->BonusId);
    if (!step) return false;
    // Set goes first, because the timer is added to the entity that carries this component.
    _game.Set<CProductionBonus>(step);
    AddTimer(*_game.GetSingleEntity<CProductionBonus>(), saved->TimerCurrent, saved->TimerMax);
    return true;
}

} // namespace Client
