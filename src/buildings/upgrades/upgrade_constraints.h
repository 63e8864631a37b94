#pragma once

#include "buildings/model/building_components.h"
#include "ecs/contexts/game_context.h"

// What holds a building back: its turn to open, the last level that it can have, and gates, at which it waits for the
// first manager of its slot to reach a level. Windows, signs and quests ask here, as the purchase itself does.
namespace Client {

class FinanceProcessor;

// Whether a closed building may open, for its price: a sector after the last trap of the one before it, any other
// after those that feed it.
bool IsItsTurn(GameContext& game, const Entity& building);

// Levels by their kind. The main one is what CBuildingUpgradePrice buys: income, room, or better vehicles.
BuildingUpgradeType GetMainUpgradeType(const Entity& building);
int GetUpgradeLevel(BuildingUpgradeType type, const Entity& building);    // 0 where it has no such level
int GetMaxUpgradeLevel(BuildingUpgradeType type, const Entity& building); // vehicles have none: the largest int
bool HasNextLevel(BuildingUpgradeType type, const Entity& building);

// Whether the next level may be bought: there is one, its gate is open, and a sector has a trap to improve. CanBuyLevel
// also asks whether the player can pay.
bool IsNextLevelOpen(GameContext& game, BuildingUpgradeType type, const Entity& building);
bool CanBuyLevel(GameContext& game, const FinanceProcessor& finance, BuildingUpgradeType type, const Entity& building);
const PricePtr& GetUpgradePrice(BuildingUpgradeType type, const Entity& building); // null while the building is closed

// Gates, by their position: the last one that a level has reached, or else the first. A gate asks for a level of the
// manager, its constraint value. Without gates all is 0.
int GetIncomeStepIndex(const BuildingDefinition& building, int level);
int GetIncomeConstraintValue(const BuildingDefinition& building, int stepIndex);
int GetTimeStepIndex(const BuildingDefinition& building, int level);
int GetTimeConstraintValue(const BuildingDefinition& building, int stepIndex);

// Whether a building with gates stands at a closed one, or at its last level.
bool IsManagerConstraintIncome(GameContext& game, const Entity& building);
bool IsManagerConstraintTime(GameContext& game, const Entity& building);

} // namespace Client
