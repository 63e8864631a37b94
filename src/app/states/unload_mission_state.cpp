/*
 * Takes the mission down in a fixed order behind the loading screen, then enters the next state
 * from within its own entry. Entities go first, then the scene objects are stopped, the screens
 * are hidden and an empty scene is loaded. A failure while stopping an object is logged and passed
 * over, so it cannot hold up the rest.
 */
#include "app/states/unload_mission_state.h"

#include "app/states/load_mission_state.h"
#include "app/states/load_profile_state.h"
#include "base/log.h"
#include "base/tasks/waits.h"
#include "ecs/contexts/ecs_contexts.h"
#include "engine/scene/scenes.h"
#include "framework/flow/loading_screen.h"
#include "framework/flow/scene_loader.h"
#include "framework/flow/stoppable_scene_object.h"
#include "ui/screens/screen_manager.h"

namespace Client {

namespace {

// It is about to go anyway: one that fails does not keep the player on the loading screen.
Task<> StopAsync(Engine::Ref<IStoppableSceneObject> object, CancellationToken token) {
    try {
        if (object) co_await object->StopAsync(token);
    } catch (const Cancelled&) {
    } catch (...) {
        Log::Exception("Stopping a scene object");
    }
}

// Not a coroutine: the token reference is used only before the return, and each StopAsync holds
// its own copy.
Task<> StopSceneObjectsAsync(const CancellationToken& token) {
    std::vector<Task<>> stops;
    for (const auto& object : Engine::Scenes::FindAll<IStoppableSceneObject>())
        stops.push_back(StopAsync(object, token));
    return WhenAll(std::move(stops));
}

} // namespace

Task<> UnloadMissionState::ReloadAsync(ReloadMissionType type) {
    // Runs on the project's lifetime, not the mission's, because the mission goes during the
    // reload.
    return _states.EnterAsync<UnloadMissionState>(type, _project.Lifetime());
}

Task<> UnloadMissionState::OnEnterAsync(ReloadMissionType type, CancellationToken token) {
    co_await _loadingScreen.ShowAsync();
    _contexts.RemoveAll();
    co_await StopSceneObjectsAsync(token);
    co_await Frames(2, token);
    co_await _screens.HideAllScreensAsync();
    // HideAllScreensAsync takes no token, so cancellation is checked before the scenes are
    // touched.
    token.ThrowIfCancelled();
    co_await _scenes.LoadEmptySceneAsync(token);
    if (type == ReloadMissionType::FullReload)
        co_await _states.EnterAsync<LoadProfileState>(token);
    else
        co_await _states.EnterAsync<LoadMissionState>(token);
}

} // namespace Client
