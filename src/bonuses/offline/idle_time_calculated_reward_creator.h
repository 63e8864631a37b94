#pragma once

#include "bonuses/offline/idle_time_calculated_reward.h"
#include "buildings/production/buildings_param_controller.h"
#include "data/definitions/db_context.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

// Prices a span of time by what the works earn at this moment.
class IdleTimeCalculatedRewardCreator {
public:
    IdleTimeCalculatedRewardCreator(const BuildingsParamController& parameters, const IDbContext& configs)
        : _parameters(parameters), _consts(*configs.Unique<GlobalConstsDefinition>()) {}

    // A multiplied reward is the income of a longer span.
    IdleTimeRewards CreateAll(float seconds) const {
        using enum IdleTimeRewardType;
        return {{Default, Create(seconds)}, {WithHardMultiplier, Create(seconds * _consts.HardMultiplier)},
            {WithWelcomeAdsMultiplier, Create(seconds * _consts.WelcomeBackAdsMultiplier)}};
    }

private:
    IdleTimeCalculatedReward Create(float seconds) const {
        return {seconds, _parameters.CalculateTimeRewindIncome(seconds, true)};
    }

    const BuildingsParamController& _parameters;
    const GlobalConstsDefinition& _consts;
};

} // namespace Client
