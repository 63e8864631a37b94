#pragma once

#include "base/error.h"
#include "base/text/type_name.h"

#include <memory>

namespace Client {

// What something costs. Each kind of price is a described record, and has a PriceProcessor that knows how to pay it.
struct IPrice {
    virtual ~IPrice() = default;

    // Whether the player keeps all they own. What such a price brings counts as earned, not as purchased.
    virtual bool IsFree() const { return false; }

    // For the log: ToText(price)
    virtual std::string LogText() const { return TypeName(typeid(*this)); }
    friend std::string ToText(const IPrice& price) { return price.LogText(); }

protected:
    IPrice() = default; // there are only prices of certain kinds
};

// How definitions, components and screens hold a price. It never changes, so all may share one.
using PricePtr = std::shared_ptr<const IPrice>;

struct FreePrice : IPrice {
    bool IsFree() const override { return true; }
};

// Where a payment or a grant was asked for, for the reports.
struct PurchaseAdditionalInfo {
    std::string ScreenType = {};
};

// The player cannot pay. That calls a purchase off like any other cancellation, and is no failure.
class NotEnoughResourceException : public Cancelled {
public:
    const char* what() const noexcept override { return "Not enough resources"; }
};

} // namespace Client
