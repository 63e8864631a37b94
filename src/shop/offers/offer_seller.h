#pragma once

#include "economy/catalogue/bank_item_controller.h"

namespace Client {

// Sells for the windows that close after a purchase, and so must know whether there was one.
class OfferSeller {
public:
    OfferSeller(BankItemController& bank, const FinanceModel& model) : _bank(bank), _model(model) {}

    // Whether this very call has bought it. While it is at work, a second tap on the button buys nothing.
    Task<bool> TryBuyAsync(BankItemDefinition item, PurchaseOptions options = {}, PurchaseAdditionalInfo info = {});

private:
    BankItemController& _bank;
    const FinanceModel& _model;
    std::vector<DbEntityId> _selling;
};

} // namespace Client
