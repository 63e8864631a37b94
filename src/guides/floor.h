#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
class TypeRegistry;
} // namespace Vantor

namespace Client {

void DescribeGuides(TypeRegistry& types);

// The runner of guide actions, and the anchors, arrows and tooltips that they work with.
void InstallGuides(Container& mission);

} // namespace Client
