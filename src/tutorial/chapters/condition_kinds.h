#pragma once

#include "base/namespace.h"

#include <functional>
#include <string_view>

namespace Vantor {
class Container;
}

namespace Client {

class NodeSettings;

// A question about the mission as it is now.
using StepCondition = std::function<bool(Container& mission)>;

// The one that a node of this type asks; empty when the type is no condition's. AND, OR and NOT are the chapter's.
StepCondition CreateCondition(std::string_view type, const NodeSettings& node);

StepCondition StepIsPassed(int stepId);

} // namespace Client
