#pragma once

#include "economy/finance/rewards/reward.h"
#include "game/works/mission_slot_definition.h"
#include "game/world/settings/ocean_color_config.h"

#include <algorithm>

namespace Client {

struct MissionTaskDefinition;

// An island: its scenes, its works, and what it takes and gives to sail on.
struct MissionDefinition : IDbEntity {
    int Index = 0; // among the missions of all locations, from 0. Within one: LocationDefinition::GetMissionNumber
    DbEntityId LocationId;

    std::string SceneName; // of a scene or a set of them
    Client::OceanColor OceanColor = OceanColor::Color0;
    std::vector<MissionSlotDefinition> Slots;
    bool HasCompleteSlots() const { return std::ranges::all_of(Slots, &MissionSlotDefinition::IsComplete); }
    std::vector<const MissionTaskDefinition*> Quests; // in the order in which they show

    // On the map
    std::string TitleTerm;
    std::string IconName;                     // sprite
    DbEntityId NewManagerId;                  // who is new here
    std::vector<std::string> NewFarmIconName; // sprites of the buildings that are

    // Sailing on
    PricePtr NextMissionPrice; // has to be at hand, and is never charged; the last mission has none
    RewardPtr CompleteReward;

    // As a stage of an event
    int QuestsToNextLevel = 0;
    RewardPtr LocationReward;
};

inline std::string ToText(const MissionDefinition& mission) {
    return Text::Format("[{0} Location={1}]", mission.Id, mission.LocationId);
}

} // namespace Client
