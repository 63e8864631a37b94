/*
 * Captures log lines to check two tracing tools: one prints the calling function with its
 * arguments, the other adds up named stretches of time. Info lines and errors are captured apart,
 * so a complaint about a timer does not mix with its report.
 */
#include "framework/dormant/trace_log.h"
#include "harness/checks/log_lines.h"

#include <gmock/gmock.h>

#include <chrono>
#include <thread>

using namespace Vantor;
using testing::ElementsAre;
using testing::MatchesRegex;

namespace {

struct Pier {
    std::vector<int> Load(std::string ware, std::vector<int> counts, float share) {
        // Only the arguments are listed here; the name "Pier.Load" in the output is that of the
        // calling function.
        TraceLog::Print({{"ware", ware}, {"counts", counts}, {"share", share}});
        return counts;
    }
};
void Leave() { TraceLog::Print(); }

TEST(TraceLog, ShowsACallWithItsArguments) {
    const LogLines lines(LogLevel::Info);
    Pier().Load("coal", {1, 2}, 0.5f);
    Leave();
    EXPECT_THAT(lines.Lines, ElementsAre("Pier.Load( ware = 'coal', counts = [1, 2], share = 0.5 )", "Leave()"));
}

TEST(TraceLog, AddsUpTheTimeBetweenPauses) {
    const LogLines lines(LogLevel::Info), errors;
    using Milliseconds = std::chrono::duration<double, std::milli>;
    Milliseconds running{}; // at most, however busy the machine is
    // Pause keeps the time gathered so far and a later Start continues it; Stop prints the sum and
    // forgets the timer, so a further Stop is an error.
    for (const auto end : {TraceLog::Pause, TraceLog::Stop}) {
        const auto start = std::chrono::steady_clock::now();
        TraceLog::Start("Loading");
        std::this_thread::sleep_for(Milliseconds(10));
        end("Loading");
        running += std::chrono::steady_clock::now() - start;
        // This sleep falls outside the timer and outside running, so counting it would break the
        // upper bound.
        std::this_thread::sleep_for(Milliseconds(10));
    }
    TraceLog::Stop("Loading");
    ASSERT_THAT(lines.Lines, ElementsAre(MatchesRegex("Loading : [0-9]+ms")));
    // Skips the ten characters of "Loading : "; stoi then stops at "ms".
    const int told = std::stoi(lines.Lines[0].substr(10));
    EXPECT_GE(told, 20);
    EXPECT_LE(told, running.count());
    EXPECT_THAT(errors.Lines, ElementsAre("Timer with message 'Loading' not found"));
}

} // namespace
