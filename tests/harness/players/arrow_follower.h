#pragma once

#include "harness/checks/forced_waits.h"
#include "harness/real_game.h"
#include "orders/trade_order_definition.h"

// A newcomer, who knows only what the screen shows. They read every line and tap on, tap where an arrow points, buy
// again what a quest has led them to while the coins last, go to the orders when their button shakes and no arrow
// shows, accept one and take its payment, and close windows in which nothing points anywhere. A lesson that keeps them
// waiting fails the test.
//
//     ArrowFollower newcomer(game);
//     newcomer.PlayUntil([&] { return tags.Has(GameTags::TutorialCompleted); }, 300);
class ArrowFollower {
public:
    explicit ArrowFollower(RealGame& game) : _game(game), _waits(game) {}

    // The condition is asked several times a second. Throws when it takes longer than so many seconds.
    void PlayUntil(const std::function<bool()>& isDone, double seconds);

    std::function<void()> BeforeTap; // when they have looked long enough at an arrow or a line

private:
    void Act();
    std::optional<glm::vec2> WhereToTap() const;
    bool IsInWindow() const;

    RealGame& _game;
    const ForcedWaits _waits;
    std::optional<glm::vec2> _boughtAt;  // the last tap, if it has cost coins
    double _lastActed = 0, _lastLed = 0; // real time
};

// There is one to choose or to be paid for. While there is, the button of the orders shakes.
bool IsOrderWaiting(RealGame& game, Client::TradeOrderType type);
