#pragma once

#include "base/tasks/task.h"
#include "game/world/mission_definition.h"

namespace Vantor {
class AssetProvider;
}

namespace Client {

// Gives all water the colours of an island's sea. They stay until the next call, and when the config cannot be loaded.
class OceanController {
public:
    explicit OceanController(AssetProvider& assets) : _assets(assets) {}

    Task<> SetOceanColorAsync(OceanColor color);

private:
    AssetProvider& _assets;
};

} // namespace Client
