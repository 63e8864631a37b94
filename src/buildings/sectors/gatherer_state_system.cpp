/*
 * Takes each open skiff round: to the dock queue, to a trap, to the unloading queue, to the
 * storage and back. A step ends when a component is gone: no target position means that the skiff
 * has arrived, no timer that the work is done. CGathererFull tells which half of the round it is
 * in. The way out of a queue is not taken here but by the dequeue systems. GathererAutoHireSystem
 * decides how many skiffs take part.
 */
#include "buildings/sectors/gatherer_state_system.h"

#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/sectors/gatherer_state_controller.h"
#include "buildings/sectors/gathering_points.h"
#include "economy/finance/finance_model.h"
#include "ecs/components/timer.h"

#include <algorithm>

namespace Client {

// Closed skiffs are not in the group, and stay Idle until they are hired.
GathererStateSystem::GathererStateSystem(GameContext& game, FinanceModel& finance)
    : _finance(finance), _skiffs(game.AllOf<CGatherer, CGathererState, COpened>()) {}

void GathererStateSystem::Execute() {
    for (Entity& skiff : _skiffs) {
        switch (skiff.GetValue<CGathererState>()) {
        case GathererState::Idle: StateIdle(skiff); break;
        case GathererState::Sailing: StateSailing(skiff); break;
        case GathererState::Gathering: StateGathering(skiff); break;
        case GathererState::Unloading: StateUnloading(skiff); break;
        }
    }
}

void GathererStateSystem::StateIdle(Entity& skiff) {
    // Idle also means waiting in a queue, where a dequeue system will call the skiff.
    if (skiff.Has<CWorkerInQueue>()) return;
    if (skiff.Has<CGathererFull>())
        GathererStateController::EnqueueForUnloading(skiff);
    else
        GathererStateController::EnqueueForDock(skiff);
}

void GathererStateSystem::StateSailing(Entity& skiff) {
    if (skiff.Has<CMovableTargetPosition>()) return;
    // It has reached its waiting spot, or had none to sail to.
    if (skiff.Has<CWorkerInQueue>()) return skiff.Set<CGathererState>(GathererState::Idle);

    skiff.Remove<CMovableTargetEntity>();
    if (skiff.Has<CGathererFull>()) {
        AddTimer(skiff, skiff.GetValue<CUnloadTime>());
        skiff.Set<CGathererState>(GathererState::Unloading);
    } else {
        AddTimer(skiff, skiff.GetValue<CLoadTime>());
        // The last target is a trap here, since an empty skiff outside the queue can only have
        // been sent to one.
        GPointStateController::BeginGathering(&skiff, *skiff.GetValue<CLastTargetEntity>());
        skiff.Set<CGathererState>(GathererState::Gathering);
    }
}

void GathererStateSystem::StateGathering(Entity& skiff) {
    if (skiff.Has<CTimer>()) return;
    Entity& trap = *skiff.GetValue<CLastTargetEntity>();
    skiff.Add<CGathererFull>();
    // NextTrap searches from this number on, and it is saved with the skiff.
    skiff.Set<CLastVisitedGPointIndex>(trap.GetValue<CGPointGlobalIndex>());
    GPointStateController::EndGathering(trap);
    // This also makes the state Sailing, so the gathering is not finished a second time.
    GathererStateController::EnqueueForUnloading(skiff);

    // Last, since whoever hears of the coins may save the game: the trap must be empty by then.
    const BigInt income = trap.GetValue<COwner>()->GetValue<CIncomePerIteration>();
    _finance.Change(GameResourceId::SoftCurrency, income);
    skiff.Set<CIncomeVfxSum>(income);
}

void GathererStateSystem::StateUnloading(Entity& skiff) {
    if (skiff.Has<CTimer>()) return;
    // Without a storage the skiff keeps its load, turns Idle and joins the unloading queue again.
    if (Entity* storage = skiff.GetValue<CLastTargetEntity>()) {
        const auto* unit = GetBuildingSlotDef(*storage->GetValue<COwner>())->Building()->ProdOutResource;
        skiff.Remove<CGathererFull>();
        // Takes back the room that GathererUnloadDequeueSystem promised for this same unit, before
        // the unit itself fills it. The other way round, it would count twice for a moment.
        storage->Change<CTransferDeltaWeight>(-unit->Weight);
        storage->Change<CStoredResources>()->Value.push_back(unit);
    }
    skiff.Set<CGathererState>(GathererState::Idle);
}

GathererAutoHireSystem::GathererAutoHireSystem(GameContext& game)
    : _sectors(game.AllOf<CBuildingSectorType>()), _traps(game.AllOf<CGPoint, COpened>()) {}

void GathererAutoHireSystem::Subscribe() {
    OnAdded(_traps, [](Entity& trap) { Hire(*trap.GetValue<COwner>()); });
}

// For traps that are open from the beginning. Those opened later come through the subscription.
void GathererAutoHireSystem::Initialize() {
    for (const Entity& sector : _sectors) Hire(sector);
}

void GathererAutoHireSystem::Hire(const Entity& sector) {
    const auto countOpened = [](const EntityList& children) {
        return std::ranges::count_if(children, &Entity::Has<COpened>);
    };
    const auto& steps = GetBuildingSlotDef(sector)->Building()->TransportersCountSteps;
    // The step has to match exactly. With steps for 1 and 3 traps, 2 open ones match none, and no
    // skiff is added until the third opens.
    const auto step = std::ranges::find(
        steps, countOpened(sector.GetValue<CSectorGPoints>()), &TransportersCountStepDefinition::Index);
    if (step == steps.end()) return;

    const EntityList& skiffs = sector.GetValue<CSectorWorkers>();
    for (Entity& skiff : skiffs) {
        // Counted anew for each skiff, since the loop itself opens them. With 1 open and 3 wanted,
        // the first two closed ones are opened. Skiffs beyond the number are never closed.
        if (!skiff.Has<COpened>() && countOpened(skiffs) < step->DependentValue) skiff.Add<COpened>();
    }
}

} // namespace Client
