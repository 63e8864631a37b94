#include "game/missions/play_session.h"

#include "base/time/clock.h"
#include "data/definitions/db_context.h"
#include "engine/app.h"
#include "game/world/settings/global_consts_definition.h"

#include <utility>

namespace Client {

void PlaySession::Start() {
    if (!_paused) _paused = Engine::App::Paused.Subscribe([this](bool isPaused) { OnPaused(isPaused); });
    Started.Raise(true);
}

void PlaySession::OnPaused(bool isPaused) {
    if (isPaused) {
        _leftAt = Clock::Utc();
    } else if (const std::optional<DateTime> leftAt = std::exchange(_leftAt, {})) {
        const double seconds = Clock::Utc().SecondsSince(*leftAt);
        if (seconds >= _configs.Unique<GlobalConstsDefinition>()->OfflineMinTimeSec) Started.Raise(false);
    }
}

} // namespace Client
