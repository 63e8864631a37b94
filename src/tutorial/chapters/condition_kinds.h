#pragma once

#include "base/namespace.h"

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

namespace Vantor {
class Container;
}

namespace Client {

class NodeSettings;

// A question about the mission.
struct StepCondition {
    std::function<bool(Container& mission)> Holds; // now

    // Whether there is a time for every player when it holds, whatever they have done and were not taught. `steps` are
    // the ids of those that come to everybody.
    std::function<bool(const std::vector<int>& steps)> ComesToAll;
};

// The one that a node of this type asks; nothing when the type is no condition's. AND, OR and NOT are the chapter's.
std::optional<StepCondition> CreateCondition(std::string_view type, const NodeSettings& node);

StepCondition StepIsPassed(int stepId);

} // namespace Client
