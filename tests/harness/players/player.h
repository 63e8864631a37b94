#pragma once

#include "harness/players/arrow_follower.h"
#include "harness/players/buyer.h"

// Somebody who knows the game, and plays it by taps alone. They follow lessons, collect quests, fill the biggest order,
// hire, fetch the free chest, and buy what is cheap for what it brings. They take no bonus unless a quest asks for it,
// and spend no pearls. Every move goes by what is on the screen, so a window or a restart may come between any two.
//
//     Player player(game);
//     player.PlayUntil([&] { return player.IsReadyToSail(); }, 3600);
//     player.Sail();
class Player {
public:
    // Long frames are what makes hours of play cheap.
    explicit Player(RealGame& game, int framesPerSecond = 10) : _game(game), _frame(1.0 / framesPerSecond) {}

    // The condition is asked between any two moves. Throws when it takes longer than so many seconds.
    void PlayUntil(const std::function<bool()>& isDone, double seconds);
    void CloseWindows();
    bool Tap(const std::string& name); // if it is there, and can be touched

    bool IsReadyToSail() const; // with the wind for it, and no quest left behind
    void Sail();                // returns on the next island

private:
    void Move();
    void LeaveWindow();
    void Wait(double seconds);

    // One move each. Those in a window answer whether there was anything to do.
    void ActOnIsland();
    bool ActInWindow();
    bool ServeOrder();
    bool Hire();
    bool Buy();

    // What is to be done
    bool IsOrderWaiting() const;
    bool IsQuestCompleted() const;
    bool IsFreeChestReady() const;
    bool IsVideoWanted() const;
    std::string ManagerToHire() const; // or none
    std::optional<Buyer::Purchase> NextPurchase(const std::string& atHand = "") const;

    // The hand
    void GoTo(const Buyer::Purchase& purchase);
    void DragTowards(const TouchTarget& target);

    RealGame& _game;
    const double _frame; // seconds, between their moves
    ArrowFollower _newcomer{_game};
    std::string _visited; // the slot or the manager whose window was opened last
    glm::vec2 _draggedFrom;
};
