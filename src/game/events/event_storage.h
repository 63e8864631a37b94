#pragma once

#include "data/save/profile_storage.h"
#include "economy/finance/rewards/reward.h"
#include "game/events/event_state.h"

#include <optional>
#include <vector>

namespace Client {

// The timed event between two missions; see event_components.h for what the members mean.
struct EventStorage : IProfileStorageSegment {
    std::vector<DbEntityId> GeneratedEventsList;
    std::vector<RewardPtr> EventRewards;
    DbEntityId CurrRatingDefinitionId;
    EventState CurrentState = EventState::None; // for whoever looks into the save: the game decides it afresh
    std::optional<std::int64_t> EndTime;
    DbEntityId EventId;
    DbEntityId SkinId;
    bool StartScreenWasShown = false;
};

} // namespace Client
