#pragma once

#include "buildings/model/manager_components.h"
#include "ecs/contexts/game_context.h"

#include <optional>

// Questions about the managers of the location.
namespace Client {

class FinanceProcessor;

inline const ManagerDefinition* GetManagerDef(const Entity& manager) { return manager.GetValue<CManager>(); }

// Null for one of another location.
Entity* GetManager(GameContext& game, const DbEntityId& managerId);

// The cards that the next level takes, or the one after `forceLevel`. Nothing at the last level.
std::optional<int> GetRequiredCardCount(const Entity& manager, std::optional<int> forceLevel = {});
bool HasCardsForNextLevel(const Entity& manager);

// Whether this mission has the manager's building, and it is open.
bool IsManagerSlotOpened(GameContext& game, const Entity& manager);

// Whether a manager could be hired or trained now. The second asks about those who are at work: hiring does not count.
bool CanBuyManagerLevel(GameContext& game, const Entity& manager, const FinanceProcessor& finance);
bool CanUpgradeManager(GameContext& game, const Entity& manager, const FinanceProcessor& finance);

} // namespace Client
