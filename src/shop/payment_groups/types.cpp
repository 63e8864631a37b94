/*
 * Registers the rule table's row type, the saved purchases and the components that hold them at
 * run time. The names share one prefix and differ by the part after it: Definitions, Storage or
 * Components.
 */
#include "ecs/components/describe_components.h"
#include "shop/floor.h"
#include "shop/payment_groups/smart_offers_ecs_model.h"
#include "shop/payment_groups/user_type_definition.h"

namespace Client {

void DescribePaymentGroups(TypeRegistry& types) {
    const std::string space = "Vantor.Client.SmartOffers.";
    types.Describe<UserTypeDefinition>(space + "Definitions.UserTypeDefinition", "ad631fe2-39bb-4bd2-abac-4d6528b17706")
        .Base<IDbEntity>()
        .Member("Id", &UserTypeDefinition::Id)
        .Member("TimeType", &UserTypeDefinition::TimeType)
        .Member("TimeValue", &UserTypeDefinition::TimeValue)
        .Member("MinPay", &UserTypeDefinition::MinPay)
        .Member("MaxPay", &UserTypeDefinition::MaxPay)
        .Member("PaymentGroup", &UserTypeDefinition::PaymentGroup);
    // PurchaseData is the element type of AllPurchase, so a new field in a purchase needs a Member
    // line here as well.
    types.Describe<PurchaseData>(space + "Storage.PurchaseData")
        .Member("Id", &PurchaseData::Id)
        .Member("PurchaseTime", &PurchaseData::PurchaseTime)
        .Member("InAppPrice", &PurchaseData::InAppPrice);
    types.Describe<UserTypeStorage>(space + "Storage.UserTypeStorage", "a7e38bd2-5fd4-45d0-be70-898c7f46bd26")
        .Base<IProfileStorageSegment>()
        .Member("AllPurchase", &UserTypeStorage::AllPurchase);
    // CUserPaymentGroup, which the controller also sets on the payer, is not in this list.
    DescribeComponents<CSmartOfferData, CAverageCheck, CLastPurchaseTime>(types, space + "Components", In::System);
}

} // namespace Client
