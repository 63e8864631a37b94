/*
 * Passes game events and purchases to every reporter and keeps the reporters' failures away from
 * the callers. LogEvent, TrackRevenue and Info all go through ForEachReporter, which catches for
 * each reporter on its own. InitializeAsync starts every reporter through Start, which turns an
 * exception into false, then waits until all have ended or the time limit is over.
 */
#include "analytics/analytics_manager.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/collections.h"
#include "core/text/strings.h"

#include <algorithm>

namespace Client {

namespace {

std::string ReporterName(const IAnalyticsReporter* reporter) { return TypeName(typeid(*reporter)); }

} // namespace

// The try stands inside the loop, so a throw from one reporter ends only its own call and the next
// still gets its turn.
void AnalyticsManager::ForEachReporter(const auto& call) const {
    for (IAnalyticsReporter* reporter : _reporters) {
        try {
            call(*reporter);
        } catch (...) {
            Log::Exception("[Analytics] " + ReporterName(reporter));
        }
    }
}

void AnalyticsManager::LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) const {
    Log::Info("[Analytics] {0} {1}", trigger, Text::JoinToString(parameters, ","));
    ForEachReporter([&](IAnalyticsReporter& reporter) { reporter.LogEvent(trigger, parameters); });
}

void AnalyticsManager::TrackRevenue(const RevenueData& revenue) const {
    Log::Info("[Analytics] TrackRevenue {0}", revenue);
    ForEachReporter([&](IAnalyticsReporter& reporter) { reporter.TrackRevenue(revenue); });
}

std::vector<AnalyticsInfo> AnalyticsManager::Info() const {
    std::vector<AnalyticsInfo> all;
    ForEachReporter([&](const IAnalyticsReporter& reporter) {
        for (AnalyticsInfo& info : reporter.Info()) all.push_back(std::move(info));
    });
    return all;
}

Task<> AnalyticsManager::InitializeAsync(CancellationToken token) {
    Log::Info("[Analytics] Initializing: {0}", Text::Join(SelectToArray(_reporters, ReporterName), ","));
    std::vector<Task<bool>> starts;
    for (IAnalyticsReporter* reporter : _reporters) starts.push_back(Start(reporter, token));

    const CancellationSource patience;
    const Task<> limit = RealDelay(StartSeconds, patience.Token());
    // With one reporter ready after 1 second and another after 5, this goes on after 2, and the
    // slow one gets a warning below.
    co_await WaitUntil([&] { return limit.HasEnded() || std::ranges::all_of(starts, &Task<bool>::HasEnded); }, token);

    bool areAllReady = true;
    for (std::size_t i = 0; i < starts.size(); ++i) {
        if (!starts[i].HasEnded()) Log::Warning("[Analytics] {0} is not ready yet", ReporterName(_reporters[i]));
        // Result is read only from a task that has ended. The loop has no early exit, so that each
        // late reporter is named.
        areAllReady = areAllReady && starts[i].HasEnded() && starts[i].Result();
    }
    if (areAllReady) Log::Info("[Analytics] Initialization OK");
}

Task<bool> AnalyticsManager::Start(IAnalyticsReporter* reporter, CancellationToken token) {
    try {
        co_await reporter->InitializeAsync(std::move(token));
        co_return true;
    } catch (...) {
        Log::Exception("[Analytics] Initializing " + ReporterName(reporter));
        co_return false;
    }
}

} // namespace Client
