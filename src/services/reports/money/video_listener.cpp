/*
 * Reports the stages of a rewarded video: offer, click, start, finish, failure and cancellation.
 * They come in by trigger calls, by events of the cashier and the ads controller, and by a
 * component added in the game context. Most pass through LogVideo, which adds the player's
 * whereabouts and stays silent once CNoAdsPurchased is present. Finished videos are also counted
 * in a stored counter.
 */
#include "services/reports/money/video_listener.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "base/text/format.h"
#include "economy/ads/components.h"
#include "economy/ads/controller/ads_controller.h"
#include "economy/finance/finance_helper.h"
#include "ecs/contexts/game_context.h"
#include "services/reports/whereabouts.h"

namespace Client {

AnalyticsVideoListener::AnalyticsVideoListener(const AnalyticsManager& analytics, const Whereabouts& now,
    Preferences& preferences, GameContext& game, IAdsController& ads, FinanceHelper& cashier)
    : _analytics(analytics), _now(now), _game(game), _videos(preferences, AnalyticsSaveFiles::Video) {
    _clicked = cashier.VideoClicked.Subscribe([this](const std::string& place) { OnVideoClicked(place); });
    _started = ads.RewardedVideoStarted.Subscribe(
        [this](const std::string& place, int) { LogVideo(AnalyticsTriggers::RvStart, place); });
    _finished = ads.RewardedVideoSuccess.Subscribe([this](const std::string& place) { OnFinished(place); });
    _failed = ads.RewardedVideoFailed.Subscribe([this](const AdvertisementError& error) { OnFailed(error); });
    // The cancellation arrives as a component on an entity, from which no placement is read, so
    // the event carries just the ad type.
    _cancelled = game.AllOf<CUserCanceledAdsWatch>().OnEntityAdded.Subscribe(
        [this](Entity&, AnyComponent) { _analytics.LogEvent(AnalyticsTriggers::RvBreak, {AdTypeParameter()}); });
}

void AnalyticsVideoListener::OnVideoClicked(const std::string& placementId) {
    LogVideo(AnalyticsTriggers::RvClick, placementId);
}

void AnalyticsVideoListener::OnBonusShown(const std::string& placementId) {
    LogVideo(AnalyticsTriggers::RvShow, placementId);
}

void AnalyticsVideoListener::OnFinished(const std::string& placementId) {
    // LogVideo makes the same check, but here it must come first, or the video would still be
    // counted and could reach a milestone.
    if (_game.Has<CNoAdsPurchased>()) return;
    _videos.CountOne(&Counters::VideoData::Count);
    // Runs after the count, so it sees the new total: the tenth video sends AdViewCount formatted
    // with 10 and then RvFinish, the eleventh RvFinish alone.
    if (const std::int64_t count = _videos->Count; count == 10 || count == 20 || count == 30)
        _analytics.LogEvent(Text::Format(AnalyticsTriggers::AdViewCount, count));
    LogVideo(AnalyticsTriggers::RvFinish, placementId);
}

// Goes round LogVideo and its check on purpose of the event: errors are reported even when
// CNoAdsPurchased is present.
void AnalyticsVideoListener::OnFailed(const AdvertisementError& error) const {
    _analytics.LogEvent(
        AnalyticsTriggers::RvError, {AdTypeParameter(), PlacementParameter(error.Placement),
                                        ErrorTypeParameter(error.Type), ErrorCodeParameter(error.Code)});
}

// The common path for click, show, start and finish, so a parameter added here reaches all four.
void AnalyticsVideoListener::LogVideo(const std::string& trigger, const std::string& placementId) const {
    if (_game.Has<CNoAdsPurchased>()) return;
    _analytics.LogEvent(
        trigger, {AdTypeParameter(), PlacementParameter(placementId), _now.Level(), _now.Location(), _now.Days()});
}

} // namespace Client
