/*
 * Translates the logical state of a building into a visual phase and tells each of its views when
 * that phase changes. State changes, transfer changes and newly added views all run through
 * Process, which works out the phase anew. Each visual entity remembers the phase it was last
 * told, so repeated runs do not start an animation again.
 */
#include "scene/views/production/production_state_visual_system.h"

#include "animation/production_visual_state.h"
#include "base/log.h"
#include "ecs/components/timer.h"
#include "engine/scene/scene_object.h"
#include "scene/views/visual_components.h"

namespace Client {

std::optional<ProductionVisualState> GetVisualState(const Entity& building) {
    using enum ProductionVisualState;
    // A completed transfer counts by itself. Before that, both the animation and the goods must be
    // ready: in Precycle with only the animation ready the phase is still PrecycleBeforeLoad, and
    // with both it is PrecycleAfterLoad.
    const bool isReady = building.Has<CResTransferCompleted>() ||
                         (building.Has<CResAnimReadyForTransfer>() && building.Has<CResTransferIsAvailable>());
    switch (building.GetValue<CProductionState>()) {
    case ProductionState::Idle: return Idle;
    case ProductionState::Precycle: return isReady ? PrecycleAfterLoad : PrecycleBeforeLoad;
    case ProductionState::Cycle: return Cycle;
    case ProductionState::PostCycle: return isReady ? PostCycleAfterUnload : PostCycleBeforeUnload;
    }
    // Reached only by a value that none of the cases names.
    return std::nullopt;
}

static void TellPhase(IProductionVisualState& view, ProductionVisualState phase, const Entity& building) {
    using enum ProductionVisualState;
    switch (phase) {
    case Idle: view.EndPostCycle(); break;
    case PrecycleBeforeLoad: view.BeginPrecycleBeforeLoad(); break;
    case PrecycleAfterLoad: view.BeginPrecycleAfterLoad(); break;
    case Cycle:
        // One new phase can mean two calls, since the end of the phase before has no value of its
        // own.
        view.EndPrecycle();
        if (const CTimer* timer = building.Get<CTimer>()) view.BeginProduction(timer->Max, timer->Current);
        break;
    case PostCycleBeforeUnload:
        view.EndProduction();
        view.BeginPostCycleBeforeUnload();
        break;
    case PostCycleAfterUnload: view.BeginPostCycleAfterUnload(); break;
    }
}

ProductionStateVisualSystem::ProductionStateVisualSystem(GameContext& game, VisualContext& visuals)
    : _buildings(game.AllOf<CProductionState>()),
      _readyForTransfer(game.AllOf<CProductionState, CResAnimReadyForTransfer, CResTransferIsAvailable>()),
      _views(visuals.AllOf<VProductionVisualState>()) {}

void ProductionStateVisualSystem::Subscribe() {
    OnAdded(_buildings, [this](Entity& building) { Process(building); });
    // Readiness can change while the production state stays the same, so the state group alone
    // would miss the step from before to after the transfer.
    OnAddedOrRemoved(_readyForTransfer, [this](Entity& building) { Process(building); });
    OnAdded(_views, [this] { Initialize(); });
}

void ProductionStateVisualSystem::Initialize() {
    for (Entity& building : _buildings) Process(building);
}

void ProductionStateVisualSystem::Process(Entity& building) {
    const std::optional<ProductionVisualState> phase = GetVisualState(building);
    if (!phase) {
        if (_inUnknownState.Contains(building)) return;
        _inUnknownState.Add(building);
        Log::Error("Unknown production state of {0}", building);
        return;
    }
    for (Entity& visual : building.GetValue<CVisualERef>()) {
        if (!visual.Has<VProductionVisualState>()) continue;
        if (visual.Has<VProductionState>() && visual.GetValue<VProductionState>() == *phase) continue;
        // Stored before the call, so a view that throws is not told the same phase again on the
        // next run.
        visual.Set<VProductionState>(*phase);
        try {
            TellPhase(*visual.GetValue<VProductionVisualState>(), *phase, building);
        } catch (...) {
            Log::Exception("Showing the phase of a building");
        }
    }
}

} // namespace Client
