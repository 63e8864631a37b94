#pragma once

#include "base/time/date_time.h"
#include "core/values/db_entity_id.h"
#include "economy/catalogue/payment_group.h"

#include <memory>
#include <optional>

namespace QEcs {
class SystemContext;
}
namespace Vantor {
class GameTagsModel;
}

namespace Client {

class FinanceModel;

// All that a filter may go by.
struct ViewFilterCtx {
    std::optional<bool> InBankWindow; // whether it is the shop itself that asks; only CanDisplay is told
    DateTime UtcNow;
    DbEntityId ModelId; // the item
    Client::FinanceModel& FinanceModel;
    const Vantor::GameTagsModel& GameTagsModel;
    const QEcs::SystemContext& SystemContext;
    PaymentGroup UserPaymentGroup;
};

// A condition on an item of the shop. Each kind is a described record, and agrees to whatever it says nothing about.
struct IViewFilter {
    virtual ~IViewFilter() = default;

    virtual bool CanDisplay(const ViewFilterCtx&) const { return true; }
    virtual bool CanPurchase(const ViewFilterCtx&) const { return true; }

protected:
    IViewFilter() = default; // there are only filters of certain kinds
};

using ViewFilterPtr = std::shared_ptr<const IViewFilter>;

// One that changes its mind when a time has run out.
struct IViewFilterHasDuration : IViewFilter {
    float DurationSec = 0; // stays 0 in those that wait for midnight

    virtual float GetRemainingSec(const ViewFilterCtx& ctx) const = 0; // never below 0
};

} // namespace Client
