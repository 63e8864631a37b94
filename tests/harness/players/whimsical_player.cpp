/*
 * Plays by moods and interrupts them with whims, both drawn from one seeded generator. HasWhim is
 * asked before moves on the island and in windows and, through BeforeTap, in lessons, so a restart
 * can fall between moves anywhere. Meanwhile a subscription keeps in _safe what the purse held,
 * and Quit compares the purse with it after the restart.
 */
#include "harness/players/whimsical_player.h"

#include "bonuses/offline/idle_time_calculated_reward.h"
#include "buildings/model/production_components.h"
#include "economy/finance/finance_processor.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "orders/screen/orders_screen.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>
#include <limits>

using namespace Client;

namespace {

constexpr double LongestMood = 300, LongestCalm = 240, LongestPause = 600; // seconds

const GameResourceId Purse[] = {GameResourceId::SoftCurrency, GameResourceId::HardCurrency,
    GameResourceId::UpgradeCurrency, GameResourceId::ActivityCurrency};

std::vector<BigInt> PurseOf(RealGame& game) {
    std::vector<BigInt> purse;
    for (const GameResourceId& id : Purse) purse.push_back(game.Amount(id));
    return purse;
}

} // namespace

WhimsicalPlayer::WhimsicalPlayer(RealGame& game, std::uint64_t seed) : Player(game), _chance(seed) {
    _newcomer.BeforeTap = [this] { HasWhim(); };
    _watching = game.Frames().Loop.At(FrameStep::Notices).Subscribe([this] {
        if (!Engine::Scenes::Services()) return;
        const std::vector<BigInt> purse = PurseOf(_game);
        // In a lesson the safe amounts can only fall: with 100 safe, a gift up to 150 leaves 100,
        // and spending down to 80 makes it 80. While _safe is still empty it stays so, and Quit
        // compares nothing.
        if (IsInLesson())
            std::ranges::transform(
                _safe, purse, _safe.begin(), [](auto& safe, auto& now) { return std::min(safe, now); });
        else
            _safe = purse;
    });
}

// A draw of 0 gives 1 second, and one of 0.5 gives the square root, about 15 of 240.
double WhimsicalPlayer::AnyMoment(double longest) { return std::pow(longest, _chance.Double()); }

// Moods

void WhimsicalPlayer::ActOnIsland() {
    if (HasWhim()) return;
    if (Clock::Real() > _moodEnds) {
        _mood = Mood(_chance.Int(0, 4));
        _moodEnds = Clock::Real() + _chance.Double() * LongestMood;
    }
    switch (_mood) {
    case Mood::Busy: return Player::ActOnIsland();
    case Mood::Shopping: return GoShopping();
    case Mood::AtTheShip: return TapShip();
    case Mood::Curious: return LookAround();
    }
}

bool WhimsicalPlayer::ActInWindow() {
    if (HasWhim() || Player::ActInWindow()) return true;
    // While they wait at the ship, the open orders window counts as something to do until the mood
    // ends.
    return _mood == Mood::AtTheShip && Clock::Real() < _moodEnds && _game.Get<ScreenManager>().IsOnTop<OrdersScreen>();
}

void WhimsicalPlayer::LookAround() {
    static const std::string windows[] = {"Bank", "Managers", "X2Bonus", "Map", "Orders", "Quests"};
    if (_chance.Int(0, 3) == 0)
        GoShopping();
    else
        Open(windows[_chance.Int(0, std::ssize(windows))]);
}

// Whims

bool WhimsicalPlayer::HasWhim() {
    if (Clock::Real() < _nextWhim) return false;
    // KeepTappingNothing and Quit stand here twice, so each has 2 chances in 7 and the others 1.
    static constexpr void (WhimsicalPlayer::* whims[])() = {&WhimsicalPlayer::LetGo,
        &WhimsicalPlayer::KeepTappingNothing, &WhimsicalPlayer::KeepTappingNothing, &WhimsicalPlayer::Quit,
        &WhimsicalPlayer::Quit, &WhimsicalPlayer::Die, &WhimsicalPlayer::SleepANight};
    // A whim may itself follow lessons, whose taps ask for a whim again. Infinity keeps one from
    // starting within another until the next moment is drawn below.
    _nextWhim = std::numeric_limits<double>::infinity();
    (this->*whims[_chance.Int(0, std::ssize(whims))])();
    _nextWhim = Clock::Real() + AnyMoment(LongestCalm);
    return true;
}

void WhimsicalPlayer::LetGo() { _game.Run(AnyMoment(LongestPause)); }

void WhimsicalPlayer::KeepTappingNothing() {
    for (int second = 0; second < 6; ++second) {
        TapNothing();
        _game.Run(1);
    }
}

// For less than the shortest time away that is paid.
void WhimsicalPlayer::Quit() {
    // A copy, since frames that run after the restart may already put a lower purse into _safe.
    const std::vector<BigInt> before = _safe;
    _game.Restart(std::chrono::duration<double>(AnyMoment(50)));
    for (std::size_t i = 0; i < before.size(); ++i)
        if (const BigInt now = _game.Amount(Purse[i]); now < before[i])
            throw Error(Text::Format("The end of the game has made {0} out of {1} {2}", now, before[i], Purse[i]));
}

void WhimsicalPlayer::Die() {
    _game.Die();
    _game.Start();
}

// It pays from the end of the tutorial on, at the latest.
void WhimsicalPlayer::SleepANight() {
    // Income and tag are read before the restart, as they stood when the night began.
    const double income = _game.Mission().GetValue<CSummaryIncomePerSecIgnoreBonus>();
    const bool isPaid = _game.Get<GameTagsModel>().Has(GameTags::TutorialCompleted);
    _game.Restart(std::chrono::hours(8));
    if (!isPaid) return;
    BigInt paid; // a lesson may spend it at once
    const Subscription watching =
        _game.Get<FinanceProcessor>().RewardGranted.Subscribe([&](const IReward& reward, bool, const auto&) {
            if (const auto* night = dynamic_cast<const IdleTimeCalculatedReward*>(&reward))
                paid += night->CalculatedInfo.SoftIncome;
        });
    // Half an hour's income has to come in, in one grant or several: at 2 a second, 3600 coins.
    _newcomer.PlayUntil([&] { return paid >= BigInt(std::llround(income * 1800)); }, 120);
}
