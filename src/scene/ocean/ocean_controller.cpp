#include "scene/ocean/ocean_controller.h"

#include "engine/drawing/surfaces/shader.h"
#include "framework/assets/asset_provider.h"
#include "game/world/settings/ocean_color_config.h"

#include <utility>

namespace Client {

Task<> OceanController::SetOceanColorAsync(OceanColor color) {
    const Engine::Asset<OceanColorConfig> sea =
        co_await _assets.LoadAsync<OceanColorConfig>(OceanColorConfig::AddressOf(color));
    const std::pair<const char*, Color> colors[] = {{"ColorMainMasked", sea->ColorMainMasked},
        {"ColorMain", sea->ColorMain}, {"FadeColor", sea->FadeColor}, {"FadeColorMasked", sea->FadeColorMasked},
        {"FoamColor", sea->FoamColor}, {"FoamColorMasked", sea->FoamColorMasked},
        {"OnWaterFoamColor", sea->OnWaterFoamColor}, {"OnWaterFoamColorMasked", sea->OnWaterFoamColorMasked},
        {"OilColor", sea->OilColor}};
    for (const auto& [name, value] : colors) Engine::Shader::SetForAll(name, Engine::ToLight(value));
}

} // namespace Client
