/*
 * Keeps a few counters of seconds in Tick and raises Passing while they add up to a quiet moment.
 * IsQuiet only reads these counters, so its answer is as fresh as the last tick.
 */
#include "tutorial/steps/quiet_moments.h"

#include "base/time/clock.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/game_context.h"
#include "engine/input/touch.h"
#include "game/saving/tutorial_components.h"
#include "quests/helper/quest_helper_controller.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>

namespace Client {

bool QuietMoments::IsQuiet() const {
    // With a pause of 3 and 30 seconds since the last one, 3 * (1 - 30 / 60) = 1.5 seconds will
    // do. From 60 on, any untouched time above 0 is enough.
    constexpr float rest = 30, patience = 60;
    return !IsInStep() && _sinceLastStep >= rest &&
           _untouched > Pause() * std::max(0.f, 1 - _sinceLastPause / patience);
}

void QuietMoments::Tick() {
    const bool isOnIsland = _screens.IsOnTop<IMainScreen>() && _screens.TopScreen()->State() == ScreenState::Visible &&
                            !_notices.HasNotices();
    _untouched = isOnIsland && Engine::Touch::Fingers().empty() ? _untouched + Clock::Delta() : 0;
    if (isOnIsland) _sinceLastPause = _untouched > Pause() ? 0 : _sinceLastPause + Clock::Delta();
    _sinceLastStep = IsInStep() ? 0 : _sinceLastStep + Clock::Delta();
    // Back at 0 outside quiet moments, so the next one raises its event in its first tick.
    _untilNextEvent = IsQuiet() ? _untilNextEvent - Clock::Delta() : 0;
    if (!IsQuiet() || _untilNextEvent > 0) return;
    _untilNextEvent = 1;
    Passing.Raise();
}

float QuietMoments::Pause() const { return _questHelper.IsShowingTheWay() ? 10 : 3; }

bool QuietMoments::IsInStep() const { return _game.Has<CActiveTutorialStep>(); }

} // namespace Client
