#pragma once

#include "base/time/interval.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class GameTagsModel;
class ScreenManager;
} // namespace Vantor

// These two set the tags by which buttons of the main screen wear a badge.
namespace Client {

class BankItemController;
class FinanceProcessor;

// The mark of the window with all managers, which stands on a higher floor.
struct IManagersListScreen {
    virtual ~IManagersListScreen() = default;
};

// Somebody has the cards for their next level, and the player has not seen that in the list.
class BadgeManagersUpdateSystem : public System {
public:
    BadgeManagersUpdateSystem(GameContext& game, GameTagsModel& tags, ScreenManager& screens);

    void Subscribe() override;
    void Initialize() override { Update(); }
    void TearDown() override;

private:
    void Update();
    void OnListClosed();

    GameContext& _game;
    GameTagsModel& _tags;
    ScreenManager& _screens;
    Group& _managers;
    Group& _opened;
    Subscription _screenHidden;
};

// An item of the shop that comes back after a time is there, and the player can pay for it.
class BadgeBankUpdateSystem : public System {
public:
    BadgeBankUpdateSystem(BankItemController& bank, GameTagsModel& tags, const FinanceProcessor& finance)
        : _bank(bank), _tags(tags), _finance(finance) {}

    void Execute() override;

private:
    BankItemController& _bank;
    GameTagsModel& _tags;
    const FinanceProcessor& _finance;
    Interval _refresh{0.1};
};

} // namespace Client
