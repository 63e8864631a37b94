#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Starts the event queue from a scene, in a build that has no reporter for it. It wakes when a scene names it.
void DescribeDormantAnalytics(TypeRegistry& types);

} // namespace Client
