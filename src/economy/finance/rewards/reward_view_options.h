#pragma once

#include "economy/finance/resources/game_resource_id.h"
#include "ecs/entities/entity_ref.h"

#include <optional>

namespace Client {

// The screen that presents a reward of idle time.
enum class RewardScreenType { GetRewardsScreen = 0, IdleTimeScreen = 1 };

// Where on the island a reward comes from, for the coins that fly to their counter.
struct RewardViewArgs {
    Client::GameResourceId GameResourceId;
    QEcs::EntityWeakRef Entity;
};

// How one grant is presented: ProcessAsync(reward, false, {.NotifyEnabled = false})
struct RewardViewOptions {
    std::string TitleText = {};
    std::string TitleDescText = {};
    bool NotifyEnabled = true; // false: no notice tells of it
    bool IsFromChest = false;
    Client::RewardScreenType RewardScreenType = RewardScreenType::GetRewardsScreen;
    std::optional<Client::RewardViewArgs> RewardViewArgs = {};

    // Those for what lies in a chest that is granted with these. The chest's own notice tells of it.
    RewardViewOptions FromChest() const {
        return {
            .TitleText = TitleText, .NotifyEnabled = false, .IsFromChest = true, .RewardScreenType = RewardScreenType};
    }
};

} // namespace Client
