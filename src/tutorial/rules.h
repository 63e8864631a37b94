#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// Dialogs have their figures, poses and words. Each skin's tutorial saves from its first step on, asks only for what
// can be done, gives the screen back after every step, and ends with everything visible.
void CheckTutorial(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
