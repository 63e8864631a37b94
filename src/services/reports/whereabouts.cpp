/*
 * Reads the player's place and days afresh for each report, from the core model and the timer
 * listener, with fallbacks while no mission or location is set.
 */
#include "services/reports/whereabouts.h"

#include "game/world/core_model.h"
#include "game/world/level_name.h"
#include "services/reports/timer_listener.h"

namespace Client {

LevelParameter Whereabouts::Level() const {
    return LevelParameter(_core.CurrentMissionDef() ? _core.CurMissionNumber() : 0);
}

LevelNameParameter Whereabouts::LevelName() const { return LevelNameOf(_core.CurrentMissionDef()); }

LocationParam Whereabouts::Location() const {
    const LocationDefinition* location = _core.CurrentLocationDef();
    return LocationParam(location ? location->LocationType : LocationType::None);
}

// The stored count rises at a session start, so it can lag behind the clock during play.
DaysParameter Whereabouts::Days() const { return DaysParameter(_timer.Data().DaysPassed); }

} // namespace Client
