#pragma once

#include "screens/map/chart/building_info_view_model.h"

namespace QEcs {
class GameContext;
}
namespace Vantor {
class AssetProvider;
}

namespace Client {

class ManagersController;
class RewardIcons;
struct MissionDefinition;

// Finds out what the panel beside an island has to tell.
class BuildingInfoFactory {
public:
    BuildingInfoFactory(
        AssetProvider& assets, const RewardIcons& icons, QEcs::GameContext& game, const ManagersController& managers)
        : _assets(assets), _icons(icons), _game(game), _managers(managers) {}

    // `previous` is the mission that leads there; the first has none.
    BuildingInfoViewModel Create(
        const MissionDefinition& mission, MapBuildingState state, const MissionDefinition* previous) const;

private:
    std::optional<ManagerItemViewModel> NewManagerOf(const MissionDefinition& mission) const;

    AssetProvider& _assets;
    const RewardIcons& _icons;
    QEcs::GameContext& _game;
    const ManagersController& _managers;
};

} // namespace Client
