#pragma once

#include "base/namespace.h"

#include <string>
#include <vector>

namespace Vantor {
class IDbContext;
}

namespace Client {

// Every channel can be seen, and every bonus can be shown, paid in both ways, and given.
void CheckVideoBonuses(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
