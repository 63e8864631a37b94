#pragma once

#include "ecs/contexts/game_context.h"
#include "hud/events/start/event_start_view.h"
#include "ui/screens/ui_window.h"

namespace QEcs {
class EcsContexts;
}

namespace Client {

class IEventController;
class MissionChangeController;

// Announces the timed event: what it is, what can be won, and how long until it begins or ends. Its button starts the
// event and takes the player there. It follows the event while it is open.
class EventStartScreen : public UIWindow<EventStartView> {
public:
    static constexpr auto StartTerm = "Window/EventStart/StartAt";
    static constexpr auto EndTerm = "Window/EventStart/EndAt";

    EventStartScreen(QEcs::EcsContexts& contexts, const IDbContext& configs, IEventController& controller,
        MissionChangeController& change, const EventPrizes& prizes, const LocationAdaptiveItemsService& items);

private:
    void OnShow() override;
    void OnStateChanged(const Entity& event);
    void SetView(const Entity& event);
    void ShowTime(const Entity& event);
    Task<> EventStartAsync();

    QEcs::EcsContexts& _contexts;
    const IDbContext& _configs;
    IEventController& _controller;
    MissionChangeController& _change;
    const EventPrizes& _prizes;
    const LocationAdaptiveItemsService& _items;
    Group& _states;
    Group& _timers;
};

} // namespace Client
