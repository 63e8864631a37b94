/*
 * Sets the pace of the tutorial and records how far it has come. Only the delay takes time; the
 * others do their work within the call and return a finished task. Start and completion belong
 * together: the first greys the buttons, the second undoes that and sets the tag that IsDone
 * reads.
 */
#include "guides/actions/flow_actions.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "base/log.h"
#include "base/tasks/waits.h"
#include "ecs/contexts/system_context.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "game/world/session_components.h"
#include "guides/pointing/button_manager.h"

namespace Client {

Task<> DelayAction::ExecuteAsync(Container&, CancellationToken token) const {
    return GameDelay(_seconds, std::move(token));
}

Task<> LogAction::ExecuteAsync(Container&, CancellationToken) const {
    Log::Info("[Tutorial]: {0}", _text);
    return {};
}

Task<> AnalyticsEventAction::ExecuteAsync(Container& mission, CancellationToken) const {
    Log::Info("[AnalyticsEvent] Step: {0}", _stepId);
    mission.Get<AnalyticsManager>().LogEvent(Text::Format(AnalyticsTriggers::TutorialStep, _stepId));
    return {};
}

Task<> AnalyticsSoftTutorialEventAction::ExecuteAsync(Container& mission, CancellationToken) const {
    Log::Info("[AnalyticsEvent] Step: {0} Step Name: {1}", _step, _stepName);
    // Only the tutorial's name goes into the event, so all its steps report the same one: steps 1
    // and 2 of "traps" both send "tutorial_traps".
    mission.Get<AnalyticsManager>().LogEvent(Text::Format(AnalyticsTriggers::TutorialStep, _tutorialName));
    return {};
}

Task<> TutorialStartedAction::ExecuteAsync(Container& mission, CancellationToken) const {
    mission.Get<AnalyticsManager>().LogEvent(AnalyticsTriggers::TutorialStart);
    mission.Get<ButtonManager>().DisableVisualButtons();
    return {};
}

bool TutorialCompletedAction::IsDone(const GameTagsModel& tags) const { return tags.Has(GameTags::TutorialCompleted); }

Task<> TutorialCompletedAction::ExecuteAsync(Container& mission, CancellationToken) const {
    // IsDone looks at this tag alone, not at the component added next.
    mission.Get<GameTagsModel>().Set(GameTags::TutorialCompleted, true);
    mission.Get<SystemContext>().Add<CSessionCompletedTutorial>();
    mission.Get<ButtonManager>().EnableVisualButtons();
    mission.Get<AnalyticsManager>().LogEvent(AnalyticsTriggers::TutorialFinish);
    return {};
}

} // namespace Client
