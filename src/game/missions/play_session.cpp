/*
 * Measures the time between frames by the game's clock and raises Started when a mission starts or
 * the gap counts as time away.
 */
#include "game/missions/play_session.h"

#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "engine/app.h"
#include "game/world/settings/global_consts_definition.h"

#include <utility>

namespace Client {

void PlaySession::Start() {
    _paused = Engine::App::Paused.Subscribe([this](bool isPaused) { _isPaused = isPaused; });
    _lastFrame = _thisFrame;
    Started.Raise(true);
}

void PlaySession::Tick() {
    _thisFrame = _clock.GetDateTimeUTC();
    if (!_lastFrame || _isPaused) return; // a program that is closed in the background runs one more frame
    // While paused _lastFrame stands still, so the first frame afterwards measures the whole
    // absence. The exchange then moves it on, and one absence is reported once.
    if (TimeAwaySince(std::exchange(*_lastFrame, _thisFrame)) > 0) Started.Raise(false);
}

float PlaySession::TimeAwaySince(DateTime lastFrame) const {
    const auto gap = static_cast<float>(_thisFrame.SecondsSince(lastFrame));
    return gap >= _configs.Unique<GlobalConstsDefinition>()->OfflineMinTimeSec ? gap : 0;
}

} // namespace Client
