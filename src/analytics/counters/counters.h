#pragma once

#include "base/time/date_time.h"

#include <array>
#include <cstdint>

// What the reports count for themselves, since the game was installed. It is no part of the save, and outlives it.
namespace Client {

namespace AnalyticsSaveFiles {

inline constexpr auto Purchase = "purchase_data";
inline constexpr auto Timer = "timer_data";
inline constexpr auto Video = "video_data";
inline constexpr auto Level = "level_data";
inline constexpr auto Level_Event = "level_event_data";
inline constexpr std::array AllFiles = {Purchase, Timer, Video, Level, Level_Event};

} // namespace AnalyticsSaveFiles

namespace Counters {

// A number of a record, and what its file calls it.
template <class Record> struct Field {
    const char* Name;
    std::int64_t Record::* Number;
};

struct TimerData {
    std::int64_t Timestamp = 0;
    std::int64_t Minutes = 0;    // of play
    std::int64_t Sessions = 0;   // runs of the program
    std::int64_t DaysPassed = 0; // since the first launch, when play began last

    DateTime FirstLaunch() const { return DateTime(Timestamp); }

    static constexpr Field<TimerData> Fields[] = {{"_timestamp", &TimerData::Timestamp},
        {"_minutes", &TimerData::Minutes}, {"_sessions", &TimerData::Sessions}, {"_days", &TimerData::DaysPassed}};
};

// The highest missions whose start and end have been reported.
struct LevelData {
    std::int64_t PreviousStart = 0, PreviousEnd = 0;

    static constexpr Field<LevelData> Fields[] = {
        {"_previousStart", &LevelData::PreviousStart}, {"_previousEnd", &LevelData::PreviousEnd}};
};

struct PurchaseData {
    std::int64_t Quantity = 0; // purchases with real money

    bool HasPurchased() const { return Quantity > 0; }

    static constexpr Field<PurchaseData> Fields[] = {{"_quantity", &PurchaseData::Quantity}};
};

struct VideoData {
    std::int64_t Count = 0; // videos watched to their end

    static constexpr Field<VideoData> Fields[] = {{"_count", &VideoData::Count}};
};

} // namespace Counters

} // namespace Client
