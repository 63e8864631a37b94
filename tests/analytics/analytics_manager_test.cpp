/*
 * Tests that the analytics manager passes events and revenue on to several reporters, whatever one
 * of them does, and that parameters turn into the expected text. One fake reporter notes what it
 * hears after a delayed start, the other throws from every method. The game harness supplies the
 * frames in which the starts run and collects the errors that were logged.
 */
#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "analytics/parameters.h"
#include "base/tasks/waits.h"
#include "core/text/culture.h"
#include "core/text/strings.h"
#include "harness/test_game.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct NotingReporter : IAnalyticsReporter {
    Task<> InitializeAsync(CancellationToken token) override {
        // Waits in real time and honours the token, so a start that was cancelled would leave
        // IsReady false.
        co_await RealDelay(SecondsToStart, token);
        IsReady = true;
    }
    std::vector<AnalyticsInfo> Info() const override { return {{"Log", "7"}}; }
    void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) override {
        Heard.push_back(trigger + Text::JoinToString(parameters, ""));
    }
    void TrackRevenue(const RevenueData& revenue) override { Heard.push_back(ToText(revenue)); }

    float SecondsToStart = 0.5f;
    bool IsReady = false;
    std::vector<std::string> Heard;
};

struct BrokenReporter : IAnalyticsReporter {
    Task<> InitializeAsync(CancellationToken) override { throw Error("No start"); }
    std::vector<AnalyticsInfo> Info() const override { throw Error("No id"); }
    void LogEvent(const std::string&, const AnalyticsParameters&) override { throw Error("No event"); }
    void TrackRevenue(const RevenueData&) override { throw Error("No revenue"); }
};

TEST(AnalyticsManager, ABrokenReporterHarmsNobody) {
    TestGame game;
    BrokenReporter broken;
    NotingReporter first, second;
    AnalyticsManager analytics({&first, &broken, &second});
    // Both good reporters need 0.5 seconds. One after the other they would take 1.0 and miss the
    // limit of 0.6.
    game.RunUntil(analytics.InitializeAsync({}), 0.6); // side by side
    EXPECT_TRUE(first.IsReady && second.IsReady);

    analytics.LogEvent(AnalyticsTriggers::Progress, {LevelParameter(2)});
    analytics.TrackRevenue({"4.99", "t1", "pearls", "EUR"});
    // The second reporter stands behind the broken one in the list, so it hears something only if
    // the exceptions were caught per reporter.
    EXPECT_THAT(second.Heard, ElementsAre("progress[level=2]", "[id=pearls price=4.99 EUR]"));
    EXPECT_EQ(GetText(analytics.Info()), "Log ID: 7\nLog ID: 7\n");
    // The errors come in the order of the calls above, Info last, with one for each call that
    // threw.
    EXPECT_THAT(game.TakeErrors(),
        ElementsAre(HasSubstr("No start"), HasSubstr("No event"), HasSubstr("No revenue"), HasSubstr("No id")));
}

TEST(AnalyticsManager, TheStartDoesNotWaitForASlowReporter) {
    TestGame game;
    NotingReporter slow;
    slow.SecondsToStart = 30;
    AnalyticsManager analytics({&slow});
    // The start has to return after StartSeconds although the reporter needs 30. The second wait
    // shows that the reporter was left to finish and not cancelled.
    game.RunUntil(analytics.InitializeAsync({}), AnalyticsManager::StartSeconds + 0.1);
    game.RunUntil([&] { return slow.IsReady; });
}

TEST(AnalyticsParameter, HasATextWhateverItsForm) {
    enum class Answer { Canceled, Later, Rated };
    const AnalyticsParameters parameters{StatusParameter(AnalyticsProgressStatus::Tutorial_start),
        QuestStatusParameter(StatusType::Complete), LocationParam(LocationType::Event), TimeParameter(2.9),
        DialogueSkippedParameter(false), DialogueSkippedParameter("hold"), RateUsResultParameter(Answer::Canceled),
        AccrualParameter(true)};
    // The time 2.9 is cut to 2, not rounded; false becomes "tap", and Canceled becomes "exit".
    EXPECT_EQ(Text::JoinToString(parameters, ""),
        "[status=tutorial_start][status=Complete][location=event][time=2]"
        "[skip_dialogue=tap][skip_dialogue=hold][choice=exit][accrual_type=Purchased]");
    // The list holds status and skip_dialogue twice, and the conversion throws rather than drop
    // one of them.
    EXPECT_THROW(ToParamsDictionary(parameters), ArgumentError);

    const CostParameter cost(-3);
    // A whole number is offered only as a long, so the double stays empty.
    EXPECT_EQ(cost.LongValue(), -3);
    EXPECT_FALSE(cost.DoubleValue());

    // The comma applies only while the parameter is built and is taken back before the checks, so
    // a failure can't leave it to later tests.
    const Culture before = std::exchange(CurrentCulture, {.DecimalSeparator = ","});
    const RevenueParameter revenue(0.5);
    CurrentCulture = before;
    EXPECT_EQ(revenue.Value(), "0.50"); // the services read it, not the player
    EXPECT_EQ(revenue.DoubleValue(), 0.5);
}

} // namespace
