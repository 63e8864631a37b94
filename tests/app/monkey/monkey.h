#pragma once

#include "harness/real_game.h"

#include <deque>
#include <map>

// A player without a plan, on a phone that cannot be trusted. The seed decides every move, and the monkey's temper as
// well: how hasty it is, how slow its phone, and which moves it favours or shuns. Whatever is wrong with the game
// is thrown.
class Monkey {
public:
    Monkey(RealGame& game, std::uint64_t seed);

    // The game runs or is starting, before and after. Moves that chance has passed over come at the end, once each.
    void Play(double seconds);

    void FollowArrowsFor(double seconds);

    // Follows the arrows and closes the windows, until nothing may be left in the player's way.
    void CalmDown();

    // Coins, pearls, cogs, cards and wind out of nowhere, and up to so many purchases for them: hours of play at once.
    void StrikeItRich(int purchases);

    std::string LastMoves() const; // with the game's warnings among them
    int Restarts() const { return _restarts; }
    const std::map<std::string, int>& ScreensSeen() const { return _screensSeen; }

private:
    struct Move {
        int Weight;
        void (Monkey::*Make)();
        bool WasMade = false;
    };
    static const Move UsualMoves[];
    Move& DrawAMove();
    void Make(Move& move);
    void ThrowForFaults();

    // With its fingers
    void Tap();
    void TapTwice();
    void TapAnywhere();
    void Hold();
    void PressTwoThings();
    void Drag();
    void Pinch();
    void Escape();
    void EscapeWhilePressing();
    void Pounce();

    // As a player would
    void Wait();
    void FollowArrows();
    void LookAtABuilding();
    void GetLucky();

    // With the phone
    void Stutter();
    void Resize();
    void MoveTheClock();
    void Minimise();
    void Quit();
    void Die();

    Engine::Vec2 Aim(const std::string& move); // at something that can be pressed
    Engine::Vec2 AnyPoint();
    double AnyAbsence(); // seconds
    void FollowArrowsUntil(const std::function<bool()>& isDone, double seconds);
    void TouchTheArrowAway();
    void LaunchAgain();
    bool IsOnMainScreen();
    bool OneIn(int times) { return _chance.Int(0, times) == 0; }
    void RunUpTo(int frames) { _game.Frames().Run(_chance.Int(0, frames + 1)); }
    void Note(const std::string& line);

    RealGame& _game;
    Vantor::Random _chance;
    std::vector<Move> _moves; // weighted by its temper
    int _longestPause;        // frames between two moves
    int _restarts = 0;
    std::deque<std::string> _diary;
    std::map<std::string, int> _timesAimedAt, _screensSeen;
    std::string _warning; // a fault too: nothing that a player does should surprise the game
    Vantor::Subscription _listening, _slowFrames;
};
