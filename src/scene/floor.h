#pragma once

#include "base/namespace.h"

#include <string>
#include <vector>

namespace Vantor {
class Container;
class IDbContext;
class TypeRegistry;
} // namespace Vantor

namespace Client {

// The behaviours of the islands' scenes.
void DescribeScene(TypeRegistry& types);

// What dresses an island for its mission. The island's own objects come with the installers that stand in its scenes.
void InstallScene(Container& mission);

// The scenes of every mission can show its works: each slot, storage and vehicle has its object, goods and skiffs have
// places, crews and vehicles can reach all that they serve, no cart drives through a yard, nothing on the ground
// flickers, and the camera has its bounds.
void CheckMissionScenes(const IDbContext& configs, std::vector<std::string>& faults);

// The templates that the tables of the works name exist, and carry what the game asks of them: every look of a building
// has its body, every plot its price, every machine the timelines that its cycle waits for.
void CheckWorksTemplates(const IDbContext& configs, std::vector<std::string>& faults);

// Warehouse and managers have their bubbles, every icon exists, and the numbers can be read.
void CheckInteractions(const IDbContext& configs, std::vector<std::string>& faults);

// Parts of DescribeScene
void DescribeAmbient(TypeRegistry& types);      // what lives and moves on the island by itself
void DescribeBubbles(TypeRegistry& types);      // the marks of bubbles and badges, and their tables
void DescribeSceneEffects(TypeRegistry& types); // the coins that fly to their counter
void DescribeViews(TypeRegistry& types);        // the views of the works, and the components that lead to them

// Parts of DescribeViews
void DescribeBuildingViews(TypeRegistry& types);   // slots, and the bodies that stand in them
void DescribeManagerViews(TypeRegistry& types);    // the managers on the island
void DescribeProductionViews(TypeRegistry& types); // bars, income and all else that shows a building at work
void DescribeSectorViews(TypeRegistry& types);     // traps, and the boats that work a sector
void DescribeStoreViews(TypeRegistry& types);      // what shows goods, and the room for them
void DescribeVehicleViews(TypeRegistry& types);    // boats, belts and their cranes, carts, the gantry

} // namespace Client
