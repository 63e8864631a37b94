/*
 * Starts a whole game for each test and runs guide actions through the game's own GuideRunner.
 * Begin launches an action and returns its task, and Do keeps the game running until that task
 * ends. SetUp returns only once the map button can be touched, so tests may tap and run actions
 * from their first line.
 */
#pragma once

#include "economy/finance/finance_model.h"
#include "guides/actions/click_actions.h"
#include "guides/actions/screen_actions.h"
#include "guides/guide_runner.h"
#include "harness/real_game.h"
#include "ui/screens/screen_manager.h"

#include <gmock/gmock.h>

// The real game, in which a test runs guide actions.
class GuidedGame : public testing::Test {
protected:
    explicit GuidedGame(const RealGame::Options& options = {}) : Game(options) {}

    void SetUp() override {
        Game.Start();
        Game.RunUntil([this] { return Game.CanTouch("MainView/../Map/Button"); });
    }

    // Arguments are taken by value and copied into the action; wrap those that can't be copied in
    // std::cref.
    template <class Action, class... Args> Vantor::Task<> Begin(Args... args) {
        return Game.Get<Client::GuideRunner>().RunAsync(std::make_shared<Action>(args...), Wanted.Token());
    }
    template <class Action, class... Args> void Do(Args... args) { Game.RunUntil(Begin<Action>(args...)); }

    bool IsLocked() { return Game.Get<Vantor::ScreenLocker>().IsLocked(); }
    Vantor::ScreenManager& Screens() { return Game.Get<Vantor::ScreenManager>(); }
    void SetFirstTrap() { // until then nothing moves
        Do<Client::ExecuteSlotClickAction>(Id("Sector_01"));
        Game.RunUntil([this] { return Game.CanTouch("_buyTrapWidget/../_btHold"); }, 1);
        Game.Tap("_buyTrapWidget/../_btHold");
        Do<Client::CloseViewAction>();
    }
    // Sets the balance outright, whatever it was, and runs briefly so that the game can react.
    void SetCoins(int amount) {
        Game.Get<Client::FinanceModel>().Set(Client::GameResourceId::SoftCurrency, amount);
        Game.Run(0.1);
    }

    static Vantor::DbEntityId Id(const char* id) { return Vantor::DbEntityId(id); }
    static bool IsArrowShown() { return RealGame::IsShown("_arrowRoot"); }
    static bool Is3dArrowShown() { return RealGame::IsShown("TutorialArrow3D"); }

    RealGame Game;
    // One source serves all actions of a test: after Cancel, later ones are cancelled as well.
    Vantor::CancellationSource Wanted;
};
