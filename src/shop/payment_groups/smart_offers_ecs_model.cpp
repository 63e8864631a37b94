/*
 * Moves the purchase list between profile and system context; the values derived from it are not
 * saved.
 */
#include "shop/payment_groups/smart_offers_ecs_model.h"

#include "ecs/contexts/system_context.h"

namespace Client {

std::shared_ptr<UserTypeStorage> SmartOffersEcsModel::Save() {
    auto record = std::make_shared<UserTypeStorage>();
    if (const auto* purchases = _system.Get<CSmartOfferData>()) record->AllPurchase = purchases->Value;
    return record;
}

bool SmartOffersEcsModel::Load(std::shared_ptr<UserTypeStorage> saved) {
    // Without a saved record an empty list is set, which PaymentGroupController::Payer needs.
    _system.Set<CSmartOfferData>(saved ? saved->AllPurchase : std::vector<PurchaseData>());
    return true;
}

} // namespace Client
