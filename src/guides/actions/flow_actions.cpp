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

Task<> DelayAction::ExecuteAsync(CancellationToken token) { return GameDelay(_seconds, std::move(token)); }

Task<> LogAction::ExecuteAsync(CancellationToken) {
    Log::Info("[Tutorial]: {0}", _text);
    return {};
}

Task<> RunAction::ExecuteAsync(CancellationToken token) { return _function(std::move(token)); }

Task<> AnalyticsEventAction::ExecuteAsync(CancellationToken) {
    Log::Info("[AnalyticsEvent] Step: {0}", _stepId);
    Service<AnalyticsManager>().LogEvent(Text::Format(AnalyticsTriggers::TutorialStep, _stepId));
    return {};
}

Task<> AnalyticsSoftTutorialEventAction::ExecuteAsync(CancellationToken) {
    Log::Info("[AnalyticsEvent] Step: {0} Step Name: {1}", _step, _stepName);
    Service<AnalyticsManager>().LogEvent(Text::Format(AnalyticsTriggers::TutorialStep, _tutorialName));
    return {};
}

Task<> TutorialStartedAction::ExecuteAsync(CancellationToken) {
    Service<AnalyticsManager>().LogEvent(AnalyticsTriggers::TutorialStart);
    Service<ButtonManager>().DisableVisualButtons();
    return {};
}

bool TutorialCompletedAction::IsDone(const GameTagsModel& tags) const { return tags.Has(GameTags::TutorialCompleted); }

Task<> TutorialCompletedAction::ExecuteAsync(CancellationToken) {
    Service<GameTagsModel>().Set(GameTags::TutorialCompleted, true);
    Service<SystemContext>().Add<CSessionCompletedTutorial>();
    Service<ButtonManager>().EnableVisualButtons();
    Service<AnalyticsManager>().LogEvent(AnalyticsTriggers::TutorialFinish);
    return {};
}

} // namespace Client
