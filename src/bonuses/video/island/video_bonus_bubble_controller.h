#pragma once

#include "base/services/service_hooks.h"
#include "ecs/contexts/game_context.h"

namespace Client {

// Ties the offer of a bubble channel to the building that it is for, as long as it stands. A building whose bubble is
// taken by its manager's cards is passed over.
class VideoBonusBubbleController : public IDisposable {
public:
    explicit VideoBonusBubbleController(GameContext& game);

    void Dispose() override { _stateChanged.End(); }

private:
    void OnStateChanged(Entity& channel);

    GameContext& _game;
    Group& _withBonus;
    Subscription _stateChanged;
};

} // namespace Client
