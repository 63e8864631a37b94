#pragma once

#include "base/services/service_hooks.h"
#include "engine/assets.h"
#include "engine/motion/tween.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/ocean_color_config.h"

namespace Vantor {
class AssetProvider;
}

namespace Client {

// Gives all water the colours of an island's sea, which grow light as the drift goes. They stay until the next call,
// and when a config cannot be loaded.
class OceanController : public IDisposable {
public:
    static constexpr OceanColor ClearSea = OceanColor::Color25; // what every island's sea becomes

    explicit OceanController(AssetProvider& assets) : _assets(assets) {}

    Task<> SetOceanColorAsync(OceanColor color);
    void SetClearness(float share, float seconds); // from 0, as the player found it, to 1

    void Dispose() override { _clearing.Kill(); }

private:
    void Paint() const;

    AssetProvider& _assets;
    Engine::Asset<OceanColorConfig> _found, _clear;
    float _clearness = 0;
    Engine::Tween _clearing;
};

} // namespace Client
