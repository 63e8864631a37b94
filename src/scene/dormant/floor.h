#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
class TypeRegistry;
} // namespace Vantor

namespace Client {

// What no island uses today: creatures, decorations and effects, texts for developers, and the vehicles of a flat
// island. Each wakes when a scene or a template names it; wagons, the golden ship and seasons also need their systems.
// Overlays wake when somebody asks the SceneOverlayFactory for one.
void DescribeDormantScene(TypeRegistry& types);

void InstallDormantScene(Container& mission);

// A part of DescribeDormantScene
void DescribeWagons(TypeRegistry& types);

} // namespace Client
