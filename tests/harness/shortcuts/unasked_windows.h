#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

// Windows that open by themselves would stand in the way of a test or a measurement. Call these whenever a play session
// starts.
void KeepWelcomeAway(Vantor::Container& project); // welcome-back and the daily gift
void KeepOffersAway(Vantor::Container& project);
