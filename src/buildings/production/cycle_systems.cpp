/*
 * Drives producing buildings through Idle, Precycle, Cycle and PostCycle, with components on the
 * building as messages between the systems and the animation. A request starts a cycle, one unit
 * leaves the input, a timer runs, and then the product is stored and paid for. The request has to
 * be there before BuildingProductionSystem runs, as that system drops it at the end of its pass.
 * The cleanup has to come after that system has acted on the flags, since a CResTransferCompleted
 * left over from one hand-over would block the next.
 */
#include "buildings/production/cycle_systems.h"

#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"
#include "economy/finance/finance_model.h"
#include "ecs/components/timer.h"

namespace Client {

namespace {

bool HoldsAUnit(const Entity* storage) { return storage && !storage->GetValue<CStoredResources>().empty(); }

bool HasFreeInput(const Entity& building) {
    for (const Entity& storage : building.GetValue<CSourcesInput>()) {
        // Units in a storage marked CReservedForLoad do not count, so such stock alone starts no
        // cycle.
        if (HoldsAUnit(&storage) && !storage.Has<CReservedForLoad>()) return true;
    }
    return false;
}

bool HasRoomForProduct(const Entity& building) {
    const Entity* storage = building.GetValue<CChildStorages>().First();
    const ProductionResourceDefinition* product = building.GetValue<COutResource>();
    // An exact fit is enough: with 5 free, a product of weight 5 goes in and one of 6 does not.
    return storage && product && CalcFreeWeight(*storage) >= product->Weight;
}

// An animation that has ended is past its hand-over, even if it has not said so.
bool IsHandOverDue(const Entity& building) {
    // The animation's flags can outlast the moving of the unit; without this check a later pass
    // would move a second one in the same phase.
    return !building.Has<CResTransferCompleted>() &&
           (building.Has<CAnimResTransferCompletedTrigger>() || building.Has<CAnimCompleteCurState>());
}

bool IsPhaseOver(const Entity& building) {
    // Both halves are needed: an animation that has ended with no unit moved keeps the building in
    // its phase.
    return building.Has<CResTransferCompleted>() && building.Has<CAnimCompleteCurState>();
}

// Should the unit have gone meanwhile, the building waits for the next: nothing is made of nothing.
void TakeInputUnit(Entity& building) {
    Entity* storage = building.GetValue<CSourcesInput>().First();
    if (!HoldsAUnit(storage)) return;
    const auto stock = storage->Change<CStoredResources>();
    stock->Value.pop_back();
    // Set only once a unit has left the stock. Until then the cleanup does not touch the
    // animation's flags, so the hand-over stays due and is tried again on the next pass.
    building.Add<CResTransferCompleted>();
}

} // namespace

BuildingAutomationSystem::BuildingAutomationSystem(GameContext& game)
    : _automated(game.AllOf<CBuildingProdType, CProductionState, CAutomation, COpened>()) {}

void BuildingAutomationSystem::Execute() {
    for (Entity& building : _automated) {
        if (building.GetValue<CProductionState>() == ProductionState::Idle) building.Add<CProductionActionNeeded>();
    }
}

BuildingProductionSystem::BuildingProductionSystem(GameContext& game, FinanceModel& finance)
    : _finance(finance),
      _working(
          game.AllOf<CBuildingProdType, CProductionState, CCycleProdDurationScaled, CIncomePerIteration, COpened>()) {}

void BuildingProductionSystem::Execute() {
    for (Entity& building : _working) {
        switch (building.GetValue<CProductionState>()) {
        case ProductionState::Idle:
            if (building.Has<CProductionActionNeeded>() && HasFreeInput(building))
                building.Set<CProductionState>(ProductionState::Precycle);
            break;
        case ProductionState::Precycle:
            if (IsHandOverDue(building)) TakeInputUnit(building);
            if (IsPhaseOver(building)) {
                // The Cycle case takes a missing CTimer for finished work, so the timer must be on
                // the building before its next pass.
                AddTimer(building, building.GetValue<CCycleProdDurationScaled>());
                building.Set<CProductionState>(ProductionState::Cycle);
            }
            break;
        case ProductionState::Cycle:
            if (!building.Has<CTimer>()) building.Set<CProductionState>(ProductionState::PostCycle);
            break;
        case ProductionState::PostCycle:
            if (IsHandOverDue(building)) Deliver(building);
            if (IsPhaseOver(building)) building.Set<CProductionState>(ProductionState::Idle);
            break;
        }
        // A request lasts for one pass: if there was no free input it lapses, and has to be made
        // again.
        building.Remove<CProductionActionNeeded>();
    }
}

// A cycle pays what the building earns at this moment, so a level bought meanwhile counts.
void BuildingProductionSystem::Deliver(Entity& building) {
    Entity* storage = building.GetValue<CChildStorages>().First();
    const ProductionResourceDefinition* product = building.GetValue<COutResource>();
    // Leaving without CResTransferCompleted keeps the building in PostCycle, unpaid.
    if (!storage || !product) return;

    const auto stock = storage->Change<CStoredResources>();
    stock->Value.push_back(product);
    building.Add<CResTransferCompleted>();
    building.Change<CEarnedProduction>(1);
    // Read once, so that CIncomeVfxSum gets the very sum that was paid.
    const BigInt income = building.GetValue<CIncomePerIteration>();
    _finance.Change(GameResourceId::SoftCurrency, income);
    building.Set<CIncomeVfxSum>(income);
}

BuildingProductionCanTransferResSystem::BuildingProductionCanTransferResSystem(GameContext& game)
    : _buildings(game.AllOf<CBuildingProdType>()) {}

void BuildingProductionCanTransferResSystem::Execute() {
    for (Entity& building : _buildings) {
        building.Remove<CProductionActionNeeded>(); // a closed building has had no other chance to refuse it
        // A unit that has moved needs no go-ahead, and one already given stands until the cleanup
        // after the hand-over.
        if (building.Has<CResTransferCompleted>() || building.Has<CResTransferIsAvailable>()) continue;

        const ProductionState state = building.GetValue<CProductionState>();
        if ((state == ProductionState::Precycle && HoldsAUnit(building.GetValue<CSourcesInput>().First())) ||
            (state == ProductionState::PostCycle && HasRoomForProduct(building)))
            building.Add<CResTransferIsAvailable>();
    }
}

AnimTriggersCleanupSystem::AnimTriggersCleanupSystem(GameContext& game)
    : _handedOver(game.GetGroup(
          Matcher().AllOf<CResTransferCompleted>().AnyOf<CAnimResTransferCompletedTrigger, CResTransferIsAvailable>())),
      _played(game.AllOf<CResTransferCompleted, CAnimCompleteCurState>()) {}

void AnimTriggersCleanupSystem::Cleanup() {
    // CResTransferCompleted itself stays here, because the animation may still be playing and
    // IsPhaseOver needs it at the end.
    for (Entity& building : _handedOver) {
        building.Remove<CAnimResTransferCompletedTrigger>();
        building.Remove<CResTransferIsAvailable>();
    }
    // BuildingProductionSystem must have seen both flags by now, or it would miss the end of the
    // phase.
    for (Entity& building : _played) {
        building.Remove<CResAnimReadyForTransfer>();
        building.Remove<CAnimCompleteCurState>();
        building.Remove<CResTransferCompleted>();
    }
}

} // namespace Client
