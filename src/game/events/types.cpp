/*
 * Tells the type registry about the definitions, the save segment and the components of events, in
 * one pass over DescribeEvents. Each type gets a text name, some an id as well, and each listed
 * field is paired with its own name. These texts are separate from the C++ names: renaming a field
 * here leaves them as they are, and the compiler does not notice a mistyped one.
 */
#include "data/definitions/references.h"
#include "ecs/components/describe_components.h"
#include "game/events/event_components.h"
#include "game/events/event_storage.h"
#include "game/events/event_time_definition.h"
#include "game/events/rating_definition.h"
#include "game/events/visual_event_definition.h"
#include "game/floor.h"
#include "game/world/location_definition.h"

namespace Client {

void DescribeEvents(TypeRegistry& types) {
    types.Describe<EventDayData>("Client.GameEvent.Model.Data.EventDayData")
        .Member("DayOfWeek", &EventDayData::DayOfWeek)
        .Member("EventState", &EventDayData::EventState)
        .Member("TimeTicks", &EventDayData::TimeTicks);
    // Unlike the ladder and the seasons this lists no Id of its own: the rules fetch the timetable
    // with Unique, not by an id.
    types
        .Describe<EventTimeDefinition>(
            "Client.Definitions.Events.EventTimeDefinition", "e5d0fb0d-0da1-4566-af3b-0a93381d15bb")
        .Base<IDbEntity>()
        .Member("EventTimetable", &EventTimeDefinition::EventTimetable);
    // Index is Computed and not a Member because it is the row's position in the table. Each Mark
    // follows the entry that it qualifies, so a new member must not come between LocationId and
    // its ForeignKey.
    types
        .Describe<RatingDefinition>(
            "Client.GameEvent.Definitions.RatingDefinition", "2ddfe842-9abd-48c9-9309-5a70773980b1")
        .Base<IDbEntity>()
        .Computed("Index", &RatingDefinition::Index)
        .Mark(CalculatedIndex())
        .Member("Id", &RatingDefinition::Id)
        .Member("LocationId", &RatingDefinition::LocationId)
        .Mark(ForeignKey{typeid(LocationDefinition)})
        .Member("PlaceTerm", &RatingDefinition::PlaceTerm)
        .Member("TitleTerm", &RatingDefinition::TitleTerm)
        .Member("TargetValue", &RatingDefinition::TargetValue)
        .Member("Reward", &RatingDefinition::Reward);
    // Nothing here tests the dates. The fields start at 0, which is no day or month, and IsInRange
    // throws for it; CheckEvents turns that into a fault.
    types.Describe<VisualEventDefinition>("Client.VisualEvents.Definitions.VisualEventDefinition")
        .Base<IDbEntity>()
        .Member("Id", &VisualEventDefinition::Id)
        .Member("StartDay", &VisualEventDefinition::StartDay)
        .Member("StartMonth", &VisualEventDefinition::StartMonth)
        .Member("EndDay", &VisualEventDefinition::EndDay)
        .Member("EndMonth", &VisualEventDefinition::EndMonth)
        .Member("StandardSceneName", &VisualEventDefinition::StandardSceneName)
        .Member("VisualEventSceneName", &VisualEventDefinition::VisualEventSceneName);

    // This one is a segment of the player's profile, not a row of the definitions like those
    // above.
    types.Describe<EventStorage>("Client.GameEvent.Model.Storage.EventStorage", "fc0e610a-933a-4663-884b-c270a84cc609")
        .Base<IProfileStorageSegment>()
        .Member("GeneratedEventsList", &EventStorage::GeneratedEventsList)
        .Member("EventRewards", &EventStorage::EventRewards)
        .Member("CurrRatingDefinitionId", &EventStorage::CurrRatingDefinitionId)
        .Member("CurrentState", &EventStorage::CurrentState)
        .Member("EndTime", &EventStorage::EndTime)
        .Member("EventId", &EventStorage::EventId)
        .Member("SkinId", &EventStorage::SkinId)
        .Member("StartScreenWasShown", &EventStorage::StartScreenWasShown);

    // One prefix and one context serve the whole list. MissionChangeController looks for CEvent
    // and CEventState in the game context, which is the one named here.
    DescribeComponents<CEvent, CEventData, CEventState, CEventTime, CEventSkin, CGeneratedEvents, CEventEnded,
        CEventRatingCurrentDefinition, CEventRatingTotalScores, CEventRewards, CEventNeedPopupStartScreen,
        CEventTryPopupStartScreen, CEventScreenWasShown>(types, "Client.GameEvent.Components", In::Game);
}

} // namespace Client
