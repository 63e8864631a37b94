#pragma once

#include "analytics/analytics_reporter.h"
#include "framework/flow/async_initializable.h"

namespace Client {

// Hands what happens in the game to all reporters, in the order of their binding. Reports never cost the player
// anything: a reporter that fails is logged, and neither the caller nor the other reporters hear of it.
class AnalyticsManager : public IAsyncInitializable {
public:
    static constexpr float StartSeconds = 2; // how long the start of the game waits for reporters

    explicit AnalyticsManager(std::vector<IAnalyticsReporter*> reporters) : _reporters(std::move(reporters)) {}

    // event_names.h and parameters.h have the words.
    void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters = {}) const;
    void TrackRevenue(const RevenueData& revenue) const;

    // The ids that the services have given so far.
    std::vector<AnalyticsInfo> Info() const;

    // Starts all at once. One that is not ready in time goes on while the game runs.
    Task<> InitializeAsync(CancellationToken token) override;

private:
    void ForEachReporter(const auto& call) const;
    Task<bool> Start(IAnalyticsReporter* reporter, CancellationToken token);

    const std::vector<IAnalyticsReporter*> _reporters;
};

} // namespace Client
