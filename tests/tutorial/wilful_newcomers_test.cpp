// Whatever newcomers do in place of a lesson, they have every button as soon as others.
#include "harness/players/wilful_newcomer.h"
#include "tutorial_game.h"

#include <cstdio>
#include <cstdlib>
#include <iostream>

using namespace Client;
using namespace testing;

namespace {

using Deed = WilfulNewcomer::Deed;

// When they do as they like: so many seconds after a step, or in place of a tap that a lesson asks for.
struct Moment {
    int Step = 0, Seconds = 0, Tap = 0;

    friend std::string ToText(const Moment& it) {
        return it.Tap ? Text::Format("in place of tap {0}", it.Tap)
                      : Text::Format("{0} s after step {1}", it.Seconds, it.Step);
    }
};

struct Newcomer {
    Moment When;
    Deed What;
    int Seconds;

    friend std::string ToText(const Newcomer& it) {
        return Text::Format("{0} for {1} s, {2}", Enums::Name(it.What), it.Seconds, it.When);
    }
};

constexpr double LongestTutorial = 160, LongestForTheRest = 240; // seconds, the first besides the wait for orders

class WilfulNewcomers : public Test {
protected:
    // Returns how many taps the lessons have asked for.
    static int Play(const Newcomer& it) {
        SCOPED_TRACE(ToText(it));
        TutorialGame game({.FramesPerSecond = 20});
        WilfulNewcomer player(game);
        try {
            game.Start();
            Play(it, game, player);
        } catch (...) {
            ADD_FAILURE() << ToText(std::current_exception()) << ", after the steps " << PrintToString(game.Passed());
        }
        return player.TapsForLessons();
    }

private:
    static void Play(const Newcomer& it, TutorialGame& game, WilfulNewcomer& player) {
        const double begin = Clock::Real(), longest = LongestTutorial + game.OrderPause() + it.Seconds;
        const auto followArrowsUntil = [&](const std::function<bool()>& isDone) {
            player.FollowArrowsUntil(isDone, begin + longest - Clock::Real());
        };
        const auto act = [&] { player.Do(it.What, it.Seconds); };
        player.InsteadOfTap(it.When.Tap, act);
        if (it.When.Step) {
            followArrowsUntil([&] { return game.HasPassed(it.When.Step); });
            const double moment = Clock::Real() + it.When.Seconds;
            followArrowsUntil([&] { return Clock::Real() >= moment; });
            act();
        }
        followArrowsUntil([&] { return game.IsCompleted(); });
        EXPECT_THAT(game.HiddenParts(), IsSubsetOf({"Shop", "MainUI", "Offers"}));
        if (std::getenv("NEWCOMERS")) std::cout << std::lround(Clock::Real() - begin) << " s, ";

        player.CloseWindows();
        game.Give(GameResourceId::ActivityCurrency, 800);
        game.TapSoon("MainView/../Orders/Button"); // the next lesson begins as a window closes
        player.FollowArrowsUntil([&] { return game.HiddenParts().empty(); }, LongestForTheRest);
    }
};

std::vector<Newcomer> AllNewcomers(int taps) {
    std::vector<Moment> moments;
    for (const int step : {10, 20, 30, 40, 60, 65, 70})
        for (const int seconds : {0, 13, 32}) moments.push_back({.Step = step, .Seconds = seconds});
    for (int tap = 1; tap <= taps; ++tap) moments.push_back({.Tap = tap});

    std::vector<Newcomer> all;
    for (const Moment& moment : moments)
        for (const Deed deed : Enums::Values<Deed>())
            for (const int seconds : {30, 90}) all.push_back({moment, deed, seconds});
    return all;
}

} // namespace

// NEWCOMERS=1-400 plays those of all that there are, instead, and says how long each of them has taken.
TEST_F(WilfulNewcomers, HaveEveryButtonAsSoonAsOthers) {
    std::vector<Newcomer> newcomers = {
        {{.Step = 65, .Seconds = 32}, Deed::ServeOrder, 90},
        {{.Step = 65, .Seconds = 13}, Deed::AcceptOrder, 90},
        {{.Tap = 11}, Deed::SleepANight, 30},
    };
    int first = 1, last = static_cast<int>(newcomers.size());
    if (const char* wish = std::getenv("NEWCOMERS")) {
        if (std::sscanf(wish, "%d-%d", &first, &last) != 2)
            throw FormatError("NEWCOMERS wants the first one and the last: 1-400");
        newcomers = AllNewcomers(Play({{}, Deed::Rest, 0}));
        std::cout << newcomers.size() << " newcomers" << std::endl;
    }
    for (int i = first; i <= std::min<int>(last, std::ssize(newcomers)); ++i) {
        SCOPED_TRACE(i);
        Play(newcomers[i - 1]);
        if (std::getenv("NEWCOMERS")) std::cout << i << ": " << ToText(newcomers[i - 1]) << std::endl;
    }
}
