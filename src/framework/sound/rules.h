#pragma once

#include "data/definitions/db_context.h"

namespace Vantor {

// Every track of the music exists, and lasts longer than it takes to fade away.
void CheckMusic(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Vantor
