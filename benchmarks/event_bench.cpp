/*
 * Raises an event with ten handlers and sets that beside calling ten std::function objects that do
 * the same addition.
 */
#include "base/event.h"
#include "compare.h"

#include <benchmark/benchmark.h>

using namespace Vantor;

namespace {

constexpr int HandlerCount = 10;

void RaiseEvent(benchmark::State& state) {
    int sum = 0;
    Event<int> event;
    // Holds the subscriptions through the whole loop; declared after the event, they are destroyed
    // before it.
    std::vector<Subscription> subscriptions;
    for (int i = 0; i < HandlerCount; ++i)
        subscriptions.push_back(event.Subscribe([&sum](int value) { sum += value; }));
    for (auto _ : state) {
        event.Raise(1);
        benchmark::DoNotOptimize(sum);
    }
}

void CallFunctions(benchmark::State& state) {
    int sum = 0;
    // Ten copies of one function, all adding to the same sum, so a pass adds 10 here as it does
    // above.
    std::vector<std::function<void(int)>> functions(HandlerCount, [&sum](int value) { sum += value; });
    for (auto _ : state) {
        for (const auto& function : functions) function(1);
        benchmark::DoNotOptimize(sum);
    }
}

} // namespace

void RegisterEventBenchmarks() { Compare("Event with ten handlers", 2, RaiseEvent, CallFunctions); }
