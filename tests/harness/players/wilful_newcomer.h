#pragma once

#include "harness/players/player.h"

// A newcomer who follows the arrows, but once does something of their own for a while. What a lesson wants of them
// meanwhile they do not see: they tap where they mean to until it lets them go.
//
//     WilfulNewcomer newcomer(game);
//     newcomer.FollowArrowsUntil(hasShredder, 100);
//     newcomer.Do(WilfulNewcomer::Deed::ServeOrder, 30);
class WilfulNewcomer : public Player {
public:
    // By way of the ship, one order is served, or only accepted.
    enum class Deed { ServeOrder, AcceptOrder, Shop, CollectQuests, LookAround, Rest, SleepANight };

    using Player::Player;

    void FollowArrowsUntil(const std::function<bool()>& isDone, double seconds) {
        _newcomer.PlayUntil(isDone, seconds);
    }
    void InsteadOfTap(int number, std::function<void()> act); // one that a lesson asks for, counted from 1
    int TapsForLessons() const { return _taps; }              // so far

    void Do(Deed deed, double seconds);

private:
    void ActOnIsland() override;
    bool ActInWindow() override;

    Deed _deed = Deed::Rest;
    bool _isDone = false; // what is done once
    int _taps = 0, _looks = 0;
};
