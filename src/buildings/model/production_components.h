#pragma once

#include "base/math/big_int.h"
#include "ecs/components/component.h"
#include "game/works/production_resource_definition.h"

// Cycles and what they earn.
namespace Client {

// A cycle takes a unit in, works for as long as the building's timer runs, and puts a unit out.
enum class ProductionState { Idle, Precycle, Cycle, PostCycle };
// The same as the scene shows it.
enum class ProductionVisualState {
    Idle,
    PrecycleBeforeLoad,
    PrecycleAfterLoad,
    Cycle,
    PostCycleBeforeUnload,
    PostCycleAfterUnload
};
struct CProductionState : ValueComponent<ProductionState> {}; // the ship has one too
struct CProductionActionNeeded : IComponent {};               // asks for the next cycle
struct COutResource : ValueComponent<const ProductionResourceDefinition*> {};

// Taking a unit in and putting one out goes hand in hand with the animation. What the logic says:
struct CResTransferIsAvailable : IComponent {}; // there is a unit, or room for one
struct CResTransferCompleted : IComponent {};   // it has changed hands
// What the animation says, in this order:
struct CResAnimReadyForTransfer : IComponent {};         // it waits for the unit
struct CAnimResTransferCompletedTrigger : IComponent {}; // the unit changes hands now
struct CAnimCompleteCurState : IComponent {};            // the phase has been played

// Of production buildings and sectors: seconds and coins
struct CCycleProdDurationUnscaled : ValueComponent<float> {}; // without bonuses
struct CCycleProdDurationScaled : ValueComponent<float> {};
struct CIncomePerIteration : ValueComponent<BigInt> {};
struct CIncomePerSec : ValueComponent<double> {};
struct CIncomePerSecIgnoreAllBonuses : ValueComponent<double> {};
struct CEarnedProduction : ValueComponent<BigInt> {}; // cycles finished
struct CIncomeVfxSum : ValueComponent<BigInt> {};     // just earned by a building or a skiff, and not yet shown

// Of all open buildings together
struct CSummaryIncomePerSec : ValueComponent<double>, IUnique {};
struct CSummaryIncomePerSecIgnoreBonus : ValueComponent<double>, IUnique {};

// The trade ship
enum class TradeState { Idle, SailingToUnload, SailingToIdle, LoadResources, WaitingForOrders };
struct CTradeState : ValueComponent<TradeState> {};

} // namespace Client
