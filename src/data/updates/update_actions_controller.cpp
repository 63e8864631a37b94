/*
 * Decides which update cases a loaded profile needs and runs their actions at two points.
 * AfterSaveLoadedAsync must come first: for a loaded save it fills _open and runs the Startup
 * actions. Each entry into a mission then runs the rest and passes what is complete. _open and
 * _failed belong to this session, while UpdateActionsStorage keeps passed ids, open ids and done
 * steps in the profile, so that a later start can resume in the middle of a case.
 */
#include "data/updates/update_actions_controller.h"

#include "base/log.h"
#include "base/text/type_name.h"
#include "core/collections.h"

#include <algorithm>

namespace Vantor {

namespace {

// Keys the services by the exact class they handle, which lets the templates static_cast the
// definition they are given. A second service for one class makes the constructor throw.
template <class Service> auto ByDefinition(const std::vector<Service*>& services) {
    std::unordered_map<std::type_index, Service*> byDefinition;
    for (Service* service : services) {
        const std::type_info& type = service->DefinitionType();
        if (!byDefinition.emplace(type, service).second)
            throw InvalidOperationError(TypeName(type) + " has two services");
    }
    return byDefinition;
}

} // namespace

UpdateActionsController::UpdateActionsController(PlayerProfileService& profile, const IDbContext& configs,
    INoticeQueue& notices, const std::vector<IUpdateCondition*>& conditions, const std::vector<IUpdateAction*>& actions)
    : _profile(profile),
      _configs(configs),
      _notices(notices),
      _conditions(ByDefinition(conditions)),
      _actions(ByDefinition(actions)) {}

Task<> UpdateActionsController::AfterSaveLoadedAsync(CancellationToken token) {
    if (!_profile.LoadedFromSave()) {
        PassOthers();
        _profile.Save(false);
        co_return;
    }
    Schedule();
    co_await ExecuteAll(LifeTime::Startup, token);
    // Cases that were not scheduled are now recorded as passed, as for a new profile; the
    // scheduled ones, the resetting one among them, keep their state.
    if (!_profile.LoadedFromSave()) PassOthers(); // it has been reset
}

Task<> UpdateActionsController::ExecuteAfterMissionLoadedAsync(CancellationToken token) {
    co_await ExecuteAll(LifeTime::AfterSceneLoaded, token);
    _profile.Save(false);
    co_await _notices.DequeueAllAsync();
}

void UpdateActionsController::Schedule() {
    _open.clear();
    _failed.clear();
    const auto storage = Storage();
    for (const UpdateActionDefinition* definition : _configs.All<UpdateActionDefinition>()) {
        if (IndexOf(storage->PassedActionsList, definition->Id) >= 0) continue;
        const auto holds = [this](const auto& condition) { return Holds(*condition); };
        // An open case skips its conditions. With versions [1, 6], a save from build 5 opens the
        // case under build 7; once build 7 has saved, the loaded version is 7 and the condition
        // would fail, yet the case goes on.
        const bool wasOpen = IndexOf(storage->OpenActionsList, definition->Id) >= 0;
        if (!wasOpen && !std::ranges::all_of(definition->Conditions, holds)) continue;
        Log::Info("[UpdateActions] Schedule action: {0}", definition->Id);
        _open.push_back(definition);
    }
    storage->OpenActionsList = SelectToArray(_open, &UpdateActionDefinition::Id);
}

// A condition without a checker, or one that throws, counts as not met. The case is then not
// scheduled, but this does not record it as passed either, so the next start can ask again.
bool UpdateActionsController::Holds(const IUpdateConditionDefinition& condition) const {
    const auto checker = _conditions.find(typeid(condition));
    if (checker == _conditions.end()) {
        Log::Error("[UpdateActions] Cannot find condition checker for {0}", TypeName(typeid(condition)));
        return false;
    }
    try {
        return checker->second->Check(condition);
    } catch (...) {
        Log::Exception("[UpdateActions] Checking " + TypeName(typeid(condition)));
        return false;
    }
}

Task<> UpdateActionsController::ExecuteAll(LifeTime point, CancellationToken token) {
    // Works on a copy, because Pass and the handler below erase from _open during the loop.
    for (const UpdateActionDefinition* definition : std::vector(_open)) {
        try {
            co_await Execute(*definition, point, token);
        } catch (const Cancelled&) {
            // A cancelled case is no failure: it stays in _open and can go on at the next mission.
            throw;
        } catch (...) {
            Log::Exception("[UpdateActions] Executing " + definition->Id.Id());
            // The id stays in the stored OpenActionsList, so the next start schedules it again,
            // while _failed keeps PassOthers from recording it.
            if (std::erase(_open, definition) > 0) _failed.push_back(definition);
        }
    }
}

Task<> UpdateActionsController::Execute(
    const UpdateActionDefinition& definition, LifeTime point, CancellationToken token) {
    const auto changesNothing = [&](const auto& action) {
        return action->OnlyTells() || action->ExecutionPoint() != point;
    };
    const bool isLastPoint = point == LifeTime::AfterSceneLoaded;
    const auto& actions = definition.Actions;
    // Example with a Startup reset, a gift and a dialog that only tells: in the mission the reset
    // is skipped, the gift runs and is noted as step 1, and the case is passed before the dialog
    // opens.
    for (auto action = actions.begin(); action != actions.end(); ++action) {
        // players who close the game in a dialog have had everything else
        if (isLastPoint && std::all_of(action, actions.end(), changesNothing)) Pass(definition);
        const UpdateActionsStorage::Step step{definition.Id, static_cast<int>(action - actions.begin())};
        if ((*action)->ExecutionPoint() != point || IndexOf(Storage()->DoneSteps, step) >= 0) continue;
        co_await Execute(**action, token);
        // Passing has already cleared the steps of the case, so a later action must not add one
        // again.
        if (IndexOf(_open, &definition) >= 0) Storage()->DoneSteps.push_back(step);
        // What it has changed must reach the disk together with that note. At the start both stand in the records; now
        // the models hold it, and their saving may be off.
        if (isLastPoint && !(*action)->OnlyTells()) _profile.Save(true);
    }
    // Needed when the last action changes something here, or when there are no actions; otherwise
    // the case is already passed and this does nothing.
    if (isLastPoint) Pass(definition);
}

Task<> UpdateActionsController::Execute(const IUpdateActionDefinition& action, CancellationToken token) {
    const std::string name = TypeName(typeid(action));
    Log::Info("[UpdateActions] Execute action: {0}", name);
    const auto executor = _actions.find(typeid(action));
    if (executor == _actions.end()) {
        Log::Error("[UpdateActions] Cannot find Action executor for {0}", name);
        return {};
    }
    return executor->second->ExecuteAsync(action, std::move(token));
}

void UpdateActionsController::Pass(const UpdateActionDefinition& definition) {
    if (std::erase(_open, &definition) == 0) return;
    Record(definition);
    _profile.Save(false);
}

// A new profile has nothing to repair. What has been scheduled still takes its course.
void UpdateActionsController::PassOthers() {
    for (const UpdateActionDefinition* definition : _configs.All<UpdateActionDefinition>())
        if (IndexOf(_open, definition) < 0 && IndexOf(_failed, definition) < 0) Record(*definition);
}

void UpdateActionsController::Record(const UpdateActionDefinition& definition) {
    const auto storage = Storage();
    if (IndexOf(storage->PassedActionsList, definition.Id) >= 0) return;
    Log::Info("[UpdateActions] Complete action: {0}", definition.Id);
    storage->PassedActionsList.push_back(definition.Id);
    std::erase(storage->OpenActionsList, definition.Id);
    std::erase_if(storage->DoneSteps, [&](const auto& step) { return step.Id == definition.Id; });
}

std::shared_ptr<UpdateActionsStorage> UpdateActionsController::Storage() {
    const auto storage = _profile.GetRawOrNew<UpdateActionsStorage>();
    _profile.SetRaw(storage);
    return storage;
}

} // namespace Vantor
