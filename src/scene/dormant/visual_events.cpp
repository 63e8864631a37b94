/*
 * Checks season definitions against the clock's UTC time, to show or hide decorations and to find
 * a scene's seasonal name.
 */
#include "scene/dormant/visual_events.h"

#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "engine/app.h"
#include "game/events/visual_event_definition.h"

namespace Client {

void VisualEventsSystem::Initialize() {
    // A season may begin or end during a pause, so the end of one decorates anew.
    _paused = Engine::App::Paused.Subscribe([this](bool isPaused) {
        if (!isPaused) Decorate();
    });
    Decorate();
}

void VisualEventsSystem::Decorate() {
    const DateTime now = _clock.GetDateTimeUTC();
    for (const Entity& visual : _decorations) {
        const auto* season = _configs.TryGet<VisualEventDefinition>(visual.GetValue<VLogicRefId>());
        // A decoration whose id finds no definition is hidden.
        visual.GetValue<VVisualEvents>()->SetVisible(season && season->IsInRange(now));
    }
}

std::string GetSceneName(const IDbContext& configs, const IGameClock& clock, const std::string& oldName) {
    for (const VisualEventDefinition* season : configs.All<VisualEventDefinition>()) {
        // The first match wins, and one without a name of its own keeps the old scene.
        if (season->StandardSceneName == oldName && season->IsInRange(clock.GetDateTimeUTC()))
            return season->VisualEventSceneName.empty() ? oldName : season->VisualEventSceneName;
    }
    return oldName;
}

} // namespace Client
