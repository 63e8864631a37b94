/*
 * Carries the flags of CLastChanceAll from the game context into a save record and back. Save
 * stamps the record with the current location, and Load compares that stamp before it takes the
 * flags.
 */
#include "economy/catalogue/last_chance/last_chance_model.h"

#include "base/log.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/system_context.h"
#include "framework/state/location_components.h"

namespace Client {

std::shared_ptr<LastChanceStorage> LastChanceModel::Save() {
    auto record = std::make_shared<LastChanceStorage>();
    record->SegmentId = _system.GetValue<CCurrentLocationId>();
    for (const auto& [itemId, wasShown] : _game.GetValue<CLastChanceAll>())
        record->LastChanceWasShowed.push_back({itemId, wasShown});
    return record;
}

bool LastChanceModel::Load(std::shared_ptr<LastChanceStorage> saved) {
    Dictionary<DbEntityId, bool> flags;
    // Without a save the flags stay empty, and they still replace those in the context.
    if (saved) {
        // Refused before anything is set, so the flags in the context stay as they were.
        if (saved->SegmentId != _system.GetValue<CCurrentLocationId>()) return false;
        for (const auto& [itemId, wasShown] : saved->LastChanceWasShowed) {
            if (flags.Find(itemId))
                Log::Warning("[LastChanceModel] The save has '{0}' twice; the last one counts", itemId);
            flags.Set(itemId, wasShown);
        }
    }
    _game.Set<CLastChanceAll>(std::move(flags));
    return true;
}

} // namespace Client
