/*
 * Fails the test when a lesson holds the player before a locked screen for too long. The
 * constructor subscribes Watch to the Notices step of the frame loop, and each call adds the
 * frame's real time either to the waiting or to the free time.
 */
#include "harness/checks/forced_waits.h"

#include "game/saving/tutorial_components.h"
#include "harness/real_game.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/screen_manager.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Client;

namespace {

constexpr double Patience = 8, Moment = 0.3; // seconds; in less than a moment nobody taps

bool IsKeptWaiting() {
    Container* mission = Engine::Scenes::Services();
    const ScreenLocker* locker = mission ? mission->TryGet<ScreenLocker>() : nullptr;
    return locker && locker->IsLocked() && !locker->IsFocusOnScreen() &&
           mission->Get<GameContext>().Has<CActiveTutorialStep>();
}

} // namespace

ForcedWaits::ForcedWaits(RealGame& game)
    : _game(game), _watching(game.Frames().Loop.At(FrameStep::Notices).Subscribe([this] { Watch(); })) {}

void ForcedWaits::Watch() {
    if (!IsKeptWaiting()) {
        _free += Clock::RealDelta();
        // A shorter break does not count as a chance to tap: 5 s of waiting, 0.1 s free and 4 s
        // more make 9 s and fail.
        if (_free > Moment) _waiting = 0;
        return;
    }
    _free = 0;
    constexpr double longestFrame = 0.2; // beyond that it is the machine that keeps them waiting
    const double before = _waiting;
    _waiting += std::min<double>(Clock::RealDelta(), longestFrame);
    // True only in the frame that crosses the limit, say from 7.9 to 8.1, so one long wait is
    // reported once.
    if (before <= Patience && _waiting > Patience)
        ADD_FAILURE() << "A lesson has left nothing to tap for " << Patience << " s, with "
                      << ToText(_game.Get<ScreenManager>()) << ", after the steps "
                      << testing::PrintToString(_game.Mission().GetValue<CPassedTutorialSteps>());
}
