#include "game/missions/play_session.h"

#include "base/time/clock.h"
#include "data/definitions/db_context.h"
#include "engine/app.h"
#include "game/world/settings/global_consts_definition.h"

#include <utility>

namespace Client {

void PlaySession::Start() {
    _paused = Engine::App::Paused.Subscribe([this](bool isPaused) { _isPaused = isPaused; });
    _lastFrame = Clock::Utc();
    Started.Raise(true);
}

void PlaySession::Tick() {
    if (!_lastFrame || _isPaused) return; // a program that is closed in the background runs one more frame
    const DateTime now = Clock::Utc();
    const double gap = now.SecondsSince(std::exchange(*_lastFrame, now));
    if (gap >= _configs.Unique<GlobalConstsDefinition>()->OfflineMinTimeSec) Started.Raise(false);
}

} // namespace Client
