#pragma once

#include "buildings/managers/manager_item_view_model.h"

#include <vector>

namespace Client {

// What a mission is to the player.
enum class MapBuildingState {
    Closed, // still to come
    Active,
    Completed,
    Inactive, // on a panel, a secret; of a place, not there at all
};

// All that the panel beside an island shows.
struct BuildingInfoViewModel {
    MapBuildingState State = MapBuildingState::Closed;
    std::string Label = {}, IncomeLabel = {};
    Engine::Asset<Engine::Sprite> ChestImage = {}; // the reward for getting there
    std::vector<Engine::Asset<Engine::Sprite>> NewBuildingImages = {};
    std::optional<ManagerItemViewModel> ManagerModel = {};
    bool HasPrice = false; // the player can sail there
};

} // namespace Client
