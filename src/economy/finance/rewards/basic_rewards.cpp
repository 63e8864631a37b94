/*
 * Builds the basic rewards, scales them and writes them for the log. Scaling gives a new reward
 * and leaves the old one as it was, so one reward can be shared by many holders. Fractional
 * amounts stay doubles until Gain() makes them whole, while big amounts are whole numbers all
 * along.
 */
#include "economy/finance/rewards/basic_rewards.h"

#include "base/text/format.h"
#include "framework/helpers/math_extensions.h"
#include "framework/text/scientific_notation.h"

namespace Client {

// Made at the first call and then shared. An empty reward has nothing to tell two of them apart.
const RewardPtr& EmptyReward::Instance() {
    static const RewardPtr instance = std::make_shared<EmptyReward>();
    return instance;
}

GameResourceReward::GameResourceReward(GameResourceId id, double amount, std::string viewId, std::string analyticsId)
    : Amount(amount) {
    // These three are fields of the base, out of reach of the initializer list.
    Id = std::move(id);
    ViewId = std::move(viewId);
    AnalyticsId = std::move(analyticsId);
}

GameResourceReward::Ptr GameResourceReward::Soft(double amount, std::string viewId, std::string analyticsId) {
    return std::make_shared<GameResourceReward>(GameResourceId::SoftCurrency, amount, viewId, analyticsId);
}

GameResourceReward::Ptr GameResourceReward::Hard(double amount, std::string viewId, std::string analyticsId) {
    return std::make_shared<GameResourceReward>(GameResourceId::HardCurrency, amount, viewId, analyticsId);
}

GameResourceReward::Ptr GameResourceReward::Upgrade(double amount, std::string viewId, std::string analyticsId) {
    return std::make_shared<GameResourceReward>(GameResourceId::UpgradeCurrency, amount, viewId, analyticsId);
}

// The same conversion as for a fractional price, so a reward of 10.7 brings 10, just what a price
// of 10.7 takes.
BigInt GameResourceReward::Gain() const { return ToBigInteger(Amount); }

// The product keeps its fraction, so repeated scaling loses nothing to rounding down: 2.5 times 3
// is 7.5, and times 2 again is 15, where dropping the half in between would give 14.
RewardPtr GameResourceReward::GetMultiplied(float multiplier) const {
    return WithAmount(*this, &GameResourceReward::Amount, Amount * multiplier);
}

std::string GameResourceReward::LogText() const { return Id.Id() + "=" + ScientificNotation::ToShortString(Amount); }

GameResourceBigReward::GameResourceBigReward(
    GameResourceId id, BigInt amount, std::string viewId, std::string analyticsId)
    : Amount(std::move(amount)) {
    Id = std::move(id);
    ViewId = std::move(viewId);
    AnalyticsId = std::move(analyticsId);
}

// BigInt takes no fractional factor, so the multiplier is made whole before the product: 100 times
// 3 gives 300, computed without passing the amount through a double.
RewardPtr GameResourceBigReward::GetMultiplied(float multiplier) const {
    return WithAmount(*this, &GameResourceBigReward::Amount, Amount * ToBigInteger(multiplier));
}

std::string GameResourceBigReward::LogText() const { return Id.Id() + "=" + ScientificNotation::ToShortString(Amount); }

// Scales the seconds, not an amount of a resource.
RewardPtr IdleTimeReward::GetMultiplied(float multiplier) const {
    return WithAmount(*this, &IdleTimeReward::TimeSec, TimeSec * multiplier);
}

std::string IdleTimeReward::LogText() const { return Text::Format("IdleTime={0}", TimeSec); }

// Joins the texts of the contents with commas; an empty pack gives "PackReward=". Each entry is
// dereferenced, so Rewards must hold no null.
std::string PackReward::LogText() const {
    std::string texts;
    for (const RewardPtr& reward : Rewards) texts += (texts.empty() ? "" : ",") + ToText(*reward);
    return "PackReward=" + texts;
}

} // namespace Client
