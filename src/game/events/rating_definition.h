#pragma once

#include "base/text/format.h"
#include "core/values/db_entity_id.h"
#include "economy/finance/rewards/reward.h"

namespace Client {

// A place on the ladder of events. The table goes from the best to the worst; whoever reaches one also gets the rewards
// of all below.
struct RatingDefinition : IDbEntity {
    // "03-Regatta"
    static DbEntityId IdOf(int number, const DbEntityId& locationId) {
        return DbEntityId(Text::Format("{0:00}-{1}", number, locationId));
    }

    int Index = 0; // in the table
    DbEntityId LocationId;
    std::string PlaceTerm, TitleTerm;
    float TargetValue = 0; // the share of the location's stars that it takes, up to 1
    RewardPtr Reward;
};

inline std::string ToText(const RatingDefinition& place) { return Text::Format("[{0}]", place.Id); }

} // namespace Client
