/*
 * Holds the map's layout against the locations in the configs and adds a line to the faults for
 * each mismatch. It goes on after a fault, so one run reports them for all locations.
 */
#include "base/text/format.h"
#include "data/definitions/db_context.h"
#include "engine/scene/template.h"
#include "game/world/location_definition.h"
#include "screens/floor.h"
#include "screens/map/map_view.h"

namespace Client {

void CheckMap(const IDbContext& configs, std::vector<std::string>& faults) {
    const auto layout = Engine::Assets::Get<Engine::Template>("MapView");
    const MapView& map = *layout->Object().Find<MapView>();
    const int places = static_cast<int>(map.Buildings().size());
    for (const LocationDefinition* location : configs.All<LocationDefinition>()) {
        const int missions = static_cast<int>(location->Missions.size());
        if (missions > places)
            faults.push_back(
                Text::Format("MapView: has {0} places for the {1} missions of '{2}'", places, missions, location->Id));
        // Indices start at 0 and the message counts from 1: of ten missions the last has index 9,
        // so GetStepLevel must find a LevelNumber of 10 or more.
        for (int index = 0; index < missions; ++index) {
            const MapStepLevel* step = map.GetStepLevel(index);
            if (!step || step->CloudStep < 1)
                faults.push_back(
                    Text::Format("MapView: needs a cloud step for mission {0} of '{1}'", index + 1, location->Id));
        }
    }
}

} // namespace Client
