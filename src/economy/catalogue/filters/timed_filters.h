#pragma once

#include "economy/catalogue/filters/view_filter.h"

// Filters that go by the clock. Days turn at midnight UTC.
namespace Client {

// Offers that end: the item is there for DurationSec from the moment when it is first listed.

struct LimitedTimeOfferViewFilter : IViewFilterHasDuration {
    float GetRemainingSec(const ViewFilterCtx& ctx) const override;
    bool CanDisplay(const ViewFilterCtx& ctx) const override { return CanPurchase(ctx); }
    bool CanPurchase(const ViewFilterCtx& ctx) const override { return GetRemainingSec(ctx) > 0; }
};

// At its end it is offered once more. Setting the clock back to before its beginning ends it too.
struct HasLastChanceViewFilter : IViewFilterHasDuration {
    float GetRemainingSec(const ViewFilterCtx& ctx) const override;
    bool CanDisplay(const ViewFilterCtx& ctx) const override { return CanPurchase(ctx); }
    bool CanPurchase(const ViewFilterCtx& ctx) const override { return GetRemainingSec(ctx) > 0; }
};

// Waits after a purchase: the item stays in sight, and can be bought again when the time has run out.

// For DurationSec.
struct TimeoutAfterBuyViewFilter : IViewFilterHasDuration {
    float GetRemainingSec(const ViewFilterCtx& ctx) const override;
    bool CanPurchase(const ViewFilterCtx& ctx) const override { return GetRemainingSec(ctx) <= 0; }
};

// Until the next day.
struct NextDayTimeoutViewFilter : IViewFilterHasDuration {
    float GetRemainingSec(const ViewFilterCtx& ctx) const override;
    bool CanPurchase(const ViewFilterCtx& ctx) const override { return GetRemainingSec(ctx) <= 0; }
};

// Until the next day, after so many purchases on one.
struct OneDayPurchaseCountViewFilter : IViewFilterHasDuration {
    int Count = 0;
    float GetRemainingSec(const ViewFilterCtx& ctx) const override;
    bool CanPurchase(const ViewFilterCtx& ctx) const override { return GetRemainingSec(ctx) <= 0; }
};

} // namespace Client
