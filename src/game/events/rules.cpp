/*
 * Goes through the content that events need and adds a text to faults for each mismatch, then
 * carries on with the next check. CheckEvents is the way in: skin, timetable and mission rewards
 * are looked at just for locations of the type Event, while the ladder of places and the seasons
 * are checked even if there is no such location.
 */
#include "base/error.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/events/event_time_definition.h"
#include "game/events/rating_definition.h"
#include "game/events/visual_event_definition.h"
#include "game/floor.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "game/world/skin_definition.h"

#include <algorithm>

namespace Client {

namespace {

void CheckPrizePicture(const IDbEntity& owner, const RewardPtr& prize, std::vector<std::string>& faults) {
    if (prize) CheckAsset(owner, "viewId", Engine::Sprite::Folders, prize->ViewId, faults);
}

void CheckEventLocation(
    const IDbContext& configs, const LocationDefinition& location, std::vector<std::string>& faults) {
    if (std::ranges::count(configs.All<SkinDefinition>(), LocationType::Event, &SkinDefinition::LocationType) == 0)
        faults.push_back(DescribeFault(location, {}, "Needs a skin of the type Event"));
    const std::vector<EventDayData>& days = configs.Unique<EventTimeDefinition>()->EventTimetable;
    // Compares the first and the last row: Monday to Friday passes, a single row is its own first
    // and last and fails. The test for empty comes first because front() and back() need a row,
    // and the next condition relies on it too.
    const bool hasTwoDays = !days.empty() && days.front().DayOfWeek != days.back().DayOfWeek; // else it lasts a week
    if (!hasTwoDays || days.back().EventState != EventState::EventEnded)
        faults.push_back(DescribeFault(location, {}, "Needs an eventTimetable of several days, the last EventEnded"));
    for (const MissionDefinition* mission : location.Missions)
        CheckPrizePicture(*mission, mission->LocationReward, faults);
}

void CheckRatingPlaces(const IDbContext& configs, std::vector<std::string>& faults) {
    float above = 1;
    for (const RatingDefinition* place : configs.All<RatingDefinition>()) {
        if (place->TargetValue > above)
            faults.push_back(DescribeFault(*place, {}, "The targetValue must fall from row to row, from 1 at most"));
        // A faulty value becomes the new bound as well. With 1, 0.5, 0.7 and 0.6 the 0.7 is
        // reported, and 0.6 then passes because it is measured against 0.7.
        above = place->TargetValue;
        CheckTerm(*place, "placeTerm", place->PlaceTerm, faults);
        CheckTerm(*place, "titleTerm", place->TitleTerm, faults);
        CheckPrizePicture(*place, place->Reward, faults);
    }
}

} // namespace

void CheckEvents(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const LocationDefinition* location : configs.All<LocationDefinition>())
        if (location->LocationType == LocationType::Event) CheckEventLocation(configs, *location, faults);
    CheckRatingPlaces(configs, faults);
    for (const VisualEventDefinition* season : configs.All<VisualEventDefinition>()) {
        // The answer is dropped, since the call is made for its ArgumentError. The start is tried
        // before the end, so a season with two impossible days yields one fault, about the start.
        try {
            season->IsInRange(DateTime(DateTime::UnixStart));
        } catch (const ArgumentError& error) {
            faults.push_back(DescribeFault(*season, {}, error.what()));
        }
    }
}

} // namespace Client
