#pragma once

#include "data/definitions/db_context.h"

#include <functional>

namespace Client {

// Rehearses one cycle of every production building: its workers hand the units over with a gesture, and the machine
// need not wait for them. `playFrame` lets a sixtieth of a second pass in the scenes.
void CheckCrews(const IDbContext& configs, const std::function<void()>& playFrame, std::vector<std::string>& faults);

} // namespace Client
