#pragma once

#include "base/time/date_time.h"
#include "core/values/db_entity_id.h"
#include "economy/finance/rewards/reward.h"
#include "ecs/components/component.h"
#include "game/events/event_state.h"

#include <optional>

// The timed event is one entity of the game context, made anew with every mission. Its CGlobalTimer runs to the next
// moment that changes its state.
namespace Client {

struct RatingDefinition;

struct CEvent : IComponent {};
struct CEventData : IComponent {
    std::optional<std::int64_t> EndTime; // in ticks, once the player has started it
    DbEntityId EventId;                  // its location, once one is chosen
};
struct CEventState : ValueComponent<EventState> {};
struct CEventTime : ValueComponent<float> {}; // seconds left on its timer
struct CEventSkin : ValueComponent<DbEntityId>, IUnique {};
struct CGeneratedEvents : ListComponent<DbEntityId>, IUnique {}; // the locations that have had their turn
struct CEventEnded : IComponent, IUnique {};                     // while the player was there

// The ladder
struct CEventRatingCurrentDefinition : ValueComponent<const RatingDefinition*>, IUnique {};
struct CEventRatingTotalScores : ValueComponent<int>, IUnique {}; // all that the location has to give
struct CEventRewards : ListComponent<RewardPtr>, IUnique {};      // waiting to be received

// The window that invites the player: it is wanted, its delay is over, it has been seen.
struct CEventNeedPopupStartScreen : IComponent {};
struct CEventTryPopupStartScreen : IComponent {};
struct CEventScreenWasShown : IComponent, IUnique {};

// Brings CEventTime up to date; it is negative once the end has passed. Without a timer it stays as it is.
void SetEventTime(Entity& event, DateTime now);

} // namespace Client
