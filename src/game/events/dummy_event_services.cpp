/*
 * Answers for events without running any: the variation comes from the first skin, and start and
 * end are both the local time of the call.
 */
#include "game/events/dummy_event_services.h"

#include "base/time/clock.h"
#include "data/definitions/db_context.h"
#include "ecs/contexts/system_context.h"
#include "game/world/skin_definition.h"

namespace Client {

void DummyEventController::GenerateRandomEvent() {
    // There must be at least one skin, since the first is read straight from begin().
    const SkinDefinition* first = *_configs.All<SkinDefinition>().begin();
    _system.Set<CEventItemsVariationId>(first->ItemsVariationId);
}

DateTime DummyEventTimeService::CalculateDateTimeStartEvent() const { return Clock::Local(); }

DateTime DummyEventTimeService::CalculateDateTimeEndEvent() const { return Clock::Local(); }

} // namespace Client
