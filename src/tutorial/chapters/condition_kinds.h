#pragma once

#include "base/namespace.h"

#include <functional>
#include <optional>
#include <string_view>

namespace Vantor {
class Container;
}

namespace Client {

class NodeSettings;

using StepCondition = std::function<bool(Container& mission)>; // a question about the mission as it is

// The one that a node of this type asks; nothing when the type is no condition's. AND, OR and NOT are the chapter's.
std::optional<StepCondition> CreateCondition(std::string_view type, const NodeSettings& node);

StepCondition StepIsPassed(int stepId);

} // namespace Client
