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
class FinanceModel;
class FinanceProcessor;
struct BankItemDefinition;

// The marks of the window with all managers and of the shop, which stand on higher floors.
struct IManagersListScreen {
    virtual ~IManagersListScreen() = default;
};
struct IShopScreen {
    virtual ~IShopScreen() = default;
};

// Somebody can be hired or trained at once, and the player has not seen that in the list.
class BadgeManagersUpdateSystem : public System {
public:
    BadgeManagersUpdateSystem(GameContext& game, GameTagsModel& tags, ScreenManager& screens,
        const FinanceProcessor& finance, FinanceModel& wallet);

    void Subscribe() override;
    void Initialize() override { Update(); }
    void TearDown() override;

private:
    void Update();
    void OnListClosed();

    GameContext& _game;
    GameTagsModel& _tags;
    ScreenManager& _screens;
    const FinanceProcessor& _finance;
    FinanceModel& _wallet;
    Group& _managers;
    Group& _opened;
    Subscription _screenHidden, _cogsChanged;
};

// An item of the shop that comes back after a time is there, and the player can pay for it. It wears its badge until it
// is bought; the shop's button, only until the player has looked in.
class BadgeBankUpdateSystem : public System {
public:
    BadgeBankUpdateSystem(
        BankItemController& bank, GameTagsModel& tags, const FinanceProcessor& finance, ScreenManager& screens)
        : _bank(bank), _tags(tags), _finance(finance), _screens(screens) {}

    void Subscribe() override;
    void TearDown() override { _screenHidden = {}; }
    void Execute() override;

private:
    void Update(bool isShopClosing);

    BankItemController& _bank;
    GameTagsModel& _tags;
    const FinanceProcessor& _finance;
    ScreenManager& _screens;
    Interval _refresh{0.1};
    Subscription _screenHidden;
};

} // namespace Client
