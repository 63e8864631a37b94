/*
 * Brings the player onto the island behind the loading screen: it colours the water, loads the
 * scenes, runs the initialisers and starts the music before the screen goes. Each step is awaited,
 * so the initialisers find the scenes loaded.
 */
#include "app/visit_island_state.h"

#include "core/progress.h"
#include "engine/drawing/surfaces/shader.h"
#include "framework/flow/async_initializable.h"
#include "framework/flow/loading_screen.h"
#include "framework/flow/scene_loader.h"
#include "framework/sound/sound_service.h"

using namespace Engine;

namespace Client {

namespace {

void PaintSea() {
    constexpr const char *deep = "#1F6F8B", *middle = "#2E93A6", *shallow = "#7CCFC4", *foam = "#F3FBF6";
    const std::pair<const char*, const char*> colors[] = {{"ColorMain", deep}, {"ColorMainMasked", middle},
        {"FadeColor", middle}, {"FadeColorMasked", shallow}, {"FoamColor", foam}, {"FoamColorMasked", foam},
        {"OnWaterFoamColor", middle}, {"OnWaterFoamColorMasked", shallow}};
    // Set by name for all shaders rather than on a material, so this can come before the scenes
    // load.
    for (const auto& [name, color] : colors) Shader::SetForAll(name, ToLight(*Color::Parse(color)));
}

} // namespace

Task<> VisitIslandState::OnEnterAsync(CancellationToken token) {
    co_await _loadingScreen.ShowAsync();
    PaintSea();
    const auto report = [this](float done) { _loadingScreen.Report(done); };
    // Scene loading moves the bar from 0.3 to 1: a load that has just begun shows 0.3.
    co_await _scenes.LoadMultiScenesAsync("Level_1", RemapProgress({0.3f, 1}, report), token);
    co_await _initializers.InitializeAsync(token);
    _sounds.PlayMusic("Main_Theme", true);
    co_await _loadingScreen.HideAsync();
}

// Not a coroutine: the music stops within the call itself.
Task<> VisitIslandState::OnExitAsync(CancellationToken) {
    _sounds.StopMusic();
    return {};
}

} // namespace Client
