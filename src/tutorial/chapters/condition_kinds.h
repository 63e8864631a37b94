#pragma once

#include "core/values/db_entity_id.h"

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

// Two that the content check looks for in a step.
struct IsCurrentLevel {
    DbEntityId Id; // of the mission
    bool operator()(Container& mission) const;
};
struct NumQuestsFinished {
    int Amount = 1; // of the mission that is played
    bool operator()(Container& mission) const;
};

} // namespace Client
