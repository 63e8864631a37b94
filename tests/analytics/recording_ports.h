/*
 * Stands in for the clients of the analytics services: a call that sends something becomes a short
 * text line in the recorder's own Lines, in the order of the calls, so a test can compare whole
 * sequences. Questions such as ids are answered from fixed or settable values and leave no line. A
 * test either reads Lines, which keeps growing, or calls Take to collect the lines and start
 * afresh. Phone records nothing and just answers.
 */
#pragma once

#include "analytics/ports/attribution_port.h"
#include "analytics/ports/metrics_port.h"
#include "analytics/ports/phone_port.h"
#include "analytics/ports/social_port.h"
#include "analytics/ports/statistics_port.h"
#include "base/text/format.h"

// The clients of the outside services as tests have them: each call becomes a line.
namespace Recording {

using namespace Client;
using Words = const std::string&;

struct Recorder {
    void Note(std::string_view format, const auto&... arguments) {
        Lines.push_back(Text::Format(format, arguments...));
    }
    // Puts a space before each pair, so the result follows a name directly and an empty list adds
    // nothing: "af_purchase" with level 2 gives "af_purchase level=2".
    static std::string List(const auto& pairs) {
        std::string text;
        for (const auto& [key, value] : pairs) text += Text::Format(" {0}={1}", key, value);
        return text;
    }
    // Leaves an empty vector behind, so the next Take returns just what came after this one.
    std::vector<std::string> Take() { return std::exchange(Lines, {}); }

    std::vector<std::string> Lines;
};

struct Metrics : IMetricsPort, Recorder {
    void Initialize(Words appKey, Words secretKey) override { Note("init {0} {1}", appKey, secretKey); }
    void StartSession() override { Note("session"); }
    void SetApplicationVersion(Words version) override { Note("version {0}", version); }
    std::string UserId() const override { return User; }
    std::string DeviceId() const override { return "device"; }
    void CustomEvent(Words name, const TextParameters& parameters) override { Note("{0}{1}", name, List(parameters)); }
    void Tutorial(int step) override { Note("step {0}", step); }
    void LevelUp(int level, const Amounts& balances) override { Note("level {0}{1}", level, List(balances)); }
    void CurrencyAccrual(int amount, Words currency, AccrualType type) override {
        Note("{0} {1} {2}", type == AccrualType::Earned ? "earned" : "purchased", amount, currency);
    }
    void InAppPurchase(Words id, Words type, int amount, int price, Words currency) override {
        // Keeps the length of the id instead of its text, so a test can expect the whole line
        // without knowing the id.
        Note("bought {0} {1} for {2} {3}, id of {4}", amount, type, price, currency, id.size());
    }
    void RealPayment(Words transaction, float price, Words product, Words currency) override {
        Note("paid {0} {1} {2} {3}", transaction, price, product, currency);
    }
    void IncrementUserCounter(Words name, int by) override {
        // Throws before Note, so a failed count leaves no line.
        if (HasNoCounters) throw Error("No counters");
        Note("count {0} {1}", name, by);
    }
    void SetUserData(const Amounts& values) override { Note("user{0}", List(values)); }

    std::string User;
    bool HasNoCounters = false;
};

struct Statistics : IStatisticsPort, Recorder {
    Task<bool> CheckAndFixDependenciesAsync(CancellationToken) override {
        Note("check");
        co_return false;
    }
    void LogEvent(Words name, const std::vector<Parameter>& parameters) override {
        std::string line = name;
        for (const auto& [key, value] : parameters) {
            const std::string text = std::visit([](const auto& any) { return Text::Format("{0}", any); }, value);
            // The index of the held alternative picks the letter: 0 gives i, 1 gives f, 2 gives s,
            // so an int level of 2 becomes "level=i:2". The string must keep the order and number
            // of the variant's alternatives.
            line += Text::Format(" {0}={1}:{2}", key, "ifs"[value.index()], text);
        }
        Lines.push_back(line);
    }
};

struct Social : ISocialPort, Recorder {
    void Initialize(std::function<void()> done) override {
        Note("init");
        // Runs the callback before Initialize returns, so whatever waits for it happens inside
        // this call.
        done();
    }
    bool IsInitialized() const override { return true; }
    std::string UserId() const override { return " "; }
    void LogPurchase(Words price, Words currency, const TextParameters& more) override {
        Note("paid {0} {1}{2}", price, currency, List(more));
    }
};

struct Attribution : IAttributionPort, Recorder {
    // The quotes make an empty app id visible, as in "init dev ''".
    void Initialize(Words devKey, Words appId) override { Note("init {0} '{1}'", devKey, appId); }
    void Start() override { Note("start"); }
    std::string DeviceId() const override { return Id; }
    void SendEvent(Words name, const TextParameters& parameters) override { Note("{0}{1}", name, List(parameters)); }
    void RequestConversionData(Words receiverName) override { Note("conversion for {0}", receiverName); }

    std::string Id = "af-1";
};

struct Phone : IPhonePort {
    int Mcc() const override { return 232; }
    int Mnc() const override { return 5; }
    std::string OperatorName() const override { return "Gull"; }
    std::string AdvertisingId() const override { return "ifa"; }
    std::string VendorId() const override { return "ifv"; }
    std::optional<GeoPosition> LastPosition() const override { return Position; }

    // Empty until a test assigns it, so the phone has no position by default.
    std::optional<GeoPosition> Position;
};

} // namespace Recording
