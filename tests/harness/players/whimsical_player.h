#pragma once

#include "harness/players/player.h"

// Somebody who plays as the whim takes them. For some minutes they do all that there is to do, or only buy, or wait at
// the ship for their order, or look into every window. Now and then they let go of the phone, tap where there is
// nothing, end the game, or have it killed, also in the middle of a lesson, and come back after seconds or after a
// night. The seed decides.
//
// They throw when the end of the game has cost them anything, and when a night has brought nothing.
class WhimsicalPlayer : public Player {
public:
    WhimsicalPlayer(RealGame& game, std::uint64_t seed);

private:
    enum class Mood { Busy, Shopping, AtTheShip, Curious };

    void ActOnIsland() override;
    bool ActInWindow() override;
    double LongestLesson() const override { return 3600; }
    void LookAround();

    bool HasWhim(); // and follows it
    void LetGo();
    void KeepTappingNothing();
    void Quit();
    void Die();
    void SleepANight();
    double AnyMoment(double longest); // seconds, more often a short one

    Vantor::Random _chance;
    Mood _mood = Mood::Busy;
    double _moodEnds = 0, _nextWhim = 0; // real time
    // What no end of the game may take: all that they had outside a lesson, but for what one has made them spend.
    std::vector<Vantor::BigInt> _safe;
    Vantor::Subscription _watching;
};
