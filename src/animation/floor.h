#pragma once

#include "base/namespace.h"

#include <functional>
#include <string>
#include <vector>

namespace Vantor {
class IDbContext;
class TypeRegistry;
} // namespace Vantor

namespace Client {

// The actors, the timelines and the small behaviours that move scenery.
void DescribeAnimation(TypeRegistry& types);

// Rehearses one cycle of every production building, which would stand for ever if its workers did not come to an end,
// or handed no unit over, and the machine is to wait for their gestures alone. `playFrame` lets a sixtieth of a second
// pass in the scenes.
void CheckCrews(const IDbContext& configs, const std::function<void()>& playFrame, std::vector<std::string>& faults);

} // namespace Client
