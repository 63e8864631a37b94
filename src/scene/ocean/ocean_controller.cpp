/*
 * Blends two colour configs, the sea as found and the clear one, by a share from 0 to 1, and hands
 * the results to shaders as global values. Loading a colour and changing the share both end in
 * Paint, which works from the stored state.
 */
#include "scene/ocean/ocean_controller.h"

#include "engine/drawing/surfaces/shader.h"
#include "framework/assets/asset_provider.h"

#include <glm/common.hpp>

#include <utility>

namespace Client {

Task<> OceanController::SetOceanColorAsync(OceanColor color) {
    const auto found = co_await _assets.LoadAsync<OceanColorConfig>(OceanColorConfig::AddressOf(color));
    _clear = co_await _assets.LoadAsync<OceanColorConfig>(OceanColorConfig::AddressOf(ClearSea));
    // Set last, since Paint looks only at _found before it reads both configs.
    _found = found;
    Paint();
}

void OceanController::SetClearness(float share, float seconds) {
    const auto clear = [this](float now) {
        _clearness = now;
        Paint();
    };
    // Otherwise a tween still running would overwrite the new share.
    _clearing.Kill();
    if (seconds <= 0) return clear(share); // a tween would paint it a frame later
    _clearing = Engine::Tweens::Value(_clearness, share, seconds, clear);
}

void OceanController::Paint() const {
    if (!_found) return;
    using Sea = OceanColorConfig;
    constexpr std::pair<const char*, Color Sea::*> colors[] = {{"ColorMainMasked", &Sea::ColorMainMasked},
        {"ColorMain", &Sea::ColorMain}, {"FadeColor", &Sea::FadeColor}, {"FadeColorMasked", &Sea::FadeColorMasked},
        {"FoamColor", &Sea::FoamColor}, {"FoamColorMasked", &Sea::FoamColorMasked},
        {"OnWaterFoamColor", &Sea::OnWaterFoamColor}, {"OnWaterFoamColorMasked", &Sea::OnWaterFoamColorMasked},
        {"OilColor", &Sea::OilColor}};
    for (const auto& [name, color] : colors) {
        // At a share of 0.25, three quarters of the found colour remain.
        const Vec4 found = Engine::ToLight((*_found).*color), clear = Engine::ToLight((*_clear).*color);
        Engine::Shader::SetForAll(name, glm::mix(found, clear, _clearness));
    }
}

} // namespace Client
