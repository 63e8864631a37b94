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

GathererStateSystem::GathererStateSystem(GameContext& game, FinanceModel& finance)
    : _finance(finance), _gatherers(game.AllOf<CGatherer, CGathererState, COpened>()) {}

void GathererStateSystem::Execute() {
    for (Entity& gatherer : _gatherers) {
        switch (gatherer.GetValue<CGathererState>()) {
        case GathererState::Idle: StateIdle(gatherer); break;
        case GathererState::Sailing: StateSailing(gatherer); break;
        case GathererState::Gathering: StateGathering(gatherer); break;
        case GathererState::Unloading: StateUnloading(gatherer); break;
        }
    }
}

void GathererStateSystem::StateIdle(Entity& gatherer) {
    if (gatherer.Has<CWorkerInQueue>()) return;
    if (gatherer.Has<CGathererFull>())
        GathererStateController::EnqueueForUnloading(gatherer);
    else
        GathererStateController::EnqueueForDock(gatherer);
}

void GathererStateSystem::StateSailing(Entity& gatherer) {
    if (gatherer.Has<CMovableTargetPosition>()) return;
    if (gatherer.Has<CWorkerInQueue>()) return gatherer.Set<CGathererState>(GathererState::Idle);

    gatherer.Remove<CMovableTargetEntity>();
    if (gatherer.Has<CGathererFull>()) {
        AddTimer(gatherer, gatherer.GetFloat<CUnloadTime>());
        gatherer.Set<CGathererState>(GathererState::Unloading);
    } else {
        AddTimer(gatherer, gatherer.GetFloat<CLoadTime>());
        GPointStateController::BeginGathering(&gatherer, *gatherer.GetEntity<CLastTargetEntity>());
        gatherer.Set<CGathererState>(GathererState::Gathering);
    }
}

void GathererStateSystem::StateGathering(Entity& gatherer) {
    if (gatherer.Has<CTimer>()) return;
    Entity& point = *gatherer.GetEntity<CLastTargetEntity>();
    gatherer.Add<CGathererFull>();
    gatherer.Set<CLastVisitedGPointIndex>(point.GetInt<CGPointGlobalIndex>());
    GPointStateController::EndGathering(point);
    GathererStateController::EnqueueForUnloading(gatherer);

    // Last, since whoever hears of the coins may save the game: the trap must be empty by then.
    const BigInt income = point.GetEntity<COwner>()->GetValue<CIncomePerIteration>();
    _finance.Change(GameResourceId::SoftCurrency, income);
    gatherer.Set<CIncomeVfxSum>(income);
}

void GathererStateSystem::StateUnloading(Entity& gatherer) {
    if (gatherer.Has<CTimer>()) return;
    if (Entity* storage = gatherer.GetEntity<CLastTargetEntity>()) {
        const auto* unit = GetBuildingSlotDef(*storage->GetEntity<COwner>())->Building()->ProdOutResource;
        gatherer.Remove<CGathererFull>();
        storage->Change<CTransferDeltaWeight>(-unit->Weight);
        storage->Change<CStoredResources>()->Value.push_back(unit);
    }
    gatherer.Set<CGathererState>(GathererState::Idle);
}

GathererAutoHireSystem::GathererAutoHireSystem(GameContext& game)
    : _sectors(game.AllOf<CBuildingSectorType>()), _points(game.AllOf<CGPoint, COpened>()) {}

void GathererAutoHireSystem::Subscribe() {
    OnAdded(_points, [](Entity& point) { Hire(*point.GetEntity<COwner>()); });
}

void GathererAutoHireSystem::Initialize() {
    for (const Entity& sector : _sectors) Hire(sector);
}

void GathererAutoHireSystem::Hire(const Entity& sector) {
    const auto countOpened = [](const EntityList& children) {
        return std::ranges::count_if(children, &Entity::Has<COpened>);
    };
    const auto& steps = GetBuildingSlotDef(sector)->Building()->TransportersCountSteps;
    const auto step = std::ranges::find(
        steps, countOpened(sector.GetValue<CSectorGPoints>()), &TransportersCountStepDefinition::Index);
    if (step == steps.end()) return;

    const EntityList& gatherers = sector.GetValue<CSectorWorkers>();
    for (Entity& gatherer : gatherers) {
        if (!gatherer.Has<COpened>() && countOpened(gatherers) < step->DependentValue) gatherer.Add<COpened>();
    }
}

} // namespace Client
