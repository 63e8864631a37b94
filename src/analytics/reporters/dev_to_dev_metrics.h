#pragma once

#include "analytics/ports/metrics_port.h"
#include "analytics/reported_balances.h"

// The sub-reporters. Each knows some events, and makes one of the metrics service's own metrics of them. Numbers stop
// at the largest that has 32 bits.

namespace Client {

class IDevToDevReporter {
public:
    virtual ~IDevToDevReporter() = default;
    virtual void Log(const std::string& trigger, const AnalyticsParameters& parameters) = 0;
};

// The start of the tutorial, its numbered steps and its end.
class DevToDevTutorialReporter : public IDevToDevReporter {
public:
    explicit DevToDevTutorialReporter(IMetricsPort& port) : _port(port) {}
    void Log(const std::string& trigger, const AnalyticsParameters& parameters) override;

private:
    IMetricsPort& _port;
};

// "economics" with a cost: the player's counter falls, and an item has been bought.
class DevToDevResourceSpendReporter : public IDevToDevReporter {
public:
    explicit DevToDevResourceSpendReporter(IMetricsPort& port) : _port(port) {}
    void Log(const std::string& trigger, const AnalyticsParameters& parameters) override;

private:
    IMetricsPort& _port;
};

// "economics" with a quantity: the player's counter rises, by what has been earned or bought.
class DevToDevResourceGainedReporter : public IDevToDevReporter {
public:
    explicit DevToDevResourceGainedReporter(IMetricsPort& port) : _port(port) {}
    void Log(const std::string& trigger, const AnalyticsParameters& parameters) override;

private:
    IMetricsPort& _port;
};

// "progress" with a level: it has been reached, with these balances.
class DevToDevLevelReporter : public IDevToDevReporter {
public:
    DevToDevLevelReporter(IMetricsPort& port, const IReportedBalances& finance) : _port(port), _finance(finance) {}
    void Log(const std::string& trigger, const AnalyticsParameters& parameters) override;

private:
    IMetricsPort& _port;
    const IReportedBalances& _finance;
};

// Counts the videos that were watched to their end.
class DevToDevVideoReporter : public IDevToDevReporter {
public:
    explicit DevToDevVideoReporter(IMetricsPort& port) : _port(port) {}
    void Log(const std::string& trigger, const AnalyticsParameters& parameters) override;

private:
    IMetricsPort& _port;
};

} // namespace Client
