#pragma once

#include "base/event.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

#include <functional>
#include <string>
#include <vector>

namespace Vantor {

struct CoreConfig;

enum class SceneLoaderOptions { Default = 0, DontUnloadCurrentScene = 1 };

// The scenes of a mission that has more than one, as a file in content/scene-sets:
//
//     { "scenes": ["mission-1", "mission-1-logic"] }
struct MultiScene {
    static constexpr std::string_view Folders = "scene-sets";
    std::vector<std::string> Scenes;
};

// Puts a mission's scenes in the place of what is loaded. They come to life together, with one service container, and
// with them the scene that holds the screens.
//
//     co_await _scenes.LoadSceneAsync(mission.SceneName, progress, token);
//
// Progress goes from 0 to 1. A scene that cannot be loaded fails the task with its name; none of the others comes to
// life then. Only one load may run at a time.
class SceneLoader {
public:
    explicit SceneLoader(const CoreConfig& config) : _config(config) {}

    using Progress = std::function<void(float)>;
    Task<> LoadSceneAsync(std::string sceneName, Progress progress, CancellationToken token,
        SceneLoaderOptions options = SceneLoaderOptions::Default);
    Task<> LoadScenesAsync(std::vector<std::string> sceneNames, Progress progress, CancellationToken token,
        SceneLoaderOptions options = SceneLoaderOptions::Default);
    Task<> LoadMultiScenesAsync(std::string address, Progress progress, CancellationToken token,
        SceneLoaderOptions options = SceneLoaderOptions::Default);

    // Just ends what is loaded.
    Task<> LoadEmptySceneAsync(CancellationToken token);

    Event<> ScenesLoaded; // all of a mission's scenes are alive

private:
    const CoreConfig& _config;
};

} // namespace Vantor
