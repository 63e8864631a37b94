#pragma once

#include "base/tasks/task.h"
#include "ecs/contexts/game_context.h"

namespace Vantor {
class GameTagsModel;
}

namespace Client {

class FinanceProcessor;
class NoticeController;

// Hands over what orders pay.
class OrderPayment {
public:
    OrderPayment(GameContext& game, FinanceProcessor& finance, NoticeController& notices, GameTagsModel& tags)
        : _game(game), _finance(finance), _notices(notices), _tags(tags) {}

    // All of it is given at once, and from then on the order is not saved. It stays until the player has seen its
    // chest, so that the next one waits.
    Task<> PayAsync(EntityWeakRef order);

    // To a player who sails on: what has been delivered is paid, but the coins stay behind.
    void PayBeforeSailing();

private:
    GameContext& _game;
    FinanceProcessor& _finance;
    NoticeController& _notices;
    GameTagsModel& _tags;
};

} // namespace Client
