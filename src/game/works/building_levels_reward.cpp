/*
 * Scales a reward of levels and writes it for the log. The product is made whole by ToInt, and the
 * original stays unchanged.
 */
#include "game/works/building_levels_reward.h"

#include "base/text/format.h"
#include "base/text/numbers.h"

namespace Client {

RewardPtr BuildingLevelsReward::GetMultiplied(float multiplier) const {
    return WithAmount(*this, &BuildingLevelsReward::Amount, ToInt(static_cast<float>(Amount) * multiplier));
}

std::string BuildingLevelsReward::LogText() const { return Text::Format("{0}={1}", Id, Amount); }

} // namespace Client
