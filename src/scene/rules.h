#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// The scenes of every mission can show its works: each slot, storage and vehicle has its object, goods and skiffs have
// places, crews and vehicles can reach all that they serve, no cart drives through a yard, nothing on the ground
// flickers, and the camera has its bounds.
void CheckMissionScenes(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
