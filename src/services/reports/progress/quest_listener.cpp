/*
 * Reports quest status changes with a shortened quest id and a status word chosen for the reports.
 * One subscription does the work.
 */
#include "services/reports/progress/quest_listener.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "quests/quests_controller.h"
#include "services/reports/whereabouts.h"

namespace Client {

namespace {

// Without the mission in front: "1-04" is "04".
std::string ReportedQuestId(const std::string& id) {
    // Cuts at the first hyphen, so "1-2-04" would give "2-04". An id without a hyphen stays whole.
    const std::size_t hyphen = id.find('-');
    return hyphen == id.npos ? id : id.substr(hyphen + 1);
}

// The words differ from the enum's names: Inactive is sent as "available" and Process as "start".
std::string ReportedQuestStatus(QuestTaskStatus status) {
    switch (status) {
    case QuestTaskStatus::Inactive: return "available";
    case QuestTaskStatus::Process: return "start";
    case QuestTaskStatus::Completed: return "complete";
    case QuestTaskStatus::Finished: return "finish";
    }
    // Reached for a value outside the four cases, which then gives an empty status.
    return {};
}

} // namespace

AnalyticsQuestListener::AnalyticsQuestListener(
    const AnalyticsManager& analytics, const Whereabouts& now, QuestsController& quests) {
    // The handler captures the two references and not this, so both objects must outlive the
    // subscription.
    _statusChanged = quests.QuestChangeStatus.Subscribe([&analytics, &now](IQuestTask& quest, QuestTaskStatus status) {
        analytics.LogEvent(AnalyticsTriggers::Quest,
            {QuestIdParameter(ReportedQuestId(quest.Id().Id())), QuestStatusParameter(ReportedQuestStatus(status)),
                now.Level(), now.Location(), now.Days()});
    });
}

} // namespace Client
