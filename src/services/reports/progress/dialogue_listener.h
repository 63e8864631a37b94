/*
 * Forwards the outcome of a dialogue to analytics, together with the player's level, location and
 * days. It keeps no state, so one call makes one event.
 */
#pragma once

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "analytics/triggers.h"
#include "services/reports/whereabouts.h"

namespace Client {

// Reports whether a dialogue was read or skipped.
class AnalyticsDialogueListener : public IAnalyticsDialogueTrigger {
public:
    AnalyticsDialogueListener(const AnalyticsManager& analytics, const Whereabouts& now)
        : _analytics(analytics), _now(now) {}

    // Read and skipped dialogues send the same event, and HasSkipped tells them apart in its
    // parameters.
    void Trigger(const AnalyticsDialogueData& dialogue) override {
        _analytics.LogEvent(
            AnalyticsTriggers::Dialogue, {_now.Level(), _now.Location(), _now.Days(), DialogueIdParameter(dialogue.Id),
                                             DialogueSkippedParameter(dialogue.HasSkipped)});
    }

private:
    const AnalyticsManager& _analytics;
    const Whereabouts& _now;
};

} // namespace Client
