/*
 * Moves the player between missions in a fixed order: mark the change, bring the old mission to
 * rest and save it, rewrite the records for the target, save those, reload. Most requests just
 * find a target and hand it to ChangeToAsync; a restart leaves and reloads without switching.
 * CMissionChanging in the system context is what makes a second change end at once. Until
 * _core.ChangeMission the current mission is still the old one, so whatever reads the old one has
 * to come before that call.
 */
#include "game/missions/mission_change_controller.h"

#include "analytics/triggers.h"
#include "base/log.h"
#include "base/services/container.h"
#include "data/definitions/db_context.h"
#include "data/save/player_profile_service.h"
#include "economy/finance/finance_model.h"
#include "ecs/contexts/ecs_contexts.h"
#include "ecs/systems/runner.h"
#include "framework/flow/loading_screen.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/missions/components.h"
#include "game/missions/mission_definition_utils.h"
#include "game/missions/mission_map.h"
#include "game/missions/mission_unloader.h"
#include "game/missions/tutorial_controller.h"
#include "game/saving/saved_missions.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"

#include <utility>

namespace Client {

namespace {

// Marks a change as running as long as this lives. The mark outlives the mission, so the next one's controller sees it.
class RunningChange {
public:
    explicit RunningChange(QEcs::SystemContext& system) : _system(system) { _system.SetFlag<CMissionChanging>(true); }
    // Runs on each way out of the coroutine, an exception included, so a change that failed does
    // not block the later ones.
    ~RunningChange() { _system.SetFlag<CMissionChanging>(false); }
    RunningChange(const RunningChange&) = delete;

private:
    // Refers to the context itself and not to the controller, which is gone by the time the mark
    // is cleared.
    QEcs::SystemContext& _system;
};

} // namespace

MissionChangeController::MissionChangeController(Container& mission, QEcs::EcsContexts& contexts,
    QEcs::EcsRunner& runner, PlayerProfileService& profile, const IDbContext& configs, CoreModel& core,
    FinanceModel& finance, GameTagsModel& tags, LoadingScreen& loadingScreen, IMissionUnloader& unloader,
    std::vector<IMissionTrigger*> triggers)
    : _mission(mission),
      _contexts(contexts),
      _runner(runner),
      _profile(profile),
      _configs(configs),
      _core(core),
      _finance(finance),
      _tags(tags),
      _loadingScreen(loadingScreen),
      _unloader(unloader),
      _triggers(std::move(triggers)) {}

Task<> MissionChangeController::ChangeMissionAsync(DbEntityId missionId) {
    const MissionDefinition* target = _configs.TryGet<MissionDefinition>(missionId);
    if (!target) Log::Error("There is no mission '{0}' to change to", missionId);
    return ChangeToAsync(target, false);
}

void MissionChangeController::AdvanceMission(bool mapOpenMode) {
    // ChangeToAsync would refuse too, but without this test a request in the middle of a change to
    // the last mission could log the error below.
    if (_contexts.System.Has<CMissionChanging>()) return;
    const auto& missions = _core.CurrentLocationDef()->Missions;
    // Used as an index from 0, the number already points at the following mission: in mission 3 of
    // 5 it is missions[3], the fourth. In mission 5 the index 5 is out of range and the error is
    // logged.
    const std::size_t next = _core.CurMissionNumber(); // numbers count from 1
    if (next < missions.size()) return ChangeToAsync(missions[next], mapOpenMode).Forget();

    Log::Error("There is no mission after {0}", *_core.CurrentMissionDef());
}

Task<> MissionChangeController::EnterEventAsync() {
    const MissionDefinition* target = _core.GetCurrentEventMissionDefinition();
    if (!target) Log::Error("There is no events to start");
    return ChangeToAsync(target, false);
}

Task<> MissionChangeController::EnterCampaignAsync() { return ChangeMissionAsync(_core.CampaignCurrentMissionId()); }

Task<> MissionChangeController::RestartGameAsync() {
    if (_contexts.System.Has<CMissionChanging>()) co_return;
    const RunningChange running(_contexts.System);
    co_await LeaveAsync(false);
    co_await _unloader.ReloadAsync(ReloadMissionType::FullReload);
    _core.SetVariationId();
    _core.SetEventComponents();
}

void MissionChangeController::RemoveLocationDataFromStorage(const DbEntityId& locationId) {
    ForgetLocation(locationId);
    _profile.Save(false);
}

Task<> MissionChangeController::ChangeToAsync(const MissionDefinition* target, bool withMap) {
    if (!target || target == _core.CurrentMissionDef() || _contexts.System.Has<CMissionChanging>()) co_return;
    // Set before the first co_await, so a request that arrives while LeaveAsync waits finds the
    // mark.
    const RunningChange running(_contexts.System);
    co_await LeaveAsync(withMap);

    if (target->LocationId == _core.CurrentMissionDef()->LocationId)
        SwitchWithinLocation(*target);
    else
        SwitchLocation(*target);
    _profile.Save(false); // the records as they are now: a model would put the old mission's state under the new name
    co_await _unloader.ReloadAsync(ReloadMissionType::Default);
}

// Brings the mission to rest behind the loading screen, with all of it in the save.
Task<> MissionChangeController::LeaveAsync(bool withMap) {
    _tags.Set(GameTags::DisableSaving, true);
    _runner.SetPaused(true);
    _profile.Save(true);

    // Kept as a local copy, because the mission may end during any of the waits below. In the
    // catch blocks it tells the two cases apart: if the mission has ended the change stops,
    // otherwise a failing map or tutorial is logged and the player still gets away.
    const CancellationToken lifetime = _mission.Lifetime();
    try {
        if (withMap) co_await _mission.Get<IMissionMap>().ShowLevelSwitchAsync();
    } catch (const std::exception&) {
        lifetime.ThrowIfCancelled();
        Log::Exception("Showing the map");
    }
    co_await _loadingScreen.ShowAsync();
    lifetime.ThrowIfCancelled();
    try {
        co_await _mission.Get<ITutorialController>().StopAsync();
    } catch (const std::exception&) {
        lifetime.ThrowIfCancelled();
        Log::Exception("Stopping the tutorial");
    }
    lifetime.ThrowIfCancelled();
    _profile.Save(true); // again, for what the map and the tutorial have changed
}

void MissionChangeController::SwitchWithinLocation(const MissionDefinition& target) {
    // Must come before ChangeMission, or the triggers would get the number of the new mission as
    // the one that ended.
    TellAll(_triggers, &IMissionTrigger::OnMissionEnded, MissionDefinitionUtils::GetNumber(*_core.CurrentMissionDef()));
    _core.ChangeMission(target.Id);
    _finance.SetLocationResourceById(target.LocationId, GameResourceId::SoftCurrency, 0);
    _finance.SetLocationResourceById(target.LocationId, GameResourceId::ActivityCurrency, 0);
    ForgetMissionsOf(*_configs.Get<LocationDefinition>(target.LocationId), _profile);
}

// Three cases. Leaving an event that is over wipes the old location and leaves the target's
// records alone. Otherwise, a target that is not the mission reached in its location starts
// afresh, without soft currency. If it is the one reached, nothing is reset and the player resumes
// it.
void MissionChangeController::SwitchLocation(const MissionDefinition& target) {
    if (IsInEventThatIsOver()) {
        ForgetLocation(_core.CurrentMissionDef()->LocationId);
    } else if (_core.MissionReachedIn(target.LocationId) != &target) {
        _finance.SetLocationResourceById(target.LocationId, GameResourceId::SoftCurrency, 0);
        ForgetMissionsOf(*_configs.Get<LocationDefinition>(target.LocationId), _profile);
    }
    _core.ChangeMission(target.Id);
}

bool MissionChangeController::IsInEventThatIsOver() const {
    // There may be no event entity, hence the null test before its state is read. The location's
    // type counts too, since an event that is over matters here just when the player is in it.
    const QEcs::Entity* event = _contexts.Game.AllOf<CEvent>().First();
    return _core.CurrentLocationDef()->LocationType == LocationType::Event && event &&
           IsOver(event->GetValue<CEventState>());
}

void MissionChangeController::ForgetLocation(const DbEntityId& locationId) {
    if (locationId == _core.CurrentLocationDef()->Id) _tags.Set(GameTags::BadgeQuestCompleted, false);
    TellAll(_triggers, &IMissionTrigger::ClearEventData);
    _finance.RemoveLocation(locationId);
    const MissionDefinition* reached = _core.MissionReachedIn(locationId);
    // Location segments are matched by the location's id, mission segments by the id of the
    // mission reached there. If none was reached, no mission segment is destroyed.
    _profile.DestroyAll([&](const IStorageSegmentWithId& segment) {
        if (dynamic_cast<const ILocationStorageSegment*>(&segment)) return segment.SegmentId == locationId;
        return dynamic_cast<const IMissionStorageSegment*>(&segment) && reached && segment.SegmentId == reached->Id;
    });
}

} // namespace Client
