/*
 * Sends one analytics event when the rating window closes, with the screen it came from, the
 * stars, the result and the player's place. The subscription made in the constructor does it all.
 */
#pragma once

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "services/rating/rate_us_controller.h"
#include "services/reports/whereabouts.h"

namespace Client {

// Reports what the player has answered when asked for a rating.
class AnalyticsRateUsListener {
public:
    AnalyticsRateUsListener(const AnalyticsManager& analytics, const Whereabouts& now, RateUsController& rating) {
        _closed = rating.WindowClosed.Subscribe([&analytics, &now](const RateUsInfo& info) {
            analytics.LogEvent(AnalyticsTriggers::RateUs,
                {RateUsFromScreenParameter(info.FromScreen), RateUsStarParameter(info.StarCount),
                    RateUsResultParameter(info.Result), now.Level(), now.Location()});
        });
    }

private:
    // The only state: the handler uses the captured references, not this object.
    Subscription _closed;
};

} // namespace Client
