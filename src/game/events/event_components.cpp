/*
 * Derives the remaining seconds from the timer's End and the moment that the caller passes in.
 */
#include "game/events/event_components.h"

#include "ecs/components/timer.h"
#include "ecs/entities/entity.h"

namespace Client {

void SetEventTime(Entity& event, DateTime now) {
    if (const auto* timer = event.Get<CGlobalTimer>())
        event.Set<CEventTime>(static_cast<float>(timer->End.SecondsSince(now)));
}

} // namespace Client
