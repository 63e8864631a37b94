#pragma once

#include "buildings/managers/managers_controller.h"
#include "engine/scene/behaviour.h"

namespace Vantor {
class ScreenLocker;
class ScreenManager;
} // namespace Vantor

namespace Client {

class FinanceHelper;
class FinanceProcessor;
class IGenerateManagerLevelOfferController;
class ManagerDetailView;
class ManagerLevelUpScreen;
class ResourcePurchaseFactory;
class SceneFxController;

// From the press of the button to the end of the celebration: says what is missing, or takes the price and the cards
// and raises the manager by one level.
class ManagerUpgradeFlow {
public:
    ManagerUpgradeFlow(GameContext& game, ManagersController& managers, const FinanceProcessor& finance,
        FinanceHelper& helper, const ResourcePurchaseFactory& resourceFactory, ScreenManager& screens,
        ScreenLocker& locker, ManagerLevelUpScreen& levelUp, SceneFxController& sceneFx,
        IGenerateManagerLevelOfferController& offers)
        : _game(game),
          _managers(managers),
          _finance(finance),
          _helper(helper),
          _resourceFactory(resourceFactory),
          _screens(screens),
          _locker(locker),
          _levelUp(levelUp),
          _sceneFx(sceneFx),
          _offers(offers) {}

    // The token is the window's. A level that has been paid for is given, also when the window goes meanwhile.
    Task<> RunAsync(EntityWeakRef manager, Engine::Ref<ManagerDetailView> window, CancellationToken token);

private:
    // Whether the player has gone to get them.
    Task<bool> AskForCardsAsync(EntityWeakRef manager, CancellationToken token);
    Task<> RaiseAsync(EntityWeakRef manager, Engine::Ref<ManagerDetailView> window, CancellationToken token);

    GameContext& _game;
    ManagersController& _managers;
    const FinanceProcessor& _finance;
    FinanceHelper& _helper;
    const ResourcePurchaseFactory& _resourceFactory;
    ScreenManager& _screens;
    ScreenLocker& _locker;
    ManagerLevelUpScreen& _levelUp;
    SceneFxController& _sceneFx;
    IGenerateManagerLevelOfferController& _offers;
};

} // namespace Client
