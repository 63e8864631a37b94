#pragma once

#include "ecs/components/component.h"

namespace Client {

// How much the player spends in the shop. Some items are for one group only.
enum class PaymentGroup { Low = 0, Middle = 1, High = 2 };

// In the system context, on the entity that has the player's past purchases. Without it the group is Low.
struct CUserPaymentGroup : ValueComponent<PaymentGroup> {};

} // namespace Client
