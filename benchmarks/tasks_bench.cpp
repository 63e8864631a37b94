/*
 * Weighs coroutines against plain allocations of shared pointers, once for a coroutine that ends
 * without waiting and once for a hundred that wait for a frame.
 */
#include "base/tasks/task.h"
#include "base/tasks/waits.h"
#include "base/time/frame_loop.h"
#include "compare.h"

#include <benchmark/benchmark.h>

using namespace Vantor;

namespace {

constexpr int FlowCount = 100; // that wait in the same frame

struct Service {
    Task<int> Answer() { co_return Number; }
    int Number = 1;
};
Task<> Nap() { co_await NextFrame(); }

// The benchmark's loop sits in a coroutine because co_await is allowed only there.
Task<> AwaitAnswers(benchmark::State& state) {
    Service service;
    for (auto _ : state) benchmark::DoNotOptimize(co_await service.Answer());
}

void EndAtOnce(benchmark::State& state) { AwaitAnswers(state).Forget(); }

void MakeShared(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(std::make_shared<int>(1));
}

void WaitForTheLoop(benchmark::State& state) {
    MachineTime time;
    FrameLoop loop(time);
    for (auto _ : state) {
        for (int i = 0; i < FlowCount; ++i) Nap().Forget();
        // One step for all the naps started above; without it, waiting coroutines would pile up
        // from one iteration to the next.
        loop.Step();
    }
}

void MakeManyShared(benchmark::State& state) {
    for (auto _ : state) {
        // As many as there are naps, so both sides count a hundred per iteration.
        for (int i = 0; i < FlowCount; ++i) benchmark::DoNotOptimize(std::make_shared<int>(1));
    }
}

} // namespace

void RegisterTaskBenchmarks() {
    Compare("Coroutine that ends at once", 5, EndAtOnce, MakeShared);
    Compare("100 coroutines that wait for the next frame", 8, WaitForTheLoop, MakeManyShared);
}
