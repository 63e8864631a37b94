#pragma once

#include "analytics/counters/stored_counters.h"
#include "analytics/triggers.h"
#include "base/event.h"

#include <vector>

namespace QEcs {
class GameContext;
}

namespace Client {

class AnalyticsManager;
class FinanceHelper;
class IAdsController;
class Whereabouts;
struct AdvertisementError;

// Reports videos from their offer to their end, and counts those that were watched. Of a player who has bought them
// away it reports only what goes wrong.
class AnalyticsVideoListener : public IVideoTrigger {
public:
    AnalyticsVideoListener(const AnalyticsManager& analytics, const Whereabouts& now, Preferences& preferences,
        QEcs::GameContext& game, IAdsController& ads, FinanceHelper& cashier);

    void OnVideoClicked(const std::string& placementId) override;
    void OnBonusShown(const std::string& placementId) override;

private:
    void OnFinished(const std::string& placementId);
    void OnFailed(const AdvertisementError& error) const;
    void LogVideo(const std::string& trigger, const std::string& placementId) const;

    const AnalyticsManager& _analytics;
    const Whereabouts& _now;
    const QEcs::GameContext& _game;
    StoredCounters<Counters::VideoData> _videos;
    Subscription _clicked, _started, _finished, _failed, _cancelled;
};

} // namespace Client
