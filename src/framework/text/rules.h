#pragma once

#include "data/definitions/db_context.h"

namespace Vantor {

// Every language has the terms of English and no others, each with the same placeholders.
void CheckTexts(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Vantor
