#pragma once

#include "base/namespace.h"

namespace Vantor {
class PlayerProfileService;
}

namespace Client {

struct LocationDefinition;

// Takes out of the save what belongs to any one mission of a location. What the location itself has, such as its
// managers, stays.
void ForgetMissionsOf(const LocationDefinition& location, PlayerProfileService& profile);

} // namespace Client
