#pragma once

#include "analytics/analytics_parameter.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Client {

// By which id a service knows the player.
struct AnalyticsInfo {
    std::string Alias; // short for the service
    std::string UserId;
};

// For the settings and for mails to the support: "DMP ID: 4711". A list has a line for each.
std::string GetText(const AnalyticsInfo& info);
std::string GetText(const std::vector<AnalyticsInfo>& infos);

// One purchase with real money.
struct RevenueData {
    std::string Price; // exactly as the store has it, with a point: "4.99"
    std::string TransactionID;
    std::string ProductId;
    std::string IsoCurrencyCode;

    friend std::string ToText(const RevenueData& revenue);
};

// Brings the game's events to one service. Events may come before it is ready.
//
//     project.Bind<HalvornAnalyticsReporter>().As<IAnalyticsReporter>();
class IAnalyticsReporter {
public:
    virtual ~IAnalyticsReporter() = default;

    virtual Task<> InitializeAsync(CancellationToken token) = 0;
    virtual std::vector<AnalyticsInfo> Info() const = 0; // empty while the service has given no id
    virtual void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) = 0;
    virtual void TrackRevenue(const RevenueData& revenue) = 0;
};

} // namespace Client
