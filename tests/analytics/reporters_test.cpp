/*
 * Starts a whole game with recorders in place of the service clients, sends events through
 * AnalyticsManager and compares the lines that each service receives. The fixture replaces metrics
 * and attribution for each of its tests; StartWithAllKeys also replaces statistics and social,
 * supplies the keys and a local server, and only then starts the game. The recorders keep their
 * lines across calls, so tests clear them before the part they measure. The last test uses a game
 * of its own to check that a second queue component does not survive beside the first.
 */
#include "analytics/analytics_manager.h"
#include "analytics/parameters.h"
#include "analytics/queue/hv_analytics.h"
#include "analytics/recording_ports.h"
#include "base/files/files.h"
#include "economy/finance/finance_model.h"
#include "engine/scene/template.h"
#include "harness/real_game.h"
#include "harness/surroundings/loopback_server.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class Reporters : public testing::Test {
protected:
    Reporters() {
        // These two are replaced even without keys, so the test of the untouched game can show
        // that they stay silent.
        _game.Replace<IMetricsPort>(_metrics);
        _game.Replace<IAttributionPort>(_attribution);
    }

    void StartWithAllKeys() {
        _game.Replace<IStatisticsPort>(_statistics);
        _game.Replace<ISocialPort>(_social);
        // The JSON is cut inside the quotes of apiUri to let in the address of the loopback
        // server, which is known only at run time.
        _game.AddContent("configs/ClientConfig.json", R"({"core": {"emptySceneName": "Empty", "uiSceneName": "UiScene"},
            "metrics": {"android_AppKey": "app", "android_SecretKey": "secret"}, "attribution": {"android_DevKey": "dev"},
            "hvAnalytics": {"apiKeyAndroid": "key", "maxEventsCountToSend": 50, "apiUri": ")" +
                                                          _server.Address + R"("}})");
        _game.Start();
    }

    // What the metrics service hears beyond the event itself.
    std::vector<std::string> MetricsOf(const std::string& trigger, const AnalyticsParameters& parameters = {}) {
        // Drops earlier lines, so what is read below belongs to this event alone.
        _metrics.Take();
        _game.Get<AnalyticsManager>().LogEvent(trigger, parameters);
        const std::vector<std::string> lines = _metrics.Take();
        // The event's own line has to come first; at(0) throws if nothing was recorded, which
        // fails the test. That line is then left out of the result: "tutorial_start", "step -1"
        // returns just "step -1".
        EXPECT_THAT(lines.at(0), testing::StartsWith(trigger));
        return {lines.begin() + 1, lines.end()};
    }

    Recording::Metrics _metrics;
    Recording::Statistics _statistics;
    Recording::Social _social;
    Recording::Attribution _attribution;
    LoopbackServer _server;
    // Declared last and so destroyed first, while the recorders and the server it may still call
    // are alive.
    RealGame _game;
};

TEST_F(Reporters, AreAllOffAsTheGameComes) {
    _game.Start();
    EXPECT_THAT(_game.Project().All<IAnalyticsReporter>(), IsEmpty());
    _game.Get<AnalyticsManager>().LogEvent("quest");
    _game.Minimise();
    _game.ComeBack();
    _game.Quit();
    EXPECT_THAT(_metrics.Lines, IsEmpty());
    EXPECT_THAT(_attribution.Lines, IsEmpty());
    EXPECT_FALSE(exists(_game.Data() / "events"));
}

TEST_F(Reporters, EachServiceHearsOfAPurchaseInItsOwnWords) {
    StartWithAllKeys();
    // A superset match, because the start of the game may add other lines and their order does not
    // matter here.
    EXPECT_THAT(_metrics.Lines, testing::IsSupersetOf({"init app secret", "session"}));
    EXPECT_THAT(
        _attribution.Lines, testing::IsSupersetOf({"init dev ''", "start", "conversion for HalvornAnalyticsReporter"}));
    // The social recorder is not cleared, which is why its list further down still begins with
    // "init".
    _metrics.Take(), _statistics.Take(), _attribution.Take();

    const AnalyticsManager& analytics = _game.Get<AnalyticsManager>();
    analytics.LogEvent("af_purchase", {RevenueParameter(4.5), SkuParameter("pearls"), LevelParameter(2)});
    analytics.TrackRevenue({"4.99", "t1", "pearls", "EUR"});
    analytics.LogEvent("unique_pu");
    EXPECT_THAT(_metrics.Lines,
        ElementsAre("af_purchase af_revenue=4.50 sku=pearls level=2", "paid t1 4.99 pearls EUR", "unique_pu"));
    // 4.99 has no exact binary form and prints as 4.98999 and more digits, so this line is matched
    // by its beginning.
    EXPECT_THAT(_statistics.Lines,
        ElementsAre("fb_purchase af_revenue=f:4.5 sku=s:pearls level=i:2",
            testing::StartsWith("purchase currency=s:EUR transaction_id=s:t1 value=f:4.98999"), "unique_pu"));
    EXPECT_THAT(_social.Lines, ElementsAre("init", "paid 4.99 EUR productId=pearls"));
    // One af_purchase line for two calls: its 4.99 and t1 come from TrackRevenue, while the logged
    // event with 4.50 leaves nothing here.
    EXPECT_THAT(_attribution.Lines,
        ElementsAre(
            "af_purchase af_currency=EUR af_revenue=4.99 af_quantity=1 SKU=pearls TRANSACTION_ID=t1", "unique_pu"));

    // The metrics user is still empty, and the text has no line for it. Info asks again on the
    // next call, so an id that arrives later is seen.
    EXPECT_EQ(GetText(analytics.Info()), "D2D ID: device\nAF ID: af-1\n");
    _metrics.User = "user";
    EXPECT_EQ(analytics.Info().at(0).UserId, "user");

    _game.Quit();
    // Read after Quit, since "app_exit" has to be in the file too.
    const std::string file = Files::ReadText(_game.Data() / "events").value();
    for (const char* part : {"app_launch", R"({"af_revenue":"4.50","sku":"pearls","level":"2"})",
             R"({"curr":"EUR","value":4.99})", "app_exit"})
        EXPECT_THAT(file, HasSubstr(part));
}

TEST_F(Reporters, OrdinaryEventsBecomeTheMetricsOfTheService) {
    StartWithAllKeys();
    // Start and finish count as steps -1 and -2; a step in between needs a number as its text, so
    // "boat" gives no line.
    EXPECT_THAT(MetricsOf("tutorial_start"), ElementsAre("step -1"));
    EXPECT_THAT(MetricsOf("tutorial", {StepParameter("7")}), ElementsAre("step 7"));
    EXPECT_THAT(MetricsOf("tutorial", {StepParameter("boat")}), IsEmpty());
    EXPECT_THAT(MetricsOf("tutorial_finish"), ElementsAre("step -2"));

    const EconomicsCurrencyParameter hard(EconomicsCurrencyType::Hard);
    // Spending 30 lowers the counter by 30. The "bought" line also needs an item id, and without a
    // currency there is neither line.
    EXPECT_THAT(MetricsOf("economics", {hard, CostParameter(30), ItemIdParameter("chest")}),
        ElementsAre("count hard -30", "bought 1 chest for 30 hard, id of 32"));
    EXPECT_THAT(MetricsOf("economics", {hard, CostParameter(30), ItemIdParameter("")}), ElementsAre("count hard -30"));
    EXPECT_THAT(MetricsOf("economics", {CostParameter(30)}), IsEmpty());
    // Amounts beyond the range of int stop at its limit: 3,000,000,000 becomes 2,147,483,647
    // instead of wrapping round to a negative number. The balance of 5,000,000,000 below is held
    // in the same way.
    EXPECT_THAT(MetricsOf("economics", {hard, QuantityParameter(3'000'000'000), AccrualParameter(true)}),
        ElementsAre("count hard 2147483647", "purchased 2147483647 hard"));
    EXPECT_THAT(MetricsOf("af_purchase", {hard, QuantityParameter(1)}), IsEmpty());

    _game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, 12);
    _game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 5'000'000'000);
    EXPECT_THAT(
        MetricsOf("progress", {LevelParameter(3)}), ElementsAre("level 3 HardCurrency=12 UpgradeCurrency=2147483647",
                                                        "user HardCurrency=12 UpgradeCurrency=2147483647"));
    EXPECT_THAT(MetricsOf("progress", {LocationParam("campaign")}), IsEmpty());

    EXPECT_THAT(MetricsOf("rv_finish"), ElementsAre("count videos 1"));
    // The port now throws. The event's own line must still arrive, and the failure must end up as
    // a logged error that names the reporter.
    _metrics.HasNoCounters = true;
    EXPECT_THAT(MetricsOf("rv_finish"), IsEmpty());
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("DevToDevVideoReporter")));
}

TEST(HVAnalyticsComponent, StartsTheQueueOnce) {
    RealGame game;
    game.AddContent("templates/Queue.json", R"({"object": {"name": "Queue", "with": [{"type": "HVAnalyticsComponent",
        "_configuration": {"apiUri": "http://127.0.0.1:1", "apiKey": "key", "logLevel": "OFF"}}]}})");
    game.Start();
    const auto source = Engine::Assets::Get<Engine::Template>("Queue");
    // Both copies exist before a frame runs; afterwards the first is still there and the second is
    // gone.
    const Engine::Ref<Engine::SceneObject> first = Copy(source), second = Copy(source);
    game.Run(0.1);
    EXPECT_TRUE(first);
    EXPECT_FALSE(second);
    EXPECT_TRUE(game.Get<HVAnalytics>().IsInitialized());
}

} // namespace
