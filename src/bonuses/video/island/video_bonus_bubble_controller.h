#pragma once

#include "base/services/service_hooks.h"
#include "ecs/contexts/game_context.h"
#include "ecs/entities/group_extensions.h"

namespace Client {

// Ties the offer of a bubble channel to the building that it is for, as long as it stands. A building whose bubble is
// taken by its manager's cards is passed over. What the bubble promises keeps up with the other bonuses, and it goes
// when they leave nothing to add.
class VideoBonusBubbleController : public IDisposable {
public:
    explicit VideoBonusBubbleController(GameContext& game);

    void Dispose() override { _stateChanged = {}, _othersChanged = {}; }

private:
    void OnStateChanged(Entity& channel);
    void OnOtherBonusesChanged();
    void ShowOffer(Entity& channel, Entity& building);

    GameContext& _game;
    Group& _withBonus;
    Subscription _stateChanged;
    GroupEventListener _othersChanged;
};

} // namespace Client
