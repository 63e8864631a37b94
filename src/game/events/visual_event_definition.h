#pragma once

#include "base/time/date_time.h"
#include "core/values/db_entity_id.h"

#include <string>

namespace Client {

// A season: the days of every year on which the islands are decorated. It may reach over the new year.
struct VisualEventDefinition : IDbEntity {
    int StartDay = 0, StartMonth = 0; // from 1
    int EndDay = 0, EndMonth = 0;

    // A scene, and the one that takes its place meanwhile.
    std::string StandardSceneName, VisualEventSceneName;

    // Both days belong to it, the last one until 23:59:59. A day that its month is too short for, such as the 29th of
    // February in most years, is that month's last. Throws ArgumentError for what is no day or month at all.
    bool IsInRange(DateTime moment) const;
};

} // namespace Client
