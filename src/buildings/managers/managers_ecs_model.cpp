/*
 * Makes the manager entities of the current location from a save, and writes their state back into
 * one. Load goes by the definitions and not by the saved records, so a manager unknown to the save
 * still gets an entity, and a record without a definition is passed over. Save marks the segment
 * with the location's id, which Load compares.
 */
#include "buildings/managers/managers_ecs_model.h"

#include "buildings/managers/manager_queries.h"
#include "game/world/core_model.h"

#include <algorithm>

namespace Client {

namespace {

void CreateManager(GameContext& game, const ManagerDefinition& definition, const ManagerStorage& saved) {
    Entity& manager = game.CreateEntity();
    // The entity keeps a pointer, so the definition has to outlive it.
    manager.Set<CManager>(&definition);
    manager.Set<CManagerLevel>(std::clamp(saved.Level, 0, definition.MaxLevel())); // a build may have had more
    manager.Set<CCardCount>(saved.CardCount);
    manager.SetFlag<CIsNew>(saved.IsNew);
}

ManagerStorage ExportManager(const Entity& manager) {
    return {.Id = GetManagerDef(manager)->Id,
        .Level = manager.GetValue<CManagerLevel>(),
        .CardCount = manager.GetValue<CCardCount>(),
        .IsNew = manager.Has<CIsNew>()};
}

} // namespace

std::shared_ptr<ManagersStorage> ManagersEcsModel::Save() {
    auto record = std::make_shared<ManagersStorage>();
    record->SegmentId = _core.CurrentLocationDef()->Id;
    for (const Entity& manager : _game.AllOf<CManager>()) record->Managers.push_back(ExportManager(manager));
    return record;
}

bool ManagersEcsModel::Load(std::shared_ptr<ManagersStorage> saved) {
    const DbEntityId& location = _core.CurrentLocationDef()->Id;
    // A save of another location is refused before any entity is made. Having no save at all is
    // not a failure.
    if (saved && saved->SegmentId != location) return false;

    const std::vector<ManagerStorage> none, &known = saved ? saved->Managers : none;
    for (const ManagerDefinition* definition : _configs.All<ManagerDefinition>()) {
        if (definition->LocationId != location) continue;
        const auto record = std::ranges::find(known, definition->Id, &ManagerStorage::Id);
        // A manager without a record starts at level 0 with no cards, marked as new.
        CreateManager(_game, *definition, record != known.end() ? *record : ManagerStorage{.IsNew = true});
    }
    return true;
}

} // namespace Client
