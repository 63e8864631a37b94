#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// Amounts, prices, rewards and notices. It comes before the core model, which needs the amounts loaded.
void InstallFinance(Container& project);

// Puts the processors to work in a mission. It comes before the features that ask for a price when they start.
void InstallFinanceInMission(Container& scene);

} // namespace Client
