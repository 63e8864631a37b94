#pragma once

#include "buildings/model/manager_components.h"
#include "ecs/contexts/game_context.h"

#include <optional>

// Questions about the managers of the location.
namespace Client {

class FinanceProcessor;
struct VisualStepDefinition;

inline const ManagerDefinition* GetManagerDef(const Entity& manager) { return manager.GetValue<CManager>(); }

// Null for one of another location.
Entity* GetManager(GameContext& game, const DbEntityId& managerId);

// From a manager to the building, and to the look that this has; the first look if it stands on another island.
Entity* GetSlotForManager(GameContext& game, const Entity& manager);
const VisualStepDefinition* GetVisualStep(GameContext& game, const Entity& manager);
int GetManagerLevel(GameContext& game, const ManagerDefinition& manager); // 0 for one who is not hired, or not here

// The cards that the next level takes, or the one after `forceLevel`. Nothing at the last level.
std::optional<int> GetRequiredCardCount(const Entity& manager, std::optional<int> forceLevel = {});
bool HasCardsForNextLevel(const Entity& manager);

// The cards that they can still use: what all the levels ahead take, without those that they hold.
int MissingCards(const Entity& manager);

// Whether this mission has the manager's building, and it is open.
bool IsManagerSlotOpened(GameContext& game, const Entity& manager);

// Whether a manager who is at work could be trained now. Hiring does not count.
bool CanUpgradeManager(GameContext& game, const Entity& manager, const FinanceProcessor& finance);

} // namespace Client
