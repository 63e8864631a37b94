/*
 * Measures how many income levels a machine lacks to reach the level of its last visual step, and
 * finds the open machine that lacks the fewest. A distance of zero or less means that it has the
 * sign.
 */
#include "buildings/upgrades/golden_signs.h"

#include "buildings/model/children.h"

namespace Client {

// VisualSteps must hold at least one step, as back() needs an element.
int GetGoldenSignLevel(const BuildingDefinition& machine) { return machine.VisualSteps.back().Level; }

static int LevelsToGoldenSign(const Entity& machine) {
    return GetGoldenSignLevel(*GetBuildingSlotDef(machine)->Building()) - machine.GetValue<CLevelIncome>();
}

bool HasGoldenSign(const Entity& machine) { return LevelsToGoldenSign(machine) <= 0; }

Entity* FindNextGoldenSign(GameContext& game) {
    Entity* next = nullptr;
    for (Entity& machine : game.AllOf<CBuildingProdType, COpened>()) {
        if (!HasGoldenSign(machine) && (!next || LevelsToGoldenSign(machine) < LevelsToGoldenSign(*next)))
            next = &machine;
    }
    return next;
}

} // namespace Client
