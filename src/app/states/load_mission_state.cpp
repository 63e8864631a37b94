/*
 * Carries the game from a chosen mission to PlayMissionState. The order counts: the scenes bring
 * the services, the initializers run, and only then do the services get the save. A current
 * mission must be set before the state is entered.
 */
#include "app/states/load_mission_state.h"

#include "analytics/triggers.h"
#include "app/states/play_mission_state.h"
#include "base/log.h"
#include "core/progress.h"
#include "data/save/player_profile_service.h"
#include "engine/assets.h"
#include "engine/scene/scenes.h"
#include "framework/flow/async_initializable.h"
#include "framework/flow/loading_screen.h"
#include "framework/flow/scene_loader.h"
#include "game/missions/mission_definition_utils.h"
#include "game/world/core_model.h"
#include "game/world/mission_definition.h"

namespace Client {

Task<> LoadMissionState::OnEnterAsync(CancellationToken token) {
    const MissionDefinition& mission = *_core.CurrentMissionDef();
    TellAll(_triggers, &IMissionTrigger::OnMissionStarted, MissionDefinitionUtils::GetNumber(mission));
    co_await _loadingScreen.ShowAsync();
    co_await LoadScenesAsync(mission, token);
    co_await _initializers.InitializeAsync(token);
    // Ends a cancelled load before the save is given to services of a mission that is being left.
    token.ThrowIfCancelled();
    _profile.ResolveModels(*Engine::Scenes::Services(), LifeTime::AfterSceneLoaded);
    // Needs the models that the line above has found in the mission's services.
    _profile.Load(LifeTime::AfterSceneLoaded);
    co_await _states.EnterAsync<PlayMissionState>(token);
}

Task<> LoadMissionState::LoadScenesAsync(const MissionDefinition& mission, const CancellationToken& token) {
    const std::string& name = mission.SceneName;
    Log::Info("Loading mission {0}, sceneSet={1}", mission, name);
    const auto progress = RemapProgress({0.3f, 1}, [this](float done) { _loadingScreen.Report(done); });
    // A set of scenes under this name goes before a single scene.
    if (Engine::Assets::Has<MultiScene>(name)) return _scenes.LoadMultiScenesAsync(name, progress, token);
    return _scenes.LoadSceneAsync(name, progress, token);
}

} // namespace Client
