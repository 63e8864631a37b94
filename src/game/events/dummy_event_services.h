#pragma once

#include "game/events/event_services.h"

namespace QEcs {
class SystemContext;
}
namespace Vantor {
class IDbContext;
}

// The services of a game without timed events: none is ever chosen, and it is never their time.
namespace Client {

class DummyEventController : public IEventController {
public:
    DummyEventController(SystemContext& system, const IDbContext& configs) : _system(system), _configs(configs) {}

    void GenerateRandomEvent() override; // only sets the first skin's CEventItemsVariationId
    void StartGeneratedEvent() override {}
    void FinishEvent(Entity&, bool) override {}

private:
    SystemContext& _system;
    const IDbContext& _configs;
};

class DummyEventTimeService : public IEventTimeService {
public:
    DateTime CalculateDateTimeStartEvent() const override;
    DateTime CalculateDateTimeEndEvent() const override;
    bool CalculateEventCanBeStarted() const override { return false; }
    bool IsEventValid(std::int64_t) const override { return false; }
};

} // namespace Client
