/*
 * Writes card and level prices and rewards as short text for the log, and scales a reward of
 * cards.
 */
#include "buildings/managers/manager_cards.h"

#include "base/text/format.h"
#include "base/text/numbers.h"

namespace Client {

std::string ManagersCardPrice::LogText() const { return Text::Format("{0}={1}", Id, Amount); }

// The product is taken in float and only then goes through ToInt: 10 cards at 1.5 make 15.
RewardPtr ManagersCardReward::GetMultiplied(float multiplier) const {
    return WithAmount(*this, &ManagersCardReward::Amount, ToInt(static_cast<float>(Amount) * multiplier));
}

std::string ManagersCardReward::LogText() const { return Text::Format("{0}={1}", Id, Amount); }

std::string ManagersCardAmountReward::LogText() const { return std::to_string(Amount); }

std::string ManagersLevelReward::LogText() const { return Text::Format("{0}={1}", Id, LvlCount); }

} // namespace Client
