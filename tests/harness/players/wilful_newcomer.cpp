/*
 * Does one deed of the newcomer's own amid the lessons. Do keeps it in _deed and makes a move
 * about every 0.4 s: ActOnIsland finds the way to the deed's window, and ActInWindow acts there.
 * Once _isDone is set, the remaining time runs without moves.
 */
#include "harness/players/wilful_newcomer.h"

#include "orders/screen/orders_screen.h"
#include "quests/screens/quests_journal_screen.h"
#include "ui/screens/screen_manager.h"

using namespace Client;

void WilfulNewcomer::InsteadOfTap(int number, std::function<void()> act) {
    _newcomer.BeforeTap = [this, number, act = std::move(act)] {
        // The count goes on past the number, so act runs once, at that very lesson tap. Setting
        // another act does not start the count anew.
        if (IsInLesson() && ++_taps == number) act();
    };
}

void WilfulNewcomer::Do(Deed deed, double seconds) {
    constexpr double betweenTaps = 0.4;
    _deed = deed;
    _isDone = false;
    if (deed == Deed::SleepANight) {
        _game.Restart(std::chrono::hours(8));
    }
    for (const double end = Clock::Real() + seconds; Clock::Real() < end; _game.Run(betweenTaps)) {
        if (_isDone || deed == Deed::Rest || deed == Deed::SleepANight) continue;
        if (IsInLesson() && _game.Get<ScreenLocker>().IsLocked())
            TapNothing();
        else
            Act();
    }
}

void WilfulNewcomer::ActOnIsland() {
    static const std::string windows[] = {"Managers", "Quests", "Orders", "Bank", "X2Bonus", "Map"};
    switch (_deed) {
    case Deed::ServeOrder:
    case Deed::AcceptOrder: return TapShip();
    case Deed::Shop: return GoShopping();
    case Deed::CollectQuests: return void(Tap("_finishButton") || Open("Quests"));
    // Each look takes the next window, and after the sixth the first again. The machine is tapped
    // when the window does not open.
    case Deed::LookAround: return void(Open(windows[_looks++ % std::size(windows)]) || TapOnIsland("Shredder_01"));
    default: return;
    }
}

bool WilfulNewcomer::ActInWindow() {
    const auto& screens = _game.Get<ScreenManager>();
    if (_deed == Deed::Shop) return Player::ActInWindow();
    if (_deed == Deed::CollectQuests && screens.IsOnTop<QuestsJournalScreen>()) return Tap("Cards/../_button");
    if ((_deed != Deed::ServeOrder && _deed != Deed::AcceptOrder) || !screens.IsOnTop<OrdersScreen>()) return false;
    // Asked before ServeOrder, which may take the reward and its button with it. For AcceptOrder
    // the first step is enough, for ServeOrder only the reward is.
    const bool isDelivered = RealGame::IsShown("_manualChapter/../_takeReward");
    if (!ServeOrder()) return false;
    _isDone = _deed == Deed::AcceptOrder || isDelivered;
    return true;
}
