/*
 * Checks the log lines that a traced call and a named timer write, caught by LogLines while the
 * calls run.
 */
#include "framework/helpers/trace_log.h"
#include "harness/log_lines.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::MatchesRegex;

namespace {

struct Pier {
    std::vector<int> Load(std::string ware, std::vector<int> counts, float share) {
        TraceLog::Print({{"ware", ware}, {"counts", counts}, {"share", share}});
        return counts;
    }
};
// A free function appears without a type, and the unnamed namespace is left out.
void Leave() { TraceLog::Print(); }

TEST(TraceLog, ShowsACallWithItsArguments) {
    const LogLines lines(LogLevel::Info);
    Pier().Load("coal", {1, 2}, 0.5f);
    Leave();
    EXPECT_THAT(lines.Lines, ElementsAre("Pier.Load( ware = 'coal', counts = [1, 2], share = 0.5 )", "Leave()"));
}

// Pause keeps the timer for the next Start. The first Stop writes its one line and removes it, so
// the second Stop finds none and logs an error.
TEST(TraceLog, AddsUpTheTimeBetweenPauses) {
    const LogLines lines(LogLevel::Info), errors;
    TraceLog::Start("Loading");
    TraceLog::Pause("Loading");
    TraceLog::Start("Loading");
    TraceLog::Stop("Loading");
    TraceLog::Stop("Loading");
    EXPECT_THAT(lines.Lines, ElementsAre(MatchesRegex("Loading : [0-9]+ms")));
    EXPECT_THAT(errors.Lines, ElementsAre("Timer with message 'Loading' not found"));
}

} // namespace
