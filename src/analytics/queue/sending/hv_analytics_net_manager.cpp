/*
 * Posts a record and turns the answer into a result, trying again while the answer is not Ok. A
 * send takes its token from the current source when it starts, and Settle replaces that source:
 * the open attempt may still finish, but no further one follows. Setup must have given an address,
 * or sending fails without a request.
 */
#include "analytics/queue/sending/hv_analytics_net_manager.h"

#include "analytics/queue/event_json.h"
#include "analytics/queue/hv_analytics_configuration.h"

namespace Client {

namespace {

// A body whose members cannot be read counts as one without members, and an empty text as a
// missing one.
std::optional<std::string> MemberOfAnswer(const Engine::WebAnswer& answer, std::string_view wanted) {
    for (const auto& [name, text] : MemberTexts(answer.Body).value_or(TextParameters()))
        if (name == wanted && !text.empty()) return text;
    return std::nullopt;
}

} // namespace

Task<SendEventsResult> HVAnalyticsNetManager::SendJsonRecord(std::string record) {
    using Limits = HVAnalyticsSystemConfiguration;
    constexpr LoggerContext net = LoggerContext::NET;
    if (!CanSendEvents()) {
        _logger.Error(net, "Cant send events: Api key is null or empty. Please check HVAnalytics settings.");
        co_return SendEventsResult();
    }

    // The request itself does not get the token: an answer that has come must be heard, or its events would go twice.
    const CancellationToken retries = _retries.Token();
    Engine::WebAnswer answer;
    int attemptsUsed = 0;
    do {
        ++attemptsUsed;
        // The record is not moved, as a further attempt needs it again. 3000 / 1000.f gives 3
        // seconds, so three attempts that time out take about 9.
        answer = co_await _web.Post(
            _address, record, {{"Content-Type", "application/json"}}, Limits::RequestTimeout / 1000.f);
    } while (!answer.Ok && attemptsUsed < Limits::RequestAttempts && !retries.IsCancelled());

    if (!answer.Ok) {
        _logger.Debug(net, "Error While Sending events to server: {0} attempts used: {1}",
            MemberOfAnswer(answer, "error").value_or("Unknown network error"), attemptsUsed);
        co_return SendEventsResult();
    }
    // Still a success: the events were accepted, there is just no user id to save.
    if (answer.Body.empty()) _logger.Error(net, "Received empty response from server.");
    const std::optional<std::string> userId = MemberOfAnswer(answer, "user_id");
    if (userId) _logger.Debug(net, "Received user_id : {0}", *userId);
    co_return SendEventsResult{true, userId};
}

void HVAnalyticsNetManager::Settle() {
    // Sends that start later take their token from the new source and may retry again.
    _retries = {};
    _web.Settle(HVAnalyticsSystemConfiguration::LastAnswerSeconds);
}

} // namespace Client
