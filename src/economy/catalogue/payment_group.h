#pragma once

#include "ecs/components/component.h"
#include "ecs/contexts/system_context.h"

namespace Client {

// How much the player spends in the shop. Some items are for one group only.
enum class PaymentGroup { Low = 0, Middle = 1, High = 2 };

// In the system context, on the entity that has the player's past purchases.
struct CUserPaymentGroup : ValueComponent<PaymentGroup> {};

inline PaymentGroup GetPaymentGroup(QEcs::SystemContext& system) {
    const QEcs::Entity* payer = system.AllOf<CUserPaymentGroup>().First();
    return payer ? payer->GetValue<CUserPaymentGroup>() : PaymentGroup::Low;
}

} // namespace Client
