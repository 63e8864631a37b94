#pragma once

#include "ecs/components/component.h"

namespace Client {

// The player owns the longer offline income. Its twin CDoubleIncomePurchased stands with the works, on which it acts.
struct COfflineRewardPurchased : IComponent, IUnique {};

} // namespace Client
