/*
 * Runs pairs of benchmarks and fails the process when one costs too many times its baseline.
 * Compare registers both halves of a pair and notes the limit; QuickestRuns gathers the least time
 * for each name; KeepLimits repeats the pairs that are over, and PrintTable shows the result.
 * Registration has to come before the runs, as it fills both the library's list and `comparisons`.
 * The process returns 0 when all went well, 1 for a broken limit or a failed run, and 2 when the
 * filter fits nothing.
 */
#include "base/log.h"
#include "compare.h"
#include "harness/checks/counting_new.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdlib>
#include <iostream>
#include <map>
#include <optional>
#include <vector>

// These have no header. A new group of benchmarks needs a declaration here and a call in main, or
// it is never registered.
void RegisterTaskBenchmarks();
void RegisterEventBenchmarks();
void RegisterJsonBenchmarks();
void RegisterDataBenchmarks();
void RegisterEcsBenchmarks();
void RegisterSaveBenchmarks();
void RegisterTextBenchmarks();
void RegisterEngineBenchmarks();
void RegisterCanvasBenchmarks();
void RegisterPictureBenchmarks();
void RegisterStartBenchmarks();
void RegisterHitchBenchmarks();
void RegisterUpgradeBenchmarks();
void RegisterWorksBenchmarks();

namespace {

struct Comparison {
    std::string Name;
    double Limit;
    int RunsAgain = 0;
};
// Filled by Compare; KeepLimits and PrintTable go through it in the order of registration.
std::vector<Comparison> comparisons;

const std::string BaselineSuffix = " (baseline)";

// What went wrong in a run, or nothing. Version 1.8 of the library has other names for it.
template <class Run> std::optional<std::string> FailureOf(const Run& run) {
    // Run is a template parameter so that the branch whose fields the library lacks is dropped
    // instead of failing to compile.
    if constexpr (requires { run.error_occurred; })
        return run.error_occurred ? std::optional(run.error_message) : std::nullopt;
    else
        return run.skipped ? std::optional(run.skip_message) : std::nullopt;
}

// Keeps the quickest repetition of every benchmark: the one that the machine disturbed least.
class QuickestRuns : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override { return true; }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            // With several repetitions the library also reports aggregates such as mean and
            // deviation, which are no runs of their own and must not enter the minimum.
            if (run.run_type != Run::RT_Iteration) continue;
            if (const auto failure = FailureOf(run)) {
                std::cerr << run.run_name.function_name << ": " << *failure << "\n";
                // Stays set even when a later run of the same benchmark succeeds, so the process
                // then returns 1.
                HasErrors = true;
                continue;
            }
            // The library names the kind of clock here, after UseRealTime or UseManualTime. In
            // both cases the time is in the real field; otherwise the processor time counts.
            const bool countsClock = run.run_name.time_type == "real_time" || run.run_name.time_type == "manual_time";
            const double seconds = countsClock ? run.real_accumulated_time : run.cpu_accumulated_time;
            // The time is the sum over all iterations: 0.05 s for 1,000,000 of them makes 50 ns
            // each.
            const double nanoseconds = seconds * 1e9 / static_cast<double>(run.iterations);
            // emplace leaves a known entry alone, so the minimum is taken below: 50 and then 47
            // leaves 47. function_name carries no additions for the clock, so it equals the name
            // given to Compare.
            const auto [known, isNew] = _times.emplace(run.run_name.function_name, nanoseconds);
            if (!isNew) known->second = std::min(known->second, nanoseconds);
        }
    }

    double TimeOf(const std::string& name) const {
        const auto found = _times.find(name);
        return found == _times.end() ? 0 : found->second;
    }

    // Needed before a further run, since the minimum would otherwise hold on to the old times.
    void Forget(const std::string& name) { _times.erase(name); }

    bool HasErrors = false;

private:
    std::map<std::string, double> _times;
};

// How many times its baseline a comparison costs; 0 when it did not run.
double RatioOf(const Comparison& comparison, const QuickestRuns& runs) {
    const double baseline = runs.TimeOf(comparison.Name + BaselineSuffix);
    // A missing baseline has the time 0 and must not be divided by. The 0 returned then is never
    // over a limit, and PrintTable leaves the row out.
    return baseline > 0 ? runs.TimeOf(comparison.Name) / baseline : 0;
}

// A machine that is busy with something else can push one over its limit, also by a change of pace between it and its
// baseline. So those run a few times more, both in a row, and the last time counts.
bool KeepLimits(QuickestRuns& runs) {
    bool good = true;
    for (Comparison& comparison : comparisons) {
        const auto isOver = [&] { return RatioOf(comparison, runs) > comparison.Limit; };
        // Stops at the first run within the limit, or after three. RunsAgain thus ends as the
        // number of further runs, which the table shows.
        for (; comparison.RunsAgain < 3 && isOver(); ++comparison.RunsAgain) {
            runs.Forget(comparison.Name);
            runs.Forget(comparison.Name + BaselineSuffix);
            // The library takes the name as a regular expression that may match any part. So it
            // finds the baseline too, whose name merely adds a suffix. A name with signs such as +
            // or ( would not match itself.
            benchmark::RunSpecifiedBenchmarks(&runs, comparison.Name);
        }
        // Once false it stays false, but the loop goes on, so that later comparisons get their
        // further runs as well.
        good = good && !isOver();
    }
    return good;
}

void PrintTable(const QuickestRuns& runs) {
    std::printf("%-52s %12s %12s %8s %6s\n", "", "ns", "baseline ns", "ratio", "limit");
    for (const Comparison& comparison : comparisons) {
        const double ratio = RatioOf(comparison, runs);
        if (ratio == 0) continue;
        std::printf("%-52s %12.1f %12.1f %8.2f %6.1f%s", comparison.Name.c_str(), runs.TimeOf(comparison.Name),
            runs.TimeOf(comparison.Name + BaselineSuffix), ratio, comparison.Limit,
            ratio > comparison.Limit ? "  OVER" : "");
        if (comparison.RunsAgain > 0) std::printf("  (was over its limit; further runs: %d)", comparison.RunsAgain);
        std::printf("\n");
    }
}

} // namespace

void Compare(std::string name, double limit, void (*subject)(benchmark::State&), void (*baseline)(benchmark::State&),
    Counts counts) {
    const auto add = [&](const std::string& own, void (*measured)(benchmark::State&)) {
        auto* benchmark = benchmark::RegisterBenchmark(own.c_str(), measured);
        // OwnThread needs no call, as processor time is what the library goes by unless told
        // otherwise.
        if (counts == Counts::Clock) benchmark->UseRealTime();
        if (counts == Counts::Told) benchmark->UseManualTime();
    };
    add(name, subject);
    add(name + BaselineSuffix, baseline);
    // Comes last because it moves the name away, which both calls above still need.
    comparisons.push_back({std::move(name), limit});
}

int main(int count, char** arguments) {
    Vantor::Log::SetFilter(Vantor::LogLevel::Warning);
    RegisterTaskBenchmarks();
    RegisterEventBenchmarks();
    RegisterJsonBenchmarks();
    RegisterDataBenchmarks();
    RegisterEcsBenchmarks();
    RegisterSaveBenchmarks();
    RegisterTextBenchmarks();
    RegisterEngineBenchmarks();
    RegisterCanvasBenchmarks();
    RegisterPictureBenchmarks();
    RegisterStartBenchmarks();
    RegisterHitchBenchmarks();
    RegisterUpgradeBenchmarks();
    RegisterWorksBenchmarks();

    // The first argument chooses benchmarks by a regular expression; without one, the dot fits
    // every name.
    std::string filter = std::string("--benchmark_filter=") + (count > 1 ? arguments[1] : ".");
    std::string repetitions = "--benchmark_repetitions=7";
    std::string interleaving = "--benchmark_enable_random_interleaving=true";
    std::string seconds = "--benchmark_min_time=0.05";
    // Initialize wants pointers to writable characters, so the options are kept in named strings
    // that live until the end of main.
    char* options[] = {arguments[0], filter.data(), repetitions.data(), interleaving.data(), seconds.data()};
    int optionCount = static_cast<int>(std::size(options));
    benchmark::Initialize(&optionCount, options);

    QuickestRuns runs;
    if (benchmark::RunSpecifiedBenchmarks(&runs) == 0) {
        std::cerr << "No benchmark has that name\n";
        return 2;
    }
    // Has to come before the table, as it replaces times and counts the further runs.
    const bool good = KeepLimits(runs);
    PrintTable(runs);
    return good && !runs.HasErrors ? 0 : 1;
}
