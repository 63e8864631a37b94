#pragma once

#include "analytics/analytics_reporter.h"
#include "base/text/text.h"
#include "core/text/strings.h"

// What several reporters need.

namespace Client {

// The identity, unless the service has given none yet.
inline std::vector<AnalyticsInfo> InfoIfKnown(std::string alias, std::string userId) {
    if (Text::Trim(userId).empty()) return {};
    return {{std::move(alias), std::move(userId)}};
}

// For the services that take no exact amounts. A price that is no number throws FormatError.
inline float PriceAsFloat(const RevenueData& revenue) {
    if (const std::optional<float> price = Text::ParseNumber<float>(revenue.Price)) return *price;
    throw FormatError("The price '" + revenue.Price + "' is not a number");
}

} // namespace Client
