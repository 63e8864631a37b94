#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/rewards/reward.h"
#include "ecs/contexts/game_context.h"
#include "game/events/event_services.h"

#include <vector>

namespace QEcs {
class SystemContext;
}
namespace Vantor {
class IDbContext;
}

namespace Client {

class CoreModel;
class LocationAdaptiveItemsService;
class MissionChangeController;

// Chooses the location and the skin of the next event, starts it, and collects what the player has won at its end.
class EventController : public IEventController {
public:
    EventController(GameContext& game, SystemContext& system, const IDbContext& configs, CoreModel& core,
        const IEventTimeService& times, MissionChangeController& change, LocationAdaptiveItemsService& items);

    // No location comes again before all have had their turn. The one before begins anew next time.
    void GenerateRandomEvent() override;
    void StartGeneratedEvent() override;

    // The rewards of the missions that are completed, and those of the place reached and all below it. An event that
    // the player has not started leaves none.
    void FinishEvent(Entity& event, bool needDeleteSave) override;

private:
    DbEntityId DrawLocation(const std::vector<DbEntityId>& all);
    void WearNextSkin(Entity& event);
    std::vector<RewardPtr> CollectRewards() const;

    GameContext& _game;
    SystemContext& _system;
    const IDbContext& _configs;
    CoreModel& _core;
    const IEventTimeService& _times;
    MissionChangeController& _change;
    LocationAdaptiveItemsService& _items;
    const Group& _events;
};

} // namespace Client
