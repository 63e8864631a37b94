/*
 * Times starts and loads of the game in two ways. RunFirstFrame runs a separate program for each
 * iteration and reports the seconds it prints, while LoadAfter reloads within this process, after
 * a chosen number of untimed loads.
 */
#include "compare.h"
#include "running_game.h"

#include <benchmark/benchmark.h>

#include <cstdio>

namespace {

// Each round is a process of its own, which tells how long it has loaded.
void RunFirstFrame(benchmark::State& state, const std::string& of) {
    // The symlink is Linux's path to the running executable, so first_frame has to lie in the same
    // folder.
    const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    const std::string command = "'" + (folder / "first_frame").string() + "' " + of + " | tail -n 1";
    for (auto _ : state) {
        std::FILE* output = popen(command.c_str(), "r");
        double seconds = 0;
        // A null stream is never read, and without a number seconds stays 0.
        if (!output || std::fscanf(output, "%lf", &seconds) != 1) state.SkipWithError("It has failed");
        if (output) pclose(output);
        state.SetIterationTime(seconds);
    }
}

void OpenWindow(benchmark::State& state) { RunFirstFrame(state, "window"); }
void StartGame(benchmark::State& state) { RunFirstFrame(state, "island"); }
void LoadFirstTime(benchmark::State& state) { RunFirstFrame(state, "first-load"); }
void LoadSecondTime(benchmark::State& state) { RunFirstFrame(state, "second-load"); }

// Whatever a load leaves behind makes the later ones slower.
template <int Before> void LoadAfter(benchmark::State& state) {
    RunningGame game;
    game.StopDrawing();
    game.Start();
    // Each timed reload adds to these, so with Before = 30 the first one timed is the thirty-first
    // reload.
    for (int i = 0; i < Before; ++i) game.LoadAgain();
    for (auto _ : state) game.LoadAgain();
}

} // namespace

void RegisterStartBenchmarks() {
    Compare("Start until the island is there", 3, StartGame, OpenWindow, Counts::Clock);
    Compare("Second load of the island", 1, LoadSecondTime, LoadFirstTime, Counts::Told);
    Compare("Load of the island after thirty others", 1.5, LoadAfter<30>, LoadAfter<1>);
}
