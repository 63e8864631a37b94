#pragma once

#include "data/definitions/db_context.h"

namespace Vantor {

// The dialogs of update actions have their texts.
void CheckUpdateDialogs(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Vantor
