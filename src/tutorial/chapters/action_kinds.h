#pragma once

#include "guides/base_action.h"

#include <string_view>

namespace Client {

class NodeSettings;

// The guide action that a node of this type stands for; null when the type is no action's. Throws for settings that
// make none.
GuideAction CreateAction(std::string_view type, const NodeSettings& node);

} // namespace Client
