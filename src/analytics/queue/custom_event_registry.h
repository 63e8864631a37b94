#pragma once

#include "analytics/queue/hv_analytics_configuration.h"
#include "analytics/queue/hv_analytics_event.h"

#include <map>
#include <set>

namespace Client {

// The game's events and their parameters, for a server that takes only those that it knows. The queue asks here only
// with SendOnlyRegisteredEventsAndParams.
class CustomEventRegistry {
public:
    void Setup(const HVAnalyticsSystemConfiguration& limits) { _limits = limits; }

    // In the place of one with the same name. No, and nothing changes, when that would be too many of either.
    bool TryRegister(const std::string& name, std::set<std::string> properties);

    // The parameters that may go with the event: registered ones that are not too long. Nothing for an unknown event.
    std::optional<EventParams> Admit(const std::string& name, EventParams params) const;

private:
    HVAnalyticsSystemConfiguration _limits;
    std::map<std::string, std::set<std::string>> _events;
};

} // namespace Client
