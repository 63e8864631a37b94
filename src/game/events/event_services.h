#pragma once

#include "base/time/date_time.h"
#include "ecs/components/component.h"

namespace Client {

// Chooses, starts and ends timed events.
class IEventController {
public:
    virtual ~IEventController() = default;

    virtual void GenerateRandomEvent() = 0; // the next location, and its skin
    virtual void StartGeneratedEvent() = 0;
    virtual void FinishEvent(Entity& event, bool needDeleteSave) = 0; // collects its rewards
};

// Tells when events take place.
class IEventTimeService {
public:
    virtual ~IEventTimeService() = default;

    virtual DateTime CalculateDateTimeStartEvent() const = 0;
    virtual DateTime CalculateDateTimeEndEvent() const = 0;
    virtual bool CalculateEventCanBeStarted() const = 0;
    virtual bool IsEventValid(std::int64_t eventEndDate) const = 0; // whether one that ends at these ticks still runs
};

} // namespace Client
