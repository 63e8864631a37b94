/*
 * Finds buildings by walking the entities of the mission and comparing their definitions, then
 * answers questions about levels, looks and names. The lookups by index, building and slot share
 * one search, and those for open slots, automation and managers go through GetSlot. The names need
 * only the definitions, so they also work for slots that the mission does not have.
 */
#include "buildings/production/building_queries.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "data/definitions/db_context.h"
#include "framework/text/localization_helper.h"

namespace Client {

namespace {

// Stops at the first match. Each call walks the buildings again, so keep the result when asking
// several things about one building.
template <class Test> Entity* FindBuilding(GameContext& game, Test isWanted) {
    for (Entity& building : game.AllOf<CBuilding>()) {
        if (isWanted(building)) return &building;
    }
    return nullptr;
}

} // namespace

Entity* GetBuilding(GameContext& game, int buildingIndex) {
    return FindBuilding(game, [&](const Entity& it) { return it.GetValue<CBuildingIndex>() == buildingIndex; });
}

Entity* GetBuilding(GameContext& game, const DbEntityId& buildingId) {
    // Several slots can share one building definition; use GetSlot where a particular one is
    // meant.
    return FindBuilding(game, [&](const Entity& it) { return GetBuildingSlotDef(it)->Building()->Id == buildingId; });
}

Entity* GetSlot(GameContext& game, const DbEntityId& slotId) {
    return FindBuilding(game, [&](const Entity& it) { return GetBuildingSlotDef(it)->Params->Id == slotId; });
}

Entity* GetTradeBuilding(GameContext& game) { return game.AllOf<CBuilding, CBuildingTradeType>().First(); }

bool IsSlotOpened(GameContext& game, const DbEntityId& slotId) {
    const Entity* building = GetSlot(game, slotId);
    return building && building->Has<COpened>();
}

bool HasSlotAutomation(GameContext& game, const DbEntityId& slotId) {
    const Entity* building = GetSlot(game, slotId);
    return building && building->Has<CAutomation>();
}

Entity* GetSlotForManager(GameContext& game, const Entity& manager) {
    return GetSlot(game, manager.GetValue<CManager>()->SlotId);
}

const VisualStepDefinition* GetVisualStep(GameContext& game, const Entity& manager) {
    const std::vector<VisualStepDefinition>& looks = manager.GetValue<CManager>()->Slot->Building->VisualSteps;
    // A building without an income level counts as level 1.
    if (const Entity* building = GetSlotForManager(game, manager))
        return FindStep(looks, building->GetValue<CLevelIncome>(1));
    // Null only for a building that has no looks at all.
    return looks.empty() ? nullptr : &looks.front();
}

int GetManagerLevel(GameContext& game, const ManagerDefinition& manager) {
    const Entity* entity = GetManager(game, manager.Id);
    return entity ? entity->GetValue<CManagerLevel>() : 0;
}

// Takes the last step for the highest, so VisualSteps must be in order of level and must not be
// empty.
int GetGoldenSignLevel(const BuildingDefinition& machine) { return machine.VisualSteps.back().Level; }

// With the last look at level 50, a machine at 47 lacks 3, one at 50 lacks 0 and one at 60 lacks
// -10; hence the test for zero or less below.
static int LevelsToGoldenSign(const Entity& machine) {
    return GetGoldenSignLevel(*GetBuildingSlotDef(machine)->Building()) - machine.GetValue<CLevelIncome>();
}

bool HasGoldenSign(const Entity& machine) { return LevelsToGoldenSign(machine) <= 0; }

Entity* FindNextGoldenSign(GameContext& game) {
    Entity* next = nullptr;
    for (Entity& machine : game.AllOf<CBuildingProdType, COpened>()) {
        // Machines that have their sign are passed over first, or their zero or negative figures
        // would win. Of two that lack equally many levels, the first one found stays.
        if (!HasGoldenSign(machine) && (!next || LevelsToGoldenSign(machine) < LevelsToGoldenSign(*next)))
            next = &machine;
    }
    return next;
}

std::string GetSlotNameTerm(const IDbContext& configs, const DbEntityId& slotId) {
    return LocalizationHelper::GetTranslation(configs.Get<SlotParamsDefinition>(slotId)->Building->NameTerm);
}

std::string GetSlotNameTermWithIndex(const IDbContext& configs, const DbEntityId& slotId) {
    const SlotParamsDefinition* slot = configs.Get<SlotParamsDefinition>(slotId);
    int number = 0;
    for (const SlotParamsDefinition* other : configs.All<SlotParamsDefinition>()) {
        // The slot counts itself before the loop stops, so numbers start at 1. If the slots in
        // order belong to buildings A, B, A, the third gets number 2.
        if (other->BuildingId == slot->BuildingId) ++number;
        if (other == slot) break;
    }
    return Text::Format("{0} {1}", GetSlotNameTerm(configs, slotId), number);
}

std::string GetSlotTitle(const IDbContext& configs, const DbEntityId& slotId) {
    const SlotParamsDefinition* slot = configs.Get<SlotParamsDefinition>(slotId);
    // One other slot of the same building is enough to need a number.
    for (const SlotParamsDefinition* other : configs.All<SlotParamsDefinition>())
        if (other != slot && other->BuildingId == slot->BuildingId) return GetSlotNameTermWithIndex(configs, slotId);
    return GetSlotNameTerm(configs, slotId);
}

} // namespace Client
