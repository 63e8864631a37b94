#include "app/monkey/monkey.h"

#include "app/monkey/soundness.h"
#include "buildings/model/manager_components.h"
#include "economy/finance/finance_model.h"
#include "engine/canvas/input/button.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "harness/players/arrow_follower.h"
#include "harness/players/buyer.h"
#include "scene/camera/camera_move.h"
#include "scene/input/building_click_handler.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

#include <array>
#include <cmath>

using namespace Client;
using namespace Engine;
using namespace Soundness;

namespace {

constexpr std::size_t DiaryLines = 40;
constexpr double SecondsToCalmDown = 240; // the first steps of the tutorial follow each other without a break

bool CanBePressed(const Behaviour& it) {
    return it.Object().IsActive() &&
           (dynamic_cast<const IPointerClick*>(&it) || dynamic_cast<const IPointerDown*>(&it) ||
               dynamic_cast<const ISceneInputObject*>(&it));
}

} // namespace

const Monkey::Move Monkey::UsualMoves[] = {{60, &Monkey::TapTwice}, {50, &Monkey::TapAnywhere}, {50, &Monkey::Hold},
    {50, &Monkey::PressTwoThings}, {40, &Monkey::Drag}, {10, &Monkey::Pinch}, {60, &Monkey::Escape},
    {25, &Monkey::EscapeWhilePressing}, {40, &Monkey::Pounce}, {20, &Monkey::Wait}, {25, &Monkey::FollowArrows},
    {15, &Monkey::LookAtABuilding}, {10, &Monkey::GetLucky}, {10, &Monkey::Stutter}, {3, &Monkey::Resize},
    {10, &Monkey::MoveTheClock}, {15, &Monkey::Minimise}, {5, &Monkey::Quit}, {5, &Monkey::Die}};

Monkey::Monkey(RealGame& game, std::uint64_t seed)
    : _game(game), _chance(seed), _moves{{500, &Monkey::Tap}, {20, &Monkey::CalmDown}} {
    for (const Move& move : UsualMoves) _moves.push_back({move.Weight * _chance.Int(0, 4), move.Make});
    _moves[_chance.Int(1, std::ssize(_moves))].Weight += 100; // its obsession
    _longestPause = OneIn(3) ? 4 : 45;
    if (OneIn(4)) {
        _slowFrames = game.Frames().Loop.At(FrameStep::Tick).Subscribe([this] {
            if (OneIn(8)) _game.Frames().Time.Sleep(_chance.Float(0, 0.6f));
        });
    }
    _listening = Log::Written().Subscribe([this](const LogLine& line) {
        if (line.Level != LogLevel::Info) Note("LOG " + line.Text);
        if (line.Level == LogLevel::Warning) _warning = line.Text;
    });
}

void Monkey::Play(double seconds) {
    for (const double end = Clock::Real() + seconds; Clock::Real() < end;) Make(DrawAMove());
    for (Move& move : _moves)
        if (!move.WasMade) Make(move);
}

Monkey::Move& Monkey::DrawAMove() {
    int total = 0;
    for (const Move& move : _moves) total += move.Weight;
    int lot = _chance.Int(0, total);
    return *std::ranges::find_if(_moves, [&](const Move& move) { return (lot -= move.Weight) < 0; });
}

void Monkey::Make(Move& move) {
    (this->*move.Make)();
    move.WasMade = true;
    if (!OneIn(3)) RunUpTo(_longestPause);
    ThrowForFaults();
    if (!IsOnIsland(_game)) return;
    const UIScreen& top = *_game.Get<ScreenManager>().TopScreen();
    ++_screensSeen[TypeName(typeid(top))];
}

void Monkey::ThrowForFaults() {
    if (const std::string fault = Fault(_game); !fault.empty()) throw Error(fault);
    if (!_warning.empty()) throw Error(_warning);
}

// With its fingers

// It looks at a few things, and takes the one that it knows least.
Vec2 Monkey::Aim(const std::string& move) {
    std::vector<Ref<Behaviour>> things = Scenes::FindAll<Behaviour>();
    std::erase_if(things, [](const Ref<Behaviour>& it) { return !CanBePressed(*it); });
    const SceneObject* chosen = nullptr;
    for (int looks = _chance.Int(1, 5); looks > 0 && !things.empty(); things.pop_back()) {
        std::swap(things[_chance.Int(0, std::ssize(things))], things.back());
        const SceneObject& thing = things.back()->Object();
        if (!Hand::CanTouch(thing)) continue;
        if (!chosen || _timesAimedAt[thing.FullPath()] < _timesAimedAt[chosen->FullPath()]) chosen = &thing;
        --looks;
    }
    Note(move + " " + (chosen ? chosen->FullPath() : "anywhere"));
    if (!chosen) return AnyPoint();
    ++_timesAimedAt[chosen->FullPath()];
    return TouchTarget(*chosen).Point();
}

Vec2 Monkey::AnyPoint() { return Vec2{_chance.Float(0, 1), _chance.Float(0, 1)} * Vec2(App::ScreenSize); }

void Monkey::Tap() { _game.Tap(Aim("taps")); }

void Monkey::TapTwice() {
    const Vec2 point = Aim("taps twice");
    _game.Hold(point, 0);
    RunUpTo(8);
    _game.Hold(point, 0);
}

void Monkey::TapAnywhere() {
    Note("taps anywhere");
    _game.Tap(AnyPoint());
}

void Monkey::Hold() {
    const Vec2 point = Aim("holds");
    _game.Hold(point, _chance.Float(0.3f, 2.5f));
}

void Monkey::PressTwoThings() {
    const Vec2 first = Aim("presses"), second = Aim("presses as well");
    _game.Touch.Press(1, first);
    RunUpTo(1);
    _game.Touch.Press(2, second);
    _game.Frames().Run(_chance.Int(1, 20));
    _game.Touch.Lift(1);
    if (OneIn(2)) RunUpTo(30);
    _game.Touch.Lift(2);
    _game.Frames().Run();
}

void Monkey::Drag() {
    const Vec2 from = Aim("drags"), to = AnyPoint();
    _game.Drag(from, to, _chance.Int(1, 16));
    _game.Lift();
}

void Monkey::Pinch() {
    Note("pinches");
    const Vec2 middle = AnyPoint();
    _game.Pinch(middle, _chance.Float(0.3f, 2.5f));
}

void Monkey::Escape() {
    Note("escapes");
    _game.Back();
}

void Monkey::EscapeWhilePressing() {
    _game.Press(Aim("escapes while it presses"));
    RunUpTo(30);
    _game.Touch.ReleaseBack();
    if (OneIn(2)) RunUpTo(50);
    _game.Lift();
}

// Most faults lie in the few frames in which a window or a lock comes or goes.
void Monkey::Pounce() {
    const auto state = [this] {
        if (!IsOnIsland(_game)) return std::string();
        return ToText(_game.Get<ScreenManager>()) + (_game.Get<ScreenLocker>().IsLocked() ? " locked" : "");
    };
    Tap();
    for (int changes = _chance.Int(0, 3); changes > 0; --changes) {
        const std::string before = state();
        for (int frame = 0; frame < 90 && state() == before; ++frame) _game.Frames().Run();
    }
    if (OneIn(2)) RunUpTo(8);
    const std::array surprises = {&Monkey::Escape, &Monkey::Escape, &Monkey::Escape, &Monkey::TapTwice,
        &Monkey::Minimise, &Monkey::Minimise, &Monkey::MoveTheClock, &Monkey::Stutter};
    (this->*surprises[_chance.Int(0, std::ssize(surprises))])();
}

// As a player would

void Monkey::Wait() {
    Note("waits");
    _game.Run(_chance.Float(0, OneIn(5) ? 30 : 5)); // a hint comes after twenty seconds
}

void Monkey::FollowArrows() { FollowArrowsFor(_chance.Float(1, 6)); }

void Monkey::FollowArrowsFor(double seconds) {
    Note("follows the arrows");
    FollowArrowsUntil([] { return false; }, seconds);
}

// Gives up after so many seconds.
void Monkey::FollowArrowsUntil(const std::function<bool()>& isDone, double seconds) {
    const double end = Clock::Real() + seconds;
    const auto isOver = [&] { return isDone() || Clock::Real() >= end; };
    while (!isOver()) {
        _game.RunUntil([&] { return isOver() || IsOnIsland(_game); }, 2 * seconds);
        ArrowFollower(_game).PlayUntil([&] { return isOver() || !IsOnIsland(_game); }, 2 * seconds);
    }
}

// It tries nothing else, for that might shake loose what has stuck.
void Monkey::CalmDown() {
    const auto isCalm = [this] { return Unrest(_game).empty(); };
    if (!isCalm()) Note("calms down, since " + Unrest(_game));
    FollowArrowsUntil(isCalm, SecondsToCalmDown);
    if (!isCalm()) throw Error("The game does not calm down: " + Unrest(_game));
    TouchTheArrowAway();
    ThrowForFaults();
}

void Monkey::TouchTheArrowAway() {
    if (!IsArrowShown(_game)) return;
    Note("touches the screen, to be rid of the arrow");
    _game.Press(Vec2(App::ScreenSize.x / 2, App::ScreenSize.y - 1));
    _game.Frames().Run(2);
    if (IsArrowShown(_game) && !IsArrowAtMainButton(_game) && Unrest(_game).empty()) throw Error("An arrow stays");
    _game.Lift();
}

void Monkey::LookAtABuilding() {
    if (!IsOnMainScreen()) return;
    const std::vector<Ref<BuildingClickHandler>> buildings = Scenes::FindAll<BuildingClickHandler>();
    const SceneObject& building = buildings[_chance.Int(0, std::ssize(buildings))]->Object();
    Note("looks at " + building.FullPath());
    _game.Get<CameraMove>().SetTarget(building.Tm().Position());
}

void Monkey::GetLucky() {
    if (IsOnMainScreen() && _game.Get<GameTagsModel>().Has(GameTags::TutorialCompleted))
        StrikeItRich(OneIn(2) ? 0 : 40);
}

void Monkey::StrikeItRich(int purchases) {
    Note("strikes it rich");
    BigInt coins = purchases > 100 ? 100'000'000 : 1000;
    for (int zeros = _chance.Int(0, 12); zeros > 0; --zeros) coins *= 10;
    auto& finance = _game.Get<FinanceModel>();
    finance.Change(GameResourceId::SoftCurrency, coins);
    finance.Change(GameResourceId::HardCurrency, _chance.Int(0, 300));
    finance.Change(GameResourceId::UpgradeCurrency, _chance.Int(0, 20'000));
    if (OneIn(4)) finance.Change(GameResourceId::ActivityCurrency, _chance.Int(0, 1500));
    for (Entity& manager : _game.Get<GameContext>().AllOf<CManagerLevel>())
        if (OneIn(2)) manager.Set<CCardCount>(manager.GetValue<CCardCount>(0) + _chance.Int(0, 40));

    for (const Buyer buyer; purchases > 0 && IsOnMainScreen(); --purchases) {
        const std::vector<Buyer::Purchase> onSale = buyer.OnSale();
        if (onSale.empty()) break;
        const Buyer::Purchase& purchase = onSale[OneIn(2) ? 0 : _chance.Int(0, std::ssize(onSale))];
        if (buyer.CanAfford(purchase)) purchase.Make();
        _game.Frames().Run();
    }
}

bool Monkey::IsOnMainScreen() {
    return IsOnIsland(_game) && _game.Get<ScreenManager>().IsOnTop<IMainScreen>() && !IsInTutorialStep(_game) &&
           !_game.Get<ScreenLocker>().IsLocked();
}

// With the phone

void Monkey::Stutter() {
    Note("stutters");
    _game.Frames().Run(_chance.Int(1, 10), 0.4);
}

void Monkey::Resize() {
    Note("resizes the window");
    App::ScreenSize.y = _chance.Int(960, 1171);
    _game.Frames().Run();
}

// From a moment to three days.
double Monkey::AnyAbsence() { return std::pow(3 * 24 * 3600.0, _chance.Double()); }

void Monkey::MoveTheClock() {
    const double seconds = OneIn(2) ? AnyAbsence() : -AnyAbsence();
    Note(Text::Format("moves the clock by {0} s", std::lround(seconds)));
    DateTime& start = _game.Frames().Time.Start;
    start = start.PlusSeconds(seconds);
    _game.Frames().Run();
}

void Monkey::Minimise() {
    const bool isPressing = OneIn(2);
    if (isPressing) _game.Press(Aim("presses"));
    const double seconds = AnyAbsence();
    Note(Text::Format("minimises for {0} s", std::lround(seconds)));
    _game.Minimise();
    if (isPressing) _game.Touch.Lift(0);
    _game.Pass(std::chrono::duration<double>(seconds));
    _game.ComeBack();
}

void Monkey::Quit() {
    Note("quits");
    const bool isSaving = IsOnIsland(_game) && IsSaving(_game);
    const auto pearls = [this] { return _game.Get<FinanceModel>().Get(GameResourceId::HardCurrency); };
    const BigInt before = isSaving ? pearls() : 0;
    _game.Quit();
    LaunchAgain();
    if (!isSaving || OneIn(2)) return;
    _game.RunUntil([this] { return _game.HasStarted(); });
    if (pearls() < before) throw Error("Quitting has cost pearls");
}

void Monkey::Die() {
    Note("dies");
    _game.Die();
    LaunchAgain();
}

// The next moves meet a game that is still loading.
void Monkey::LaunchAgain() {
    if (const std::vector<std::string> flows = _game.Frames().Loop.EndFlows(); !flows.empty())
        throw Error("This flow is left behind: " + flows.front());
    _game.Pass(std::chrono::duration<double>(AnyAbsence()));
    _game.Launch();
    ++_restarts;
}

// The diary

void Monkey::Note(const std::string& line) {
    const ScreenManager* screens = Scenes::Services() ? Scenes::Services()->TryGet<ScreenManager>() : nullptr;
    _diary.push_back(Text::Format("frame {0}: {1} {2}", Clock::Frame(), line, screens ? ToText(*screens) : ""));
    if (_diary.size() > DiaryLines) _diary.pop_front();
}

std::string Monkey::LastMoves() const {
    std::string lines;
    for (const std::string& line : _diary) lines += "  " + line + "\n";
    return lines;
}
