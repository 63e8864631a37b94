#pragma once

#include "harness/players/arrow_follower.h"
#include "harness/players/buyer.h"

namespace Client {
struct BankItemDefinition;
}

// Somebody who knows the game, and plays it by taps alone. They follow lessons, collect quests, fill the biggest order,
// hire, fetch the free chest, and buy what is cheap for what it brings. They take no bonus unless a quest asks for it,
// and spend no pearls. Every move goes by what is on the screen, so a window or a restart may come between any two.
//
//     Player player(game);
//     player.PlayUntil([&] { return player.IsReadyToSail(); }, 3600);
//     player.Sail();
class Player {
public:
    explicit Player(RealGame& game) : _game(game) {}
    virtual ~Player() = default;

    // The condition is asked between any two moves. Throws when it takes longer than so many seconds.
    void PlayUntil(const std::function<bool()>& isDone, double seconds);
    void CloseWindows();
    bool Tap(const std::string& name); // if it is there, and can be touched

    bool IsReadyToSail() const; // with the wind for it
    void Sail();                // returns on the next island

protected:
    // One move each. Those in a window answer whether there was anything to do.
    virtual void ActOnIsland();
    virtual bool ActInWindow();
    virtual double LongestLesson() const { return 120; } // seconds; a longer one is taken for a fault
    void Act();                                          // one of them, or none while the screen is not theirs
    bool IsInLesson() const;
    bool ServeOrder(); // accepts one or takes its reward, in its window

    // What is to be done
    virtual bool IsLadderWanted() const;
    virtual const Client::BankItemDefinition* WantedInShop() const; // or null
    // What they buy next, or save for. What is sold in the window at hand may be twice as dear, for it spares a way.
    virtual std::optional<Buyer::Purchase> NextPurchase(const std::string& atHand = "") const;
    virtual bool ThinksOf(const Buyer::Purchase&) const { return true; } // only then do they buy it

    // The hand
    bool Open(const std::string& window);      // from the main screen
    bool TapOnIsland(const std::string& name); // or brings it nearer
    void TapShip();                            // the same where the gantry does not cover it
    void TapNothing();                         // but the island's name
    void GoShopping();                         // to what they buy next, if they can

    RealGame& _game;
    ArrowFollower _newcomer{_game}; // themselves, in lessons

private:
    void Move();
    void LeaveWindow();

    bool Hire();
    bool Buy();
    bool BuyInShop();

    bool IsQuestCompleted() const;
    std::string ManagerToHire() const; // or none
    Vantor::BigInt FeltPrice(const Buyer::Purchase& purchase) const;

    void GoTo(const Buyer::Purchase& purchase);
    bool Press(const std::string& name);   // and rests there
    bool Reach(const TouchTarget& target); // with a tap or, if that cannot be, a drag
    bool DragTowards(const TouchTarget& target);

    std::string _visited; // the slot or the manager whose window was opened last
    glm::vec2 _draggedFrom;
};
