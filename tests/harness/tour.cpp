/*
 * Drives the real game from stop to stop by taps and judges the screens on which Look is called.
 * Look, Tap and TapOnIsland first call WaitForWindows, so that neither a picture nor a finger
 * meets a window on the move. Look then lets the counters settle, takes the picture, and turns log
 * lines and faults into failures that do not stop the test.
 */
#include "harness/tour.h"

#include "framework/text/scientific_notation.h"
#include "harness/checks/sign_faults.h"
#include "harness/checks/view_faults.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"
#include "ui/screens/screen_manager.h"

using namespace Client;

Tour::Tour() : Game({.Screen = {1080, GetParam().Height}, .Language = GetParam().Language}) {}

void Tour::Look(const std::string& picture, const std::string& view) {
    WaitForWindows();
    Game.Run(0.7);
    // At most 16 waits of 0.2 s, 3.2 s in all. After that the picture is taken even if money still
    // moves.
    for (int wait = 0; wait < 16 && IsMoneyOnItsWay(); ++wait) Game.Run(0.2); // no longer, since more may follow
    Game.Picture("tour-" + picture + "-" + GetParam().Name());
    for (const std::string& line : Game.TakeErrors()) ADD_FAILURE() << picture << ": the log says " << line;
    // Taking the lines empties the list, so a warning counts for one stop. Those about anything
    // but a missing text are dropped here.
    for (const std::string& line : std::exchange(Warnings.Lines, {}))
        if (line.starts_with("There is no text for")) ADD_FAILURE() << picture << ": the log says " << line;
    for (const std::string& fault : ViewFaults(ByName::One(view))) ADD_FAILURE() << picture << ": " << fault;
    for (const std::string& fault : SignFaults()) ADD_FAILURE() << picture << ": " << fault;
}

void Tour::Give(const GameResourceId& id, std::int64_t amount) {
    Game.Give(id, amount);
    Game.Run(0.1);
}

void Tour::Tap(const std::string& name) {
    WaitForWindows();
    Game.Tap(name);
}

void Tour::TapOnIsland(const std::string& name) {
    WaitForWindows();
    Game.LookAt(name);
    Game.Run(0.5);                                      // a sign that was hidden has grown
    Game.RunUntil([&] { return Game.CanTouch(name); }); // the gull may be in the way
    Game.Tap(name);
}

void Tour::LookFromAfar() {
    Game.Get<CameraMove>().SetTarget(Game.Find<CameraBounds>("CameraBounds")->CameraStartPos());
    Game.Run(0.1);
}

void Tour::WaitForWindows() {
    Game.RunUntil([this] { return !Game.Get<ScreenManager>().IsAnyAnimInProgress(); });
    Game.Run(0.2); // the lock opens a moment later
}

// Coins count up, and wind flies to its sail.
bool Tour::IsMoneyOnItsWay() {
    const std::pair<const char*, GameResourceId> counters[]{{"_softCurrency/Amount", GameResourceId::SoftCurrency},
        {"_upgradeCurrency/Amount", GameResourceId::UpgradeCurrency},
        {"_hardCurrency/Amount", GameResourceId::HardCurrency}};
    // A hidden counter holds nothing up. One that is shown does, until its text equals the short
    // string of the real amount.
    return Game.IsShown("Effects stage/Wind") || std::ranges::any_of(counters, [this](const auto& counter) {
        const auto& [name, id] = counter;
        return Game.IsShown(name) && Game.Text(name) != ScientificNotation::ToShortString(Game.Amount(id));
    });
}

// Each phone's name ends the names of its tests: a language "xx" gives "xx_1920" and "xx_2340".
// GoogleTest takes only letters, digits and underscores there.
INSTANTIATE_TEST_SUITE_P(Phones, Tour, testing::ValuesIn(TourPhone::All()), testing::PrintToStringParamName());
