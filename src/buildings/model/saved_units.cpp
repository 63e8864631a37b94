/*
 * Turns units into ids for the save and back, one id for each unit, so that order and repeats
 * survive the round trip.
 */
#include "buildings/model/saved_units.h"

#include "base/log.h"

#include <algorithm>

namespace Client {

std::vector<DbEntityId> ExportUnits(const Units& units) {
    std::vector<DbEntityId> ids;
    ids.reserve(units.size());
    for (const ProductionResourceDefinition* unit : units) ids.push_back(unit->Id);
    return ids;
}

Units RestoreUnits(const std::vector<DbEntityId>& saved, const IDbContext& configs) {
    Units units;
    for (auto id = saved.begin(); id != saved.end(); ++id) {
        if (const auto* good = configs.All<ProductionResourceDefinition>().TryFind(*id))
            units.push_back(good);
        else if (std::find(saved.begin(), id, *id) == id)
            Log::Warning("[Buildings] The saved good '{0}' is unknown; its units are dropped", *id);
    }
    return units;
}

} // namespace Client
