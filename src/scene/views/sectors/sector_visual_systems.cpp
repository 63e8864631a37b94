/*
 * Translates the states of traps and skiffs into calls on their views. Traps found at the start go
 * through Process with isInitializing set, and later ones come through the group's events; both
 * take the same path and differ only in how props are provided. The views keep the tweens and
 * props, so the systems hold no state of their own beyond groups and settings.
 */
#include "scene/views/sectors/sector_visual_systems.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "buildings/places/place_components.h"
#include "buildings/places/sector_places.h"
#include "ecs/components/timer.h"
#include "framework/assets/object_pool.h"
#include "game/world/settings/client_config.h"
#include "scene/views/buildings/works_templates.h"
#include "scene/views/sectors/gathering_point_view.h"
#include "scene/views/sectors/sector_boat_views.h"
#include "scene/views/visual_components.h"

namespace Client {

static void HideStanchion(const Entity& sector) {
    if (const auto view = VisualContext::FirstOrDefaultView<VSectorBuildingView>(sector))
        view->SetStanchionVisibility(false);
}

GPointVisualStateSystem::GPointVisualStateSystem(
    GameContext& game, const WorksTemplates& templates, const ClientConfig& config)
    : _traps(game.AllOf<CGPointState>()),
      _openedSectors(game.AllOf<CBuildingSectorType, COpened>()),
      _templates(templates),
      _config(config) {}

void GPointVisualStateSystem::Subscribe() {
    OnAdded(_traps, [this](const Entity& trap) { Process(trap, false); });
    OnAdded(_openedSectors, HideStanchion);
}

void GPointVisualStateSystem::Initialize() {
    // The pools come before the traps, as Process may already spawn props from them.
    for (const auto& prop : _templates.Props()) ObjectPool::CreatePool(prop->Object(), 5);
    for (const Entity& sector : _openedSectors) HideStanchion(sector);
    for (const Entity& trap : _traps) Process(trap, true);
}

// Without a view it logs an error and changes nothing. The order of calls within a state matters,
// because several of the view's methods cancel what an earlier one began.
void GPointVisualStateSystem::Process(const Entity& trap, bool isInitializing) const {
    const auto view = VisualContext::FirstOrDefaultView<VGatheringPointView>(trap);
    if (!view) return Log::Error("Failed to find VGatheringPointView for a gathering point!");
    static const GatheringPointViewEcsComponent::PropTemplates none;
    // With the empty list SpawnProps adds nothing, so the states below need no case of their own
    // for a clean field.
    const auto& props = HasAllItsTraps(*trap.GetValue<COwner>()) ? none : _templates.Props();
    const auto provideProps = [&](int amount, float radius) {
        // In play, props left from the state before are kept and no more are added. At the start
        // the list is not asked, so a full trap gets 2 + 1 = 3 props; in play, one without props
        // gets the first 2 only.
        if (isInitializing || !view->HasProps()) view->SpawnProps(props, amount, radius);
    };
    const CTimer* timer = trap.Get<CTimer>();
    const GPointState state = trap.GetValue<CGPointState>();

    // Set for every state, so that leaving Full also puts the flashes out.
    view->SetBlinking(state == GPointState::Full);
    switch (state) {
    case GPointState::Fishing:
        provideProps(2, 2);
        if (!timer) break;
        // With 15 of 20 seconds past, the heap starts at 0.75 and grows to 1 in the time left.
        // This must precede RaiseGarbage, since it kills the heap's tween. A Max of 0 would divide
        // by zero, so it starts from nothing.
        view->SetGarbage(timer->Max > 0 ? timer->TimePast() / timer->Max : 0); // one from the save is part of the way
        view->RaiseGarbage(timer->Current);
        view->TransferResources(timer->Current);
        break;
    case GPointState::Full:
        provideProps(2, 1);
        provideProps(1, 0.5f);
        view->RaiseGarbage(0.3f); // it may have been filled before its time
        break;
    case GPointState::Gathering:
        provideProps(2, 1);
        if (timer) view->DrainGarbage(timer->Current);
        break;
    case GPointState::Empty:
        // Must come before StartSpawningProps, because recycling also kills the sequence that
        // brings new props.
        view->RecycleProps();
        view->RemoveGarbage();
        view->StartSpawningProps(props, 2, _config.Visuals);
        break;
    case GPointState::Restoring: throw OutOfRangeError("A trap cannot be shown while it is restored");
    }
}

// A skiff without a view is passed over silently. Only Idle and Sailing say whether there is a
// bag; the other two leave it to the timeline and to what was shown before.
static void ShowSkiff(const Entity& skiff) {
    const auto view = VisualContext::FirstOrDefaultView<VGathererView>(skiff);
    if (!view) return;
    switch (skiff.GetValue<CGathererState>()) {
    case GathererState::Idle: return view->SetIdle(skiff.Has<CGathererFull>());
    case GathererState::Sailing: return view->SetSailing(skiff.Has<CGathererFull>(), skiff.Has<CMovableNeedTeleport>());
    case GathererState::Gathering: return view->SetGathering();
    case GathererState::Unloading: return view->SetUnloading();
    }
}

GathererStateVisualSystem::GathererStateVisualSystem(GameContext& game)
    : _skiffs(game.AllOf<CGatherer, CGathererState>()) {}

void GathererStateVisualSystem::Subscribe() { OnAdded(_skiffs, ShowSkiff); }

} // namespace Client
