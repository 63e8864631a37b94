#pragma once

#include "screens/map/chart/building_info_view_model.h"

namespace QEcs {
class GameContext;
}
namespace Vantor {
class AssetProvider;
class IDbContext;
class LocationAdaptiveItemsService;
} // namespace Vantor

namespace Client {

class ManagersController;
struct MissionDefinition;

// Finds out what the panel beside an island has to tell.
class BuildingInfoFactory {
public:
    BuildingInfoFactory(const IDbContext& configs, AssetProvider& assets, LocationAdaptiveItemsService& items,
        QEcs::GameContext& game, const ManagersController& managers)
        : _configs(configs), _assets(assets), _items(items), _game(game), _managers(managers) {}

    // `previous` is the mission that leads there; the first has none.
    BuildingInfoViewModel Create(
        const MissionDefinition& mission, MapBuildingState state, const MissionDefinition* previous) const;

private:
    void CountGoldenSigns(BuildingInfoViewModel& model) const;
    Engine::Asset<Engine::Sprite> ChestOf(const MissionDefinition& mission) const;
    std::optional<ManagerItemViewModel> NewManagerOf(const MissionDefinition& mission) const;

    const IDbContext& _configs;
    AssetProvider& _assets;
    LocationAdaptiveItemsService& _items;
    QEcs::GameContext& _game;
    const ManagersController& _managers;
};

} // namespace Client
