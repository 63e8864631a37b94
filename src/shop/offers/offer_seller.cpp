/*
 * Buys an item, and tells by its last purchase time, read before and after, whether a purchase was
 * made.
 */
#include "shop/offers/offer_seller.h"

#include "core/collections.h"
#include "economy/finance/finance_model.h"

namespace Client {

// Takes the item by value, because its address is handed on and has to hold throughout the
// co_await.
Task<bool> OfferSeller::TryBuyAsync(BankItemDefinition item, PurchaseOptions options, PurchaseAdditionalInfo info) {
    if (IndexOf(_selling, item.Id) >= 0) co_return false;
    const std::int64_t purchaseBefore = _model.GetLastPurchaseTime(item.Id);
    _selling.push_back(item.Id);
    try {
        co_await _bank.BuyItemAsync(&item, options, std::move(info));
    } catch (const PurchaseRefused&) { // its time has just run out
    }
    std::erase(_selling, item.Id);
    co_return _model.GetLastPurchaseTime(item.Id) != purchaseBefore;
}

} // namespace Client
