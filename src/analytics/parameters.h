#pragma once

#include "analytics/analytics_parameter.h"
#include "base/text/text.h"
#include "core/types/enums.h"
#include "framework/state/location_components.h"

#include <algorithm>
#include <string_view>

// The words that events are made of. Each has the key by which the services know it, also as its `Name`:
//
//     _analytics.LogEvent(AnalyticsTriggers::Quest, {QuestIdParameter(id), LevelParameter(2)});
namespace Client {

enum class AnalyticsProgressStatus { Start = 0, Complete = 1, Tutorial_start = 2, Tutorial_complete = 3 };
enum class EconomicsCurrencyType { Hard = 0, Upgrade = 1 };
enum class EconomicsStatus { Gained = 0, Spend = 1 };
enum class PurchaseStatus { Confirmed = 0, Unconfirmed = 1 };
enum class StatusType { Show = 0, Start = 1, Complete = 2 }; // of a quest

template <std::size_t Size> struct ParameterKey {
    constexpr ParameterKey(const char (&text)[Size]) { std::copy_n(text, Size, Text); }
    char Text[Size];
};

// A parameter with that key and a value of that type. The member of an enumeration goes by its name, in small letters.
template <ParameterKey FixedKey, class T = std::string> struct ParameterOf : AnalyticsParameter {
    static constexpr std::string_view Name = FixedKey.Text;

    explicit ParameterOf(T value) : AnalyticsParameter(FixedKey.Text, Plain(std::move(value))) {}

protected:
    template <class V> static auto Plain(V value) {
        if constexpr (std::is_enum_v<V>)
            return Text::ToLower(Enums::Name(value));
        else
            return value;
    }
};

// Where the player is, and since when
using LevelParameter = ParameterOf<"level", std::int64_t>; // the number of the mission in its location
using LevelNameParameter = ParameterOf<"level_name">;      // its title in English
using LevelSub = ParameterOf<"level_sub", std::int64_t>;
using LevelSubName = ParameterOf<"level_sub_name">;
using StatusParameter = ParameterOf<"status", AnalyticsProgressStatus>;
using DaysParameter = ParameterOf<"count_24h", std::int64_t>;
using Sessions24Parameter = ParameterOf<"sessions_24h", std::int64_t>;
using SessionsParameter = ParameterOf<"session_id", std::int64_t>;
using Time24Parameter = ParameterOf<"time_24h", std::int64_t>; // minutes

struct TimeParameter : ParameterOf<"time", int> {
    explicit TimeParameter(double minutes) : ParameterOf(static_cast<int>(minutes)) {}
};

struct LocationParam : ParameterOf<"location"> {
    using ParameterOf::ParameterOf;
    explicit LocationParam(LocationType type) : ParameterOf(Plain(type)) {}
    static LocationParam Tutorial() { return LocationParam("tutorial"); }
};

// Quests, buildings, orders, the tutorial
using QuestIdParameter = ParameterOf<"quest_id">;
using BuildingIdParameter = ParameterOf<"building_id">;
using UpgradeStepParameter = ParameterOf<"upgrade_step", std::int64_t>;
using OrderSizeParameter = ParameterOf<"difficulty">; // "Small", "Medium", "Big"
using DialogueIdParameter = ParameterOf<"dialogue_id">;
using StepParameter = ParameterOf<"step">;
using StepNameParameter = ParameterOf<"step_name">;

struct QuestStatusParameter : ParameterOf<"status"> {
    using ParameterOf::ParameterOf;
    explicit QuestStatusParameter(StatusType status) : ParameterOf(Enums::Name(status)) {}
};

struct DialogueSkippedParameter : ParameterOf<"skip_dialogue"> {
    using ParameterOf::ParameterOf;
    explicit DialogueSkippedParameter(std::same_as<bool> auto hasSkipped) : ParameterOf(hasSkipped ? "skip" : "tap") {}
};

// The request for a rating
using RateUsFromScreenParameter = ParameterOf<"Place">;
using RateUsStarParameter = ParameterOf<"star">;

struct RateUsResultParameter : ParameterOf<"choice"> {
    using ParameterOf::ParameterOf;
    template <class Result>
        requires std::is_enum_v<Result>
    explicit RateUsResultParameter(Result result)
        : ParameterOf(result == Result::Canceled ? "exit"
                      : result == Result::Later  ? "later"
                                                 : "now") {}
};

// Videos
using PlacementParameter = ParameterOf<"placement">; // also the window that an offer was opened from
using ErrorTypeParameter = ParameterOf<"error_type">;
using ErrorCodeParameter = ParameterOf<"error_code", std::int64_t>;
using AdViewParameter = ParameterOf<"status">;

struct AdTypeParameter : ParameterOf<"type"> {
    AdTypeParameter() : ParameterOf("rewarded") {}
};

struct PlacementTypeParameter : ParameterOf<"placement_type"> {
    using ParameterOf::ParameterOf;
    explicit PlacementTypeParameter(LocationType type) : ParameterOf(type == LocationType::Campaign ? "main" : "LTE") {}
};

// Pearls and cogs, gained and spent
using EconomicsStatusParameter = ParameterOf<"status", EconomicsStatus>;
using EconomicsCurrencyParameter = ParameterOf<"currency", EconomicsCurrencyType>;
using QuantityParameter = ParameterOf<"af_quantity", std::int64_t>;
using CostParameter = ParameterOf<"cost", std::int64_t>;
using BeforeBuyParameter = ParameterOf<"score_before_buy", std::int64_t>;
using ItemIdParameter = ParameterOf<"item_id">;
using ScreenTypeParameter = ParameterOf<"source_name">;
using GameResourceParameter = AnalyticsParameter; // its key is given too

struct AccrualParameter : ParameterOf<"accrual_type"> {
    explicit AccrualParameter(bool isPurchased) : ParameterOf(isPurchased ? "Purchased" : "Earned") {}
};

// Purchases with real money
using RevenueParameter = ParameterOf<"af_revenue", double>;
using SkuParameter = ParameterOf<"sku">;
using CurrencyParameter = ParameterOf<"af_currency">;
using TransactionIdParameter = ParameterOf<"TRANSACTION_ID">;
using PurchaseStatusParameter = ParameterOf<"status", PurchaseStatus>;

} // namespace Client
