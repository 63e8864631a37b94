/*
 * Translates general events into tutorial steps, counters, purchases, accruals and level-ups. A
 * Log method returns early when the trigger is not its own or a parameter it needs is missing, so
 * it can be offered any event. The helpers find parameters by kind and bring numbers into the
 * range of an int. An "economics" event concerns two reporters: its cost drives the spending one,
 * its quantity the gaining one, and with both present both act.
 */
#include "analytics/reporters/dev_to_dev_metrics.h"

#include "analytics/event_names.h"
#include "analytics/parameters.h"
#include "base/log.h"
#include "core/text/strings.h"

#include <fmt/format.h>

#include <limits>
#include <random>

namespace Client {

namespace {

constexpr int TutorialStarted = -1, TutorialFinished = -2; // steps, as the service counts them

// Clamps while the number is still a BigInt, because a balance may be too large even for 64 bits:
// 5000000000 becomes 2147483647. The lower end is -2147483647 and not the smallest int, so the
// result can be negated without overflow, as the spend reporter does.
int Capped(const BigInt& number) {
    constexpr int most = std::numeric_limits<int>::max();
    return static_cast<int>(std::clamp<BigInt>(number, -most, most).ToInt64());
}

// Of several parameters with the same key the first counts. The pointer leads into the given list
// and is valid no longer than that list.
template <class Kind> const AnalyticsParameter* FirstOfKind(const AnalyticsParameters& parameters) {
    const auto found = std::ranges::find(parameters, Kind::Name, &AnalyticsParameter::Key);
    return found == parameters.end() ? nullptr : &*found;
}

// Empty when it is missing or blank.
template <class Kind> std::string TextOfKind(const AnalyticsParameters& parameters) {
    const AnalyticsParameter* found = FirstOfKind<Kind>(parameters);
    // Trimming is just for the test: "  " gives an empty text, but " gold " comes back with its
    // spaces.
    return found && !Text::Trim(found->Value()).empty() ? found->Value() : "";
}

template <class Kind> std::optional<int> NumberOfKind(const AnalyticsParameters& parameters) {
    const AnalyticsParameter* found = FirstOfKind<Kind>(parameters);
    if (!found || !found->LongValue()) return std::nullopt;
    return Capped(*found->LongValue());
}

// A random GUID without its dashes. It is not drawn from the game's chance, which reports must leave alone.
std::string NewPurchaseId() {
    std::random_device bits;
    // Gives 32 hex digits in the form of a version 4 GUID. The second block gets the version
    // digit, so 1a2b3c4d becomes 1a2b4c4d; the third gets the top bits 10, so it starts with 8, 9,
    // a or b.
    return fmt::format(
        "{:08x}{:08x}{:08x}{:08x}", bits(), (bits() & 0xffff0fff) | 0x4000, (bits() >> 2) | 0x80000000, bits());
}

} // namespace

void DevToDevTutorialReporter::Log(const std::string& trigger, const AnalyticsParameters& parameters) {
    std::optional<int> step;
    if (trigger == AnalyticsTriggers::TutorialStart) step = TutorialStarted;
    if (trigger == AnalyticsTriggers::Tutorial) step = Text::ParseNumber<int>(TextOfKind<StepParameter>(parameters));
    if (trigger == AnalyticsTriggers::TutorialFinish) step = TutorialFinished;
    // Triggers that have nothing to do with the tutorial leave the step empty and end here.
    if (!step) return;
    Log::Info("DevToDevTutorialReporter(step = {0})", *step);
    _port.Tutorial(*step);
}

void DevToDevResourceSpendReporter::Log(const std::string& trigger, const AnalyticsParameters& parameters) {
    if (trigger != AnalyticsTriggers::Economics) return;
    const std::string currency = TextOfKind<EconomicsCurrencyParameter>(parameters);
    const std::optional<int> price = NumberOfKind<CostParameter>(parameters);
    if (currency.empty() || !price) return;
    Log::Info("DevToDevResourceSpendReporter.Decrement(price = {0}, currency = {1})", *price, currency);
    // A cost of 30 lowers the counter by 30.
    _port.IncrementUserCounter(currency, -*price);

    const std::string item = TextOfKind<ItemIdParameter>(parameters);
    // The counter has already fallen by now; without an item there is just no purchase to report.
    if (item.empty()) return;
    Log::Info(
        "DevToDevResourceSpendReporter.InAppPurchase(item = {0}, price = {1}, currency = {2})", item, *price, currency);
    _port.InAppPurchase(NewPurchaseId(), item, 1, *price, currency);
}

void DevToDevResourceGainedReporter::Log(const std::string& trigger, const AnalyticsParameters& parameters) {
    if (trigger != AnalyticsTriggers::Economics) return;
    const std::string currency = TextOfKind<EconomicsCurrencyParameter>(parameters);
    const std::optional<int> amount = NumberOfKind<QuantityParameter>(parameters);
    if (currency.empty() || !amount) return;
    // The counter rises whatever the kind of accrual; the test below holds back only the accrual
    // metric.
    _port.IncrementUserCounter(currency, *amount);

    const std::string type = TextOfKind<AccrualParameter>(parameters);
    if (type != "Earned" && type != "Purchased") return;
    Log::Info("DevToDevResourceGainedReporter.CurrencyAccrual(quantityValue = {0}, currency = {1}, accrualType = {2})",
        *amount, currency, type);
    _port.CurrencyAccrual(*amount, currency, type == "Earned" ? AccrualType::Earned : AccrualType::Purchased);
}

void DevToDevLevelReporter::Log(const std::string& trigger, const AnalyticsParameters& parameters) {
    if (trigger != AnalyticsTriggers::Progress) return;
    const std::optional<int> level = NumberOfKind<LevelParameter>(parameters);
    if (!level) return;
    Log::Info("DevToDevLevelReporter(level = {0})", *level);
    IMetricsPort::Amounts balances;
    // Balances are capped one by one, and the same list then serves the level-up and the user
    // data.
    for (const auto& [resource, amount] : _finance.Balances()) balances.emplace_back(resource, Capped(amount));
    _port.LevelUp(*level, balances);
    _port.SetUserData(balances);
}

void DevToDevVideoReporter::Log(const std::string& trigger, const AnalyticsParameters&) {
    if (trigger != AnalyticsTriggers::RvFinish) return;
    Log::Info("DevToDevVideoReporter(1)");
    _port.IncrementUserCounter(AnalyticsProperties::WatchedRewardedVideo, 1);
}

} // namespace Client
