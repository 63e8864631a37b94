#include "base/flow_memory.h"
#include "base/frame_loop.h"
#include "base/task.h"
#include "base/waits.h"
#include "compare.h"

#include <benchmark/benchmark.h>

using namespace Vantor;

namespace {

constexpr int FlowCount = 100; // that wait in the same frame

Task<int> Answer(int number) { co_return number; }
Task<> Nap() { co_await NextFrame(); }

struct Service {
    Task<int> Answer() { co_return Number; }
    int Number = 1;
};

Task<> AwaitAnswers(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(co_await Answer(1));
}

Task<> AwaitServices(benchmark::State& state) {
    std::vector<std::shared_ptr<Service>> services;
    for (int i = 0; i < 4096; ++i) {
        services.push_back(std::make_shared<Service>());
        FlowMemory::Announce(services.back().get(), sizeof(Service), services.back());
    }
    std::size_t next = 0;
    for (auto _ : state) benchmark::DoNotOptimize(co_await services[next++ % 64 * 61]->Answer());
    for (const auto& service : services) FlowMemory::Withdraw(service.get());
}

void EndAtOnce(benchmark::State& state) { AwaitAnswers(state).Forget(); }
void EndAtOnceInAService(benchmark::State& state) { AwaitServices(state).Forget(); }

void MakeShared(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(std::make_shared<int>(1));
}

void WaitForTheLoop(benchmark::State& state) {
    MachineTime time;
    FrameLoop loop(time);
    for (auto _ : state) {
        for (int i = 0; i < FlowCount; ++i) Nap().Forget();
        loop.Step();
    }
}

void MakeManyShared(benchmark::State& state) {
    for (auto _ : state) {
        for (int i = 0; i < FlowCount; ++i) benchmark::DoNotOptimize(std::make_shared<int>(1));
    }
}

} // namespace

void RegisterTaskBenchmarks() {
    Compare("Coroutine that ends at once", 5, EndAtOnce, MakeShared);
    Compare("Member coroutine of one of 4096 services", 5, EndAtOnceInAService, MakeShared);
    Compare("100 coroutines that wait for the next frame", 8, WaitForTheLoop, MakeManyShared);
}
