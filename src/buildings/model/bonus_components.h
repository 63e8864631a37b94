#pragma once

#include "buildings/model/production_bonus_definition.h"
#include "ecs/components/component.h"

// How bonuses and offers act on the works. A factor that is absent counts as 1.
namespace Client {

// On all income
struct CProductionBonus : ValueComponent<const ProductionBonusDefinition*>, IUnique {}; // its entity has the timer
struct CDoubleIncomePurchased : IComponent, IUnique {};
struct CBoosterMultiplier : ValueComponent<float>, IUnique {};

// On the income of one building
struct CProductionIncrease : ValueComponent<float> {};
struct CDoubleProductionIncreaseTotal : ValueComponent<float> {}; // the increase that comes back after an extra one
// What the increase and the ladder are to come to together.
struct CExtraProductionIncreaseMultiplier : ValueComponent<float> {};

// On the length of its cycles. Whoever changes that says so, and the running cycle is fitted to it.
struct CProductionDurationDecrease : ValueComponent<float> {};
struct CUpdateTimerAfterAddBonus : IComponent {};
struct CUpdateTimerAfterRemoveBonus : IComponent {};

// On trade orders: they come without a wait.
struct CSkipOrderTimeout : IComponent, IUnique {};

} // namespace Client
