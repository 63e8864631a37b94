/*
 * Joins two priced spans of time into one, and writes a priced span out for the log.
 */
#include "bonuses/offline/idle_time_calculated_reward.h"

#include "base/text/format.h"
#include "base/text/numbers.h"
#include "base/text/text.h"

#include <vector>

namespace Client {

IdleTimeCalculatedReward& IdleTimeCalculatedReward::operator+=(const IdleTimeCalculatedReward& other) {
    InitialTime += other.InitialTime;
    CalculatedInfo = CalculatedInfo + other.CalculatedInfo;
    ViewVfx.clear();
    return *this;
}

std::string IdleTimeCalculatedReward::LogText() const {
    std::vector<std::string> byBuilding;
    // Lists the sums alone, without saying which building earned which.
    for (const auto& [building, coins] : CalculatedInfo.AccumulatedIncome) byBuilding.push_back(ToText(coins));
    // Divides by whole seconds: 900 coins over 90 give 10. Below one second the divisor could be
    // 0, so the rate is logged as zero.
    const BigInt perSecond = InitialTime >= 1 ? CalculatedInfo.SoftIncome / ToInt64(InitialTime) : BigInt();
    return Text::Format("InitialTime={0}\nCalculatedInfo.SoftIncome={1}\nCalculatedInfo.AccumulatedIncome={2}\n"
                        "soft income per second: {3}",
        InitialTime, CalculatedInfo.SoftIncome, Text::Join(byBuilding, ", "), perSecond);
}

} // namespace Client
