#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// What no island uses today: creatures, decorations and effects, overlays, texts for developers, and the vehicles of a
// flat island. Each wakes when a scene or a template names it; wagons, the golden ship and seasons also need their
// systems, and overlays somebody who has them made.
void DescribeDormantScene(TypeRegistry& types);

// A part of it
void DescribeWagons(TypeRegistry& types);

} // namespace Client
