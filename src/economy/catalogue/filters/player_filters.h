#pragma once

#include "economy/catalogue/filters/view_filter.h"
#include "framework/state/game_tag.h"

// Filters that keep an item for certain players. The others neither see it nor can they buy it.
namespace Client {

// For those who have never bought another item.
struct IfNotPurchasedViewFilter : IViewFilter {
    DbEntityId Item;
    bool CanDisplay(const ViewFilterCtx& ctx) const override { return CanPurchase(ctx); }
    bool CanPurchase(const ViewFilterCtx& ctx) const override;
};

// For those who have never bought this one.
struct OneTimePurchaseViewFilter : IViewFilter {
    bool CanDisplay(const ViewFilterCtx& ctx) const override { return CanPurchase(ctx); }
    bool CanPurchase(const ViewFilterCtx& ctx) const override;
};

// While a saved tag is set.
struct OnlyWhenEnabledViewFilter : IViewFilter {
    GameTag Tag;
    bool CanDisplay(const ViewFilterCtx& ctx) const override { return CanPurchase(ctx); }
    bool CanPurchase(const ViewFilterCtx& ctx) const override;
};

struct UserPaymentGroupViewFilter : IViewFilter {
    Client::PaymentGroup PaymentGroup = PaymentGroup::Low;
    bool CanDisplay(const ViewFilterCtx& ctx) const override { return CanPurchase(ctx); }
    bool CanPurchase(const ViewFilterCtx& ctx) const override { return ctx.UserPaymentGroup == PaymentGroup; }
};

} // namespace Client
