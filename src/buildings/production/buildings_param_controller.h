#pragma once

#include "buildings/production/time_rewind_info.h"
#include "ecs/contexts/game_context.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

struct GlobalConstsDefinition;

// Reckons what a building does as it stands: the formulas of its slot (game/works/slot_formulas.h) at its levels, with
// its managers and the running bonuses. Everybody else reads the results from components.
class BuildingsParamController {
public:
    BuildingsParamController(GameContext& game, const IDbContext& configs);

    // Writes the building's cycle time and income, the speed and load of its vehicles, and the room of its storages.
    // BuildingParametersSystem calls it whenever something that they depend on has changed.
    void UpdateParameters(Entity& building);

    // Managers: the product of the multipliers of those hired for the slot, and the CAutomationManagerPrice.
    std::int64_t CalcBuildingMultiplier(const Entity& building) const;
    double CalcLvlStartupManagerPrice(const Entity& building) const; // throws while it has no CManagerMultiplier

    // What the works earn while nobody watches: this share of what the open production buildings would, and never
    // less than a little. Detailed, it also says how much of that is each building's.
    static constexpr double ShareOfIncomeWhileAway = 0.25;
    TimeRewindInfo CalculateTimeRewindIncome(float totalSec, bool detailed) const;

private:
    void UpdateCycle(Entity& building);
    void UpdateIncome(Entity& building);

    GameContext& _game;
    const GlobalConstsDefinition& _consts;
    const Group& _openedProduction;
    const Group& _gantries;
};

// What a production building or sector earns a second while nothing keeps it waiting. A bonus that shortens its cycles
// is in this figure, and not in its CIncomePerSec. A sector counts as if it had one trap.
double GetIncomePerSecond(const Entity& building);

// By how much the ladder of production bonuses multiplies all income; 1 while none runs.
float GetProductionBonusMultiplier(const GameContext& game);

} // namespace Client
