#pragma once

#include "analytics/analytics_config.h"
#include "base/math/vector.h"
#include "core/values/db_entity_id.h"
#include "economy/ads/ads_config.h"
#include "engine/assets.h"
#include "framework/core_config.h"
#include "game/world/settings/remote_save_config.h"

#include <vector>

namespace Vantor {
class Container;
}

namespace Client {

struct PlayGameConfig {
    static constexpr int MaxVisibleQuestsTotal = 3;

    // Which carriers are which. Belts are known by their type, the gantry by feeding the ship.
    DbEntityId BoatsSlotId;
    DbEntityId TransportCubesSlotId;
    std::vector<DbEntityId> WheelTransportIds;

    Vec3 StartCameraPosition; // until GameTags::StartCameraPosition is set
};

struct VisualConfigs {
    float MinTrashRespawnTime = 0, MaxTrashRespawnTime = 0; // seconds until the next piece of junk floats into a trap
};

// The settings of this build: content/configs/ClientConfig.json. A service asks for the section that it needs, as a
// `const PlayGameConfig&`.
struct ClientConfig {
    static constexpr std::string_view Folders = "configs";

    CoreConfig Core;
    PlayGameConfig PlayGame;
    VisualConfigs Visuals;
    AdsConfig Ads;
    MetricsConfig Metrics;
    AttributionConfig Attribution;
    HvAnalyticsConfig HvAnalytics;
    RemoteSaveConfig RemoteSave;
};

// Keeps the settings loaded.
class ClientConfigHolder {
public:
    static constexpr auto AssetName = "ClientConfig";

    const ClientConfig& Item() const { return *_item; }
    void BindSelf(Container& project) const; // the whole, and each section

private:
    const Engine::Asset<ClientConfig> _item = Engine::Assets::Get<ClientConfig>(AssetName);
};

} // namespace Client
