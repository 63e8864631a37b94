// Whenever newcomers leave their first visit, they are taught the rest. Those with a machine are welcomed back before,
// and paid once.
#include "bonuses/offline/offline_income_model.h"
#include "bonuses/offline/welcome_back/welcome_back_screen.h"
#include "harness/players/arrow_follower.h"
#include "tutorial_game.h"
#include "ui/screens/screen_manager.h"

#include <cstdlib>
#include <set>

using namespace Client;
using namespace std::chrono_literals;
using namespace testing;

namespace {

// When they leave: so many seconds after the first start, or in place of a tap that a lesson asks for.
struct Moment {
    int Seconds = 0, Tap = 0;
};

class Visitor {
public:
    explicit Visitor(int framesPerSecond) : _game({.FramesPerSecond = framesPerSecond}) {}

    void LeaveAndComeBack(Moment moment, std::chrono::hours away) {
        _newcomer.BeforeTap = [this, moment, away, taps = 0]() mutable {
            if (!_game.IsInStep()) return;
            _lessons.insert(_game.Passed().empty() ? 0 : _game.Passed().back());
            if (++taps == moment.Tap) ComeBackAfter(away);
        };
        _game.Start();
        const double begin = Clock::Real();
        const auto isTime = [&] { return moment.Seconds && Clock::Real() - begin >= moment.Seconds; };
        _newcomer.PlayUntil([&] { return _hasLeft || isTime(); }, 900);
        if (!_hasLeft) ComeBackAfter(away);
    }

    void ExpectWelcome() {
        auto& screens = _game.Get<ScreenManager>();
        const auto isWelcome = [&] { return screens.IsOnTop<WelcomeBackScreen>(); };
        if (_hadMachine) {
            _newcomer.PlayUntil(isWelcome, 60);
            EXPECT_LE(std::ssize(_lessons), _wasInStep) << "Only a lesson in which they have left comes before it";
            const auto& due = _game.Get<OfflineIncomeModel>().Unpaid().Rewards.at(IdleTimeRewardType::Default);
            const BigInt coins = _game.Coins() + due.CalculatedInfo.SoftIncome;
            EXPECT_GT(coins, _game.Coins());
            _newcomer.PlayUntil([&] { return !isWelcome(); }, 20);
            EXPECT_GE(_game.Coins(), coins);
        }
        _again = screens.BeforeScreenShown.Subscribe([isPaid = _hadMachine](const UIScreen& screen) mutable {
            if (dynamic_cast<const WelcomeBackScreen*>(&screen)) EXPECT_FALSE(std::exchange(isPaid, true));
        });
    }

    void ExpectEveryButton() {
        _newcomer.PlayUntil([&] { return _game.IsCompleted(); }, 200 + _game.OrderPause());
        _game.Give(GameResourceId::ActivityCurrency, 800);
        _newcomer.PlayUntil([&] { return _game.HiddenParts().empty(); }, 300);
    }

private:
    void ComeBackAfter(std::chrono::hours away) {
        _hasLeft = true;
        _hadMachine = _game.HasPassed(30);
        _wasInStep = _game.IsInStep();
        _game.Restart(away);
        _lessons.clear();
    }

    TutorialGame _game;
    ArrowFollower _newcomer{_game};
    std::set<int> _lessons; // that they have seen since the start, each by the step before it
    bool _hasLeft = false, _hadMachine = false, _wasInStep = false;
    Subscription _again;
};

} // namespace

// RETURNS=all tries each quarter of a minute of the first ten, and each tap of the lessons.
TEST(FirstReturn, IsAWelcomeWheneverTheyLeave) {
    std::vector<Moment> moments = {{.Tap = 5}, {.Seconds = 60}, {.Seconds = 205}, {.Tap = 11}, {.Tap = 14}};
    if (std::getenv("RETURNS")) {
        moments.clear();
        for (int seconds = 15; seconds <= 600; seconds += 15) moments.push_back({.Seconds = seconds});
        for (int tap = 1; tap <= 23; ++tap) moments.push_back({.Tap = tap});
    }
    for (std::size_t i = 0; i < moments.size(); ++i) {
        constexpr int framesPerSecond[] = {10, 17, 23, 60};
        for (const auto away : {4h, 14h}) {
            SCOPED_TRACE(Text::Format("Left after {0} s or in place of tap {1}, for {2} hours", moments[i].Seconds,
                moments[i].Tap, away.count()));
            Visitor visitor(framesPerSecond[i % std::size(framesPerSecond)]);
            visitor.LeaveAndComeBack(moments[i], away);
            visitor.ExpectWelcome();
            visitor.ExpectEveryButton();
        }
    }
}

// They have left in a window, and its lesson would have come as they closed it.
TEST(FirstReturn, IsAWelcomeOnASlowComputerTooWhenALessonIsDue) {
    TutorialGame game({.FramesPerSecond = 5});
    game.Start();
    ArrowFollower(game).PlayUntil([&] { return game.HasPassed(70) && !game.IsInStep(); }, 200 + game.OrderPause());
    game.Give(GameResourceId::ActivityCurrency, 150);
    game.Restart(4h);
    game.RunUntil([&] { return game.IsShown("WelcomeBackView") || game.IsShown("TutorialTooltipView"); }, 5);
    EXPECT_TRUE(game.IsShown("WelcomeBackView"));
}
