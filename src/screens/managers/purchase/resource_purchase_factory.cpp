/*
 * Turns a price the player cannot pay into the texts, picture and shop category of the purchase
 * window. Create first asks whether the price is affordable, then needs it to be in a resource,
 * and works out the shortfall from the rounded cost and the balance.
 */
#include "screens/managers/purchase/resource_purchase_factory.h"

#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/resources/game_resource_service.h"
#include "framework/helpers/math_extensions.h"
#include "framework/text/localization_helper.h"

#include <cmath>

namespace Client {

namespace {

// A fractional amount is rounded up, so that the shortfall is not understated: 10.2 counts as 11.
// Other resource prices give their cost as it is.
BigInt CostRoundedUp(const IResourcePrice& price) {
    const auto* fractional = dynamic_cast<const GameResourcePrice*>(&price);
    return fractional ? ToBigInteger(std::ceil(fractional->Amount)) : price.Cost();
}

} // namespace

std::optional<PurchaseResourceArgs> ResourcePurchaseFactory::Create(const PricePtr& price) const {
    // This comes before the check of the type, so an affordable price gives nothing, whatever its
    // kind, and does not throw.
    if (_finance.IsEnough(price)) return {};
    const auto* wanted = dynamic_cast<const IResourcePrice*>(price.get());
    if (!wanted) {
        // Through a reference, typeid names the actual class of the price and not IPrice.
        const IPrice& other = *price;
        throw NotSupportedError(Text::Format(
            "Can not create {0}. Unsupported type: {1}", "IPurchaseResourceArgs", TypeName(typeid(other))));
    }

    const bool isHard = wanted->Id == GameResourceId::HardCurrency;
    PurchaseResourceArgs args;
    // With a cost of 10.2 and a balance of 4 this is 11 - 4 = 7.
    args.Amount = CostRoundedUp(*wanted) - _model.Get(wanted->Id);
    args.Description = LocalizationHelper::GetTranslation(
        isHard ? "Window/InsufficientFunds/Hard" : "Window/InsufficientFunds/Upgrade",
        _resources.FormatLabel(wanted->Id, args.Amount));
    args.Label = LocalizationHelper::GetTranslation("Window/InsufficientFunds/BuyCurrency");
    args.BankCategory = GetCategory(_configs, price);
    args.Preview = _resources.GetSpriteForNotEnoughWindow(wanted->Id);
    return args;
}

} // namespace Client
