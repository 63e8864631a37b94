/*
 * Stores the choice of frame rate and applies it to the engine: 30 frames without vertical sync,
 * or 60 with it.
 */
#include "game/quality/energy_save_service.h"

#include "engine/app.h"

namespace Client {

void EnergySaveService::SetUseLowFPS(bool isLow) {
    if (isLow == UseLowFPS()) return;
    _useLowFps.SetValue(isLow);
    ApplyEnergySavingSettings();
}

void EnergySaveService::ApplyEnergySavingSettings() const {
    Engine::App::FrameRate = UseLowFPS() ? 30 : 60;
    Engine::App::VerticalSync = !UseLowFPS();
}

} // namespace Client
