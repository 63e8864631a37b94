#pragma once

#include "ecs/contexts/game_context.h"
#include "hud/main/main_view.h"

namespace Client {

// Lets the main screen's orders button tell how the manual order stands, and shake when that waits for the player.
class OrderButtonMediator {
public:
    explicit OrderButtonMediator(GameContext& game);

    void ShowState(MainView& view) const;
    void ShowCooldown(MainView& view) const; // its bar rests while the warehouse is empty

private:
    bool WarehouseHoldsGoods() const;

    const Group& _orders;
    const Group& _warehouses;
};

} // namespace Client
