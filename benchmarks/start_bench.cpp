#include "app/even_time.h"
#include "app/game.h"
#include "app/load_profile_state.h"
#include "app/scratch_folder.h"
#include "compare.h"
#include "engine/drawing/drawing.h"
#include "engine/input/touch.h"
#include "engine/window.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

using namespace Client;
using namespace Engine;

namespace {

void RunUntilFirstFrame(benchmark::State& state, const std::string& of) {
    const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    const std::string command = (folder / "first_frame").string() + " " + of;
    for (auto _ : state) {
        if (std::system(command.c_str()) != 0) state.SkipWithError("It has failed");
    }
}

void OpenWindow(benchmark::State& state) { RunUntilFirstFrame(state, "window"); }
void StartGame(benchmark::State& state) { RunUntilFirstFrame(state, "island"); }

void LoadIslandAgain(benchmark::State& state) {
    EvenTime time;
    FrameLoop loop(time);
    Touch touch(loop);
    Window window(loop, touch, Screen::Memory);
    const Drawing drawing(loop);
    const ScratchFolder folder;
    Game game(loop, DataFolder(folder.Path));
    const auto runUntil = [&](const auto& hasEnded) {
        while (!hasEnded()) {
            loop.Step();
            window.Show(time);
        }
    };
    runUntil([&] { return game.HasStarted(); });
    for (auto _ : state) {
        const Task<> load = game.Services().Get<GameStateMachine>().EnterAsync<LoadProfileState>({});
        runUntil([&] { return load.HasEnded(); });
        load.Result();
    }
}

} // namespace

void RegisterStartBenchmarks() {
    Compare("Start until the island is there", 3, StartGame, OpenWindow, Counts::Clock);
    Compare("Second load of the island", 0.5, LoadIslandAgain, StartGame, Counts::Clock);
}
