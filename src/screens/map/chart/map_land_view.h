#pragma once

#include "base/error.h"
#include "screens/map/chart/clouds_animation_object.h"
#include "screens/map/chart/map_building_view.h"
#include "screens/map/chart/map_path_view.h"

namespace Client {

// While the player is at a mission with an index below `LevelNumber`, so many islands ahead are free of clouds.
struct MapStepLevel {
    int LevelNumber = 0;
    int CloudStep = 5;
};

// A stretch of the map. For each of its missions it has a place, the road that leads on from there, and clouds.
class MapLandView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    std::vector<Engine::Ref<MapBuildingView>> Buildings;
    std::vector<Engine::Ref<MapPathView>> Roads;
    std::vector<Engine::Ref<CloudsAnimationObject>> Clouds;
    std::vector<MapStepLevel> StepLevels;

private:
    void Check() const {
        if (Roads.size() != Buildings.size() || Clouds.size() != Buildings.size())
            throw InvalidOperationError("Needs as many _roads and _clouds as _buildings");
    }
};

} // namespace Client
