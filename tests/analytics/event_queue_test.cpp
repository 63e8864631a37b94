/*
 * Tests the event queue from the logging of an event to the bytes at the server and the file that
 * carries events over to the next run. The fixture builds a container per run, so one test can
 * launch, quit and launch again on the same data folder, server and clock. Exchange drives frames
 * and server in turn while the game's clock stands still, and counts requests over all runs of a
 * test. Sent and Saved then tell which events went out and which were kept. Launch itself logs
 * app_launch and Quit logs app_exit, so both appear in the expectations.
 */
#include "analytics/queue/event_json.h"
#include "analytics/queue/hv_analytics.h"
#include "analytics/recording_ports.h"
#include "base/files/files.h"
#include "core/json/json_parser.h"
#include "engine/app.h"
#include "harness/checks/counting_new.h"
#include "harness/surroundings/loopback_server.h"
#include "harness/test_game.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include <chrono>

using namespace Client;
using Engine::App;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

namespace {

using Names = std::vector<std::string>;
// The id is a number here, while later records carry it as the text "4711".
const std::string Accepted = LoopbackServer::Http(200, R"({"user_id": 4711})");
// The error text contains the ApiKey of the fixture on purpose, so that a test can check that the
// log masks it.
const std::string Refused = LoopbackServer::Http(500, R"({"error": "sesame is wrong"})");

// Runs of the program, with nothing in them but the queue. A batch is due at three events.
class EventQueue : public testing::Test {
protected:
    EventQueue() { Vantor::Log::SetFilter(LogLevel::Warning); } // as in the game; tests hear all lines even so
    ~EventQueue() override {
        if (_run) Quit();
    }

    // Makes a run whose queue has no configuration yet. Tests that need Setup to fail, or a run
    // without a first frame, stop here and go on by themselves.
    void Create() {
        _run = Container::Create(&_game.Services());
        _run->BindInstance(_game.Frames().Loop).AsSelf();
        _run->Bind<Preferences>().AsSelf();
        _run->Bind<HVAnalytics>().AsSelf().With(HVAnalytics::Ports{&_attribution, &_phone});
        Queue().Create("Test");
    }
    void Launch(const HVAnalyticsSystemConfiguration& system = {}) {
        Create();
        Queue().Setup(_configuration, system);
        // The first frame belongs to the launch: app_launch is logged in it, not in Setup.
        _game.Frames().Run();
    }
    static HVAnalyticsEvent SampleEvent(const std::string& name) {
        return {.ID = name,
            .Params = {{"currency", "SoftCurrency"}, {"item_id", "Shredder_01"}, {"cost", "12000"}},
            .LocalTime = Clock::Local(),
            .Name = name,
            .Position = {}};
    }
    // Writes the file as an earlier run would have left it, with the events named "0", "1" and so
    // on, the oldest first.
    void LaunchWithAFullQueue() {
        std::vector<QueuedEvent> events;
        while (events.size() < HVAnalyticsSystemConfiguration::MaxQueuedEvents)
            events.emplace_back(SampleEvent(std::to_string(events.size())));
        Files::Write(_file, ConvertToJson(events));
        Launch();
    }
    void Quit() {
        // Quitting has to be raised while the queue still lives, since it saves its events then.
        // Only after the container is gone can the check for leftover flows mean anything.
        App::Quitting.Raise();
        _run.reset();
        EXPECT_THAT(_game.Frames().Loop.EndFlows(), IsEmpty());
        // Moves the clock on, so that the next run doesn't start at the moment this one ended.
        _game.Frames().Time.Sleep(60);
    }
    HVAnalytics& Queue() { return _run->Get<HVAnalytics>(); }
    void Log(const Names& names) {
        for (const std::string& name : names) Queue().LogEvent(name);
    }

    // Frames in which the game's clock stands still, until the server has had so many requests in all, and a few more.
    void Exchange(std::size_t requests) {
        // The limit of 20 seconds is real time, because the network doesn't follow the game's
        // clock.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        for (int more = 20; more > 0 && std::chrono::steady_clock::now() < end; usleep(1000)) {
            _server.Serve();
            _game.Frames().Run(1, 0);
            // Counts down only once the requests are there, so 20 further frames run in which one
            // too many would show. Exchange(0) thus proves that nothing is sent.
            more -= _server.Requests.size() >= requests;
        }
        ASSERT_EQ(_server.Requests.size(), requests);
    }

    // The index counts from the first request of the test, retries included; at() throws when
    // there was no such request.
    Json Record(std::size_t index) const { return ParseJson(LoopbackServer::BodyOf(_server.Requests.at(index))); }
    static Names NamesOf(const Json& events) {
        Names names;
        for (const Json& event : events) names.push_back(event["name"]);
        return names;
    }
    Names Sent(std::size_t index) const { return NamesOf(Record(index)["events"]); }
    Names Saved() const { return NamesOf(ParseJson(Files::ReadText(_file).value())); }

    TestGame _game;
    LoopbackServer _server;
    Recording::Attribution _attribution;
    Recording::Phone _phone;
    LogLines _lines{LogLevel::Info};
    // Reads the server's address, so _server has to be declared above it. The same holds for _file
    // and _game.
    HVAnalyticsConfiguration _configuration{
        .ApiUri = _server.Address + "/events", .ApiKey = "sesame", .MaxEventsCountToSend = 3, .UsePrettyLogger = false};
    const std::filesystem::path _file = _game.Data() / "events";
    // Declared last, so a run would be destroyed before the game, server and ports it uses.
    Container::Owner _run;
};

TEST(EventRecord, HasTheBytesThatTheServerReads) {
    DeviceInfo device;
    device.Mcc = 232;
    const QueuedEvent event(HVAnalyticsEvent{"7_0", EventStatus::New, HVAnalyticsEventType::USER_CUSTOM,
        {{"b", "Я\""}, {"id", 5.f}, {"a", {}}}, *DateTime::Parse("2030-05-01 09:08:07"), "quest", 7, {16.37f, 0}});
    // This part is the same for server and file. Parameters keep the order in which they were
    // given, 5.f stays recognizable as a float, and an empty value becomes null.
    const std::string wire =
        R"("params":{"b":"Я\"","id":5.0,"a":null},"date_time":"2030-05-01 09:08:07","name":"quest",)"
        R"("session_id":7,"device_lon":16.37,"device_lat":0.0})";
    // Without attribution the record has no apps_flyer member at all, whereas unknown device
    // fields are written as empty strings or 0.
    EXPECT_EQ(CreateJsonRecord({"", "K", "1", device, std::nullopt, {&event}}),
        R"({"user_id":"","app_id":"K","record_id":"1","device":{"city":"","connection_type":"","country_iso_code":"",)"
        R"("device_ipv6":"","device_locale":"","device_model":"","device_type":"","google_aid":"","ios_ifa":"",)"
        R"("ios_ifv":"","mcc":232,"mnc":0,"operator_name":"","original_device_model":"","os_name":"","os_version":"",)"
        R"("windows_aid":"","app_build_number":"","app_package_name":"","app_version_name":"","tags":[]},"events":[{)" +
            wire + "]}");

    // The file puts id, status and type in front, which the server doesn't get. Reading it and
    // writing it again must give the same bytes.
    const std::string file = R"([{"id":"7_0","status":1,"type":2,)" + wire + "]";
    EXPECT_EQ(ConvertToJson({event}), file);
    EXPECT_EQ(ConvertToJson({QueuedEvent(ParseEvents(file).at(0))}), file);
    EXPECT_EQ(ConvertToJson({}), "[]");
    // Text that is empty, no array, or an array of incomplete events is refused as a whole.
    for (const char* text : {"", "{}", "[1]", R"([{"id":"7_0"}])"})
        EXPECT_THROW(ParseEvents(text), FormatError) << text;
}

TEST(DeviceInfo, APhoneTellsMore) {
    const Recording::Phone phone;
    // The same phone is passed each time, so the differences come from the platform name alone:
    // the desktop ignores the phone, and Android and iOS each take their own advertising ids.
    const DeviceInfo desktop = CollectDeviceInfo("Linux", &phone), android = CollectDeviceInfo("Android", &phone),
                     ios = CollectDeviceInfo("iOS", &phone);
    EXPECT_EQ(desktop.OperatorName + desktop.AppBuildNumber + android.IOSIfa, "");
    EXPECT_EQ(android.Mcc, 232);
    EXPECT_NE(android.AppBuildNumber, "");
    EXPECT_EQ(CollectDeviceInfo("Android", nullptr).Mcc, 0);
    EXPECT_EQ(ios.IOSIfa + ios.IOSIfv, "ifaifv");
    EXPECT_FALSE(ios.GoogleAid);
    // The editor fills in its own name and takes no codes from the phone, hence mcc 0.
    const DeviceInfo editor = CollectDeviceInfo("Editor", &phone);
    EXPECT_EQ(editor.GoogleAid.value() + editor.OperatorName + std::to_string(editor.Mcc), "EditorEditor0");
}

TEST_F(EventQueue, SendsWhenEnoughHaveGatheredOrTheLastBatchIsLongAgo) {
    _server.Answer = Accepted;
    Launch();
    Log({"a"});
    // app_launch and "a" make two events, one short of a batch. The purchase below is the third.
    Exchange(0);
    _phone.Position = GeoPosition{16.5f, 48};
    Queue().LogPurchase("EUR", 4.99f);
    // Comes too late for the batch under way, so it has to turn up in the second request.
    Log({"b"}); // while the batch is on its way
    Exchange(1);
    EXPECT_THAT(_server.Requests[0], StartsWith("POST /events?key=sesame HTTP"));
    EXPECT_THAT(_server.Requests[0], HasSubstr("Content-Type: application/json\r\n"));
    EXPECT_THAT(_server.Requests[0], HasSubstr("\r\n\r\n"
                                               R"({"user_id":"","app_id":"sesame","record_id":"1","device":{)"));
    EXPECT_THAT(_server.Requests[0],
        EndsWith(R"({"params":{"curr":"EUR","value":4.99},"date_time":"2030-05-01 12:00:00",)"
                 R"("name":"app_iap","session_id":1903867200,"device_lon":16.5,"device_lat":48.0}]})"));
    EXPECT_THAT(Sent(0), ElementsAre("app_launch", "a", "app_iap"));

    // 600 is the longest timeout that Setup accepts. Even so, the time alone sends nothing; the
    // next event does, though only two have gathered by then.
    _game.Frames().Time.Sleep(600);
    Exchange(1); // no clock sends by itself
    Log({"c"});
    Exchange(2);
    EXPECT_THAT(Sent(1), ElementsAre("b", "c"));
    EXPECT_EQ(Record(1)["user_id"], "4711");
    // The last batch has just gone, so a single event waits again.
    Log({"d"});
    Exchange(2);
}

TEST_F(EventQueue, AFailedBatchIsTriedThriceAndGoesWithTheNext) {
    Launch();
    Log({"a"});
    std::size_t requests = 0;
    // Three ways to fail: an error status, an answer that is no HTTP, and one that breaks off
    // three bytes before its end.
    for (const std::string& answer : {Refused, std::string("nonsense"), Accepted.substr(0, Accepted.size() - 3)}) {
        _server.Answer = answer;
        Log({"b"});
        // Each failed batch costs three requests. The next "b" sets off a new batch, because the
        // events that came back already make up the number.
        Exchange(requests += 3);
        // A retry repeats the request byte for byte, with the same record_id.
        EXPECT_EQ(_server.Requests[requests - 1], _server.Requests[requests - 3]);
    }
    _server.Answer = Accepted;
    Log({"c"});
    Exchange(10);
    EXPECT_THAT(Sent(9), ElementsAre("app_launch", "a", "b", "b", "b", "c"));
    // Three failed batches took the numbers 1 to 3. Attempts don't count, or this tenth request
    // would have another number.
    EXPECT_EQ(Record(9)["record_id"], "4");
    EXPECT_THAT(
        _lines.Lines, Contains("[DMP][NET]: Error While Sending events to server: *** is wrong attempts used: 3"));
    EXPECT_THAT(_lines.Lines, Not(Contains(HasSubstr("sesame"))));
}

TEST_F(EventQueue, AnAnswerWithoutAnIdAcceptsTheBatchAndKeepsTheId) {
    Launch();
    std::size_t requests = 0;
    const std::string tooLong = R"({"user_id": ")" + std::string(300, 'a') + "\"}";
    // After the first, none of these bodies brings a usable id: some aren't JSON objects, one
    // holds null, one an id of 300 characters. Status 200 alone decides that the batch was
    // accepted.
    for (const std::string& body : {std::string(R"({"user_id": "ann"})"), std::string(), std::string("<html>"),
             std::string("[]"), std::string(R"({"user_id": null})"), tooLong, std::string("{}")}) {
        _server.Answer = LoopbackServer::Http(200, body);
        Log({"a"});
        // At most two events wait here, too few for a batch, so it has to be forced.
        const Task<bool> sending = Queue().SendEventsForced();
        Exchange(++requests);
        EXPECT_TRUE(sending.Result()) << body;
    }
    // The seventh request goes out after six answers. It holds just the newest event, since the
    // earlier ones were accepted, and still carries the first id.
    EXPECT_THAT(Sent(6), ElementsAre("a"));
    EXPECT_EQ(Record(6)["user_id"], "ann");
    EXPECT_THAT(_game.TakeErrors(), ElementsAre("[DMP][NET]: Received empty response from server."));
    // Nothing is queued any more, so there is nothing to send and the result is false.
    EXPECT_FALSE(Queue().SendEventsForced().Result());
}

TEST_F(EventQueue, SilenceHoldsNoFrameUpAndLosesNothing) {
    using namespace std::chrono;
    Launch();
    const auto start = steady_clock::now();
    Log({"a", "b"});
    Exchange(1);
    // The first request must arrive well before the silence is given up. The second attempt
    // follows only after about three seconds of real time, without holding up the frames in
    // between.
    EXPECT_LT(steady_clock::now() - start, 2s);
    Exchange(2);
    EXPECT_GT(steady_clock::now() - start, 2.9s);
    Quit();
    // The batch was still on its way at the end, so its events are saved along with app_exit.
    EXPECT_THAT(Saved(), ElementsAre("app_launch", "a", "b", "app_exit"));

    _server.Answer = Accepted;
    Launch();
    Exchange(3);
    EXPECT_THAT(Sent(2), ElementsAre("app_launch", "a", "b", "app_exit"));
    // The event came back from the file unchanged, with its first time and session.
    EXPECT_EQ(Record(2)["events"][1], Record(0)["events"][1]);
    EXPECT_FALSE(exists(_file));
}

TEST_F(EventQueue, WhatIsAcceptedAsTheGameLeavesIsNotSentAgain) {
    // Lets the request arrive unanswered and then has the server answer without running another
    // frame. The answer lies ready, but the queue can notice it only in its handling of the pause
    // or the end.
    const auto answerAtTheLastMoment = [this](std::size_t request) {
        _server.Answer = "";
        Exchange(request);
        _server.Answer = Accepted;
        _server.Serve();
    };
    Launch();
    Log({"a", "b"});
    answerAtTheLastMoment(1);
    App::Paused.Raise(true);
    // A second pause in a row must not log app_disable again.
    App::Paused.Raise(true);
    Log({"c", "d"}); // by others who hear of the pause; no frame runs until it is over
    // The accepted batch is missing from the file, while events logged during the pause are
    // written at once, because no later frame could be counted on.
    EXPECT_THAT(Saved(), ElementsAre("app_disable", "c", "d"));
    EXPECT_EQ(Preferences(_game.Data()).Text("dmp_user_id", ""), "4711");

    App::Paused.Raise(false);
    EXPECT_FALSE(exists(_file));
    // The three saved events are still in memory, so merging the file skips them; otherwise they
    // would be sent twice.
    EXPECT_THAT(_lines.Lines, Contains("[DMP][EVENTS]: Events merged. Added 0 events. Skipped 3."));
    answerAtTheLastMoment(2);
    EXPECT_THAT(Sent(1), ElementsAre("app_disable", "c", "d", "app_enable"));
    Quit();
    Launch();
    Exchange(3);
    // The events of the last run go out at launch even when there is just one, without waiting for
    // a full batch.
    EXPECT_THAT(Sent(2), ElementsAre("app_exit"));
}

TEST_F(EventQueue, ARunThatEndsBeforeItsFirstFrameKeepsTheFileOfTheLast) {
    // With this off, the pause below leaves no file.
    _configuration.RegisterAppPause = false;
    Launch();
    App::Paused.Raise(true);
    EXPECT_FALSE(exists(_file));
    Quit();
    Create();
    // No frame follows, so the saved events haven't been taken in when the run ends. Its app_exit
    // has to be added to them and not replace them, and there is no second app_launch.
    Queue().Setup(_configuration);
    Quit();
    EXPECT_THAT(Saved(), ElementsAre("app_launch", "app_exit", "app_exit"));
}

TEST_F(EventQueue, ABrokenFileIsSetAside) {
    Files::Write(_file, std::string_view("[{"));
    Launch();
    Quit();
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("is set aside")));
    // The unreadable text is kept under another name, and the queue starts empty and saves
    // normally.
    EXPECT_EQ(Files::ReadText(_game.Data() / "events.broken"), "[{");
    EXPECT_THAT(Saved(), ElementsAre("app_launch", "app_exit"));
}

TEST_F(EventQueue, TheFileDoesNotGrowWithoutEnd) {
    _configuration.ApiUri = "http://localhost:1"; // where nobody listens
    LaunchWithAFullQueue();
    Quit();
    const Names saved = Saved();
    EXPECT_EQ(saved.size(), HVAnalyticsSystemConfiguration::MaxQueuedEvents);
    // The full file plus app_launch and app_exit is two over the limit, so the two oldest, "0" and
    // "1", are dropped and "2" comes first.
    EXPECT_EQ(saved.front() + " " + saved.back(), "2 app_exit");
}

TEST_F(EventQueue, ALongQueueIsNotWrittenAnewForEveryEvent) {
    // Whoever writes an event calls `new` for each of its members. That can be counted, however busy the machine is.
    const auto allocationsOf = [](const auto& work) {
        const int before = allocations;
        work();
        return allocations - before;
    };
    _server.Answer = Refused;
    LaunchWithAFullQueue();
    // Waits for all three attempts to fail, which puts the events back into the queue.
    Exchange(3); // so the next batch holds the whole queue again
    const int batch = allocationsOf([&] { Log({"a"}); });
    const int writing = allocationsOf([] { QueuedEvent(SampleEvent("a")); });
    // Logging one event here starts a batch of the whole queue. It must cost less than half of
    // what building that many events anew would, so the stored ones have to be reused.
    EXPECT_LT(batch, writing * static_cast<int>(HVAnalyticsSystemConfiguration::MaxQueuedEvents) / 2);
}

TEST_F(EventQueue, InStrictModeTakesOnlyWhatIsRegistered) {
    _server.Answer = Accepted;
    Launch({.SendOnlyRegisteredEventsAndParams = true,
        .MaxCustomEventsCount = 1,
        .MaxCustomEventPropertiesCount = 2,
        .MaxCustomEventParamLength = 5});
    CustomEventRegistry& registry = Queue().CustomEvents();
    // Three properties are over the limit of two. The same name can be registered again with
    // others, but a second name goes over the limit of one event.
    EXPECT_FALSE(registry.TryRegister("quest", {"a", "b", "c"}));
    EXPECT_TRUE(registry.TryRegister("quest", {}) && registry.TryRegister("quest", {"status", "id"}));
    EXPECT_FALSE(registry.TryRegister("order", {}));

    Log({"order"});
    // "Start" has five characters and just fits, "longer" has six and is left out, and "level" was
    // not registered.
    Queue().LogEvent("quest", {{"status", "Start"}, {"id", "longer"}, {"level", "2"}});
    Queue().LogPurchase("EUR", 1);
    Exchange(1);
    // The queue's own events, app_launch and app_iap, need no registration.
    EXPECT_THAT(Sent(0), ElementsAre("app_launch", "quest", "app_iap"));
    EXPECT_EQ(Record(0)["events"][1]["params"].dump(), R"({"status":"Start"})");
}

TEST_F(EventQueue, EventsOfATypeThatIsNotAllowedStay) {
    _server.Answer = Accepted;
    Launch({.SendingSettings = {{HVAnalyticsEventType::SYSTEM, true}, {HVAnalyticsEventType::USER_CUSTOM, false}}});
    // Five events are enough for a batch, but only app_launch is of an allowed type. The others
    // stay in the queue and are saved at the end, not dropped.
    Log({"a", "b", "c", "d"});
    Exchange(1);
    EXPECT_THAT(Sent(0), ElementsAre("app_launch"));
    Quit();
    EXPECT_THAT(Saved(), ElementsAre("a", "b", "c", "d", "app_exit"));
}

TEST_F(EventQueue, RecordsCarryTheAttributionOnceItIsKnown) {
    _server.Answer = Accepted;
    Launch();
    _attribution.ConversionDataFailed.Raise("no");
    _attribution.Id = "";
    _attribution.ConversionDataReceived.Raise("{}"); // before it has an id
    // The first name is not among the events sent, so "a" and "b" are what completes the batch.
    Log({"APPSFLYER_CONVERSION_DATA_RECEIVED", "a", "b"});
    Exchange(1);
    _attribution.Id = "af-1";
    _attribution.ConversionDataReceived.Raise(
        R"({"is_first": true, "is_fb": "maybe", "iscache": "False", "paid": "true", "site": "", "cost": 3})");
    EXPECT_FALSE(Record(0).contains("apps_flyer"));
    EXPECT_THAT(Sent(0), ElementsAre("app_launch", "a", "b"));
    // The attribution arrived after the first batch, so the second is the first record to carry
    // it.
    Log({"c", "d", "e"});
    Exchange(2);
    // "False" under iscache becomes a boolean, while "maybe" and the "true" under paid stay text.
    // An empty string becomes null, and the number 3 becomes text.
    EXPECT_THAT(
        _server.Requests[1], HasSubstr(R"("tags":[]},"apps_flyer":{"device_id":"af-1","is_first":true,"is_fb":"maybe",)"
                                       R"("iscache":false,"paid":"true","site":null,"cost":"3"},"events":[)"));
}

TEST_F(EventQueue, TakesNothingUntilItHasASoundConfiguration) {
    Create();
    // Answers the first error that Setup logs, or an empty text when it accepts the values. The
    // same queue can be set up again after a refusal.
    const auto faultOf = [this](std::string uri, std::string key, std::uint32_t count, std::uint32_t seconds) {
        Queue().Setup({uri, HVAnalyticsLogger::Level::ERROR, key, count, seconds, true, false});
        const Names errors = _game.TakeErrors();
        return errors.empty() ? "" : errors[0];
    };
    EXPECT_EQ(faultOf("", "", 10, 600), "[DMP][SETUP]: Configuration error: ApiUri must be not null or empty");
    EXPECT_THAT(faultOf("u", "", 10, 600), EndsWith("ApiKey must be not null or empty"));
    EXPECT_THAT(faultOf("http://example.org", "k", 10, 600), EndsWith("must make an https address"));
    const std::string uri = "https://example.org/events";
    // 0 and 601 lie just outside their ranges; 50 and 120 below are the limits themselves and are
    // accepted.
    EXPECT_THAT(faultOf(uri, "k", 0, 600), EndsWith("MaxEventsCountToSend must be in range between 1 and 50"));
    EXPECT_THAT(faultOf(uri, "k", 10, 601), EndsWith("SendEventsTimeoutInSec must be in range between 120 and 600"));
    Log({"dropped"});
    EXPECT_EQ(faultOf(uri, "k", 50, 120), "");
    Quit();
    // "dropped" was logged before a configuration was accepted and is not kept for later. No frame
    // ran after that, so app_launch is missing too.
    EXPECT_THAT(Saved(), ElementsAre("app_exit"));
}

TEST(HVAnalyticsLogger, WritesFromItsLevelOn) {
    const LogLines warnings(LogLevel::Warning), notes(LogLevel::Info);
    const HVAnalyticsLogger logger{HVAnalyticsLogger::Level::WARNING, true, ""};
    logger.Debug(LoggerContext::NET, "quiet");
    // The braces come in as an argument and must be written as they are, not read as a
    // placeholder.
    logger.Warning(LoggerContext::NET, "{0}", "{}");
    EXPECT_THAT(notes.Lines, IsEmpty());
    // The pretty form wraps both tags in colours, and the message reaches only the listener for
    // warnings.
    EXPECT_THAT(warnings.Lines, ElementsAre("[<color=#7d5132ff>DMP</color>][<color=#37807bff>NET</color>]: {}"));
}

} // namespace
