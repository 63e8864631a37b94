/*
 * Writes ids and purchases as text for people to read.
 */
#include "analytics/analytics_reporter.h"

#include "base/text/format.h"

namespace Client {

std::string GetText(const AnalyticsInfo& info) { return info.Alias + " ID: " + info.UserId; }

std::string GetText(const std::vector<AnalyticsInfo>& infos) {
    std::string lines;
    // The last line ends with a break too, and an empty list gives an empty text.
    for (const AnalyticsInfo& info : infos) lines += GetText(info) + "\n";
    return lines;
}

std::string ToText(const RevenueData& revenue) {
    return Text::Format("[id={0} price={1} {2}]", revenue.ProductId, revenue.Price, revenue.IsoCurrencyCode);
}

} // namespace Client
