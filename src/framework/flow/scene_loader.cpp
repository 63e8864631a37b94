/*
 * Swaps the loaded scenes for new ones in two stages: they are loaded one by one, then woken
 * together. The calls for one scene or a set end in LoadScenesAsync, which by default clears the
 * old scenes through the empty one first. A load that is cancelled before the waking leaves the
 * new scenes asleep.
 */
#include "framework/flow/scene_loader.h"

#include "base/error.h"
#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/text/text.h"
#include "core/progress.h"
#include "engine/assets.h"
#include "engine/scene/scenes.h"
#include "framework/core_config.h"

using Engine::LoadMode;
using Engine::Scenes;

namespace Vantor {

Task<> SceneLoader::LoadSceneAsync(
    std::string sceneName, Progress progress, CancellationToken token, SceneLoaderOptions options) {
    // Thrown at the call itself, as this is no coroutine; LoadScenesAsync reports its errors
    // through the task.
    if (sceneName.empty()) throw ArgumentError("A scene needs a name", "sceneName");
    return LoadScenesAsync({std::move(sceneName)}, std::move(progress), std::move(token), options);
}

Task<> SceneLoader::LoadMultiScenesAsync(
    std::string address, Progress progress, CancellationToken token, SceneLoaderOptions options) {
    const auto set = co_await Engine::Assets::Load<MultiScene>(address);
    co_await LoadScenesAsync(set->Scenes, std::move(progress), std::move(token), options);
}

Task<> SceneLoader::LoadScenesAsync(
    std::vector<std::string> sceneNames, Progress progress, CancellationToken token, SceneLoaderOptions options) {
    // Checked before the UI scene joins the list, which would hide that it was empty.
    if (sceneNames.empty()) throw ArgumentError("There are no scenes to load", "sceneNames");
    if (!_config.UISceneName.empty())
        sceneNames.insert(_config.LoadUiBeforeLocation ? sceneNames.begin() : sceneNames.end(), _config.UISceneName);
    Log::Info("Loading scenes: {0}", Text::Join(sceneNames, ", "));

    LoadMode mode = LoadMode::Additive;
    if (options != SceneLoaderOptions::DontUnloadCurrentScene) {
        co_await LoadEmptySceneAsync(token); // the flows of the old scenes end before there are new ones
        // The first new scene replaces the empty one, and those after it are added.
        mode = LoadMode::Single;
    }
    // Three scenes get a third each, so the second reports from 1/3 to 2/3. One that is loaded
    // already is skipped, but its share still counts.
    const float step = 1 / static_cast<float>(sceneNames.size());
    float done = 0;
    for (const std::string& name : sceneNames) {
        token.ThrowIfCancelled();
        if (!Scenes::IsLoaded(name)) co_await Scenes::Load(name, mode, RemapProgress({done, done + step}, progress));
        mode = LoadMode::Additive;
        done += step;
    }
    token.ThrowIfCancelled();
    Scenes::Wake();
    co_await NextFrame(token);
    ScenesLoaded.Raise();
}

Task<> SceneLoader::LoadEmptySceneAsync(CancellationToken token) {
    co_await Scenes::Load(_config.EmptySceneName, LoadMode::Single);
    token.ThrowIfCancelled();
    Scenes::Wake();
    co_await NextFrame(token);
}

} // namespace Vantor
