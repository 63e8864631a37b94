/*
 * Answers from purchase times and saved tags. CanDisplay forwards to these methods, so seeing and
 * buying agree.
 */
#include "economy/catalogue/filters/player_filters.h"

#include "economy/finance/finance_model.h"
#include "framework/state/game_tags_model.h"

namespace Client {

bool IfNotPurchasedViewFilter::CanPurchase(const ViewFilterCtx& ctx) const {
    return ctx.FinanceModel.GetLastPurchaseTime(Item) < 1;
}

// A time below 1 means never bought. The item asked about is the filter's own, from the context.
bool OneTimePurchaseViewFilter::CanPurchase(const ViewFilterCtx& ctx) const {
    return ctx.FinanceModel.GetLastPurchaseTime(ctx.ModelId) < 1;
}

bool OnlyWhenEnabledViewFilter::CanPurchase(const ViewFilterCtx& ctx) const { return ctx.GameTagsModel.Has(Tag); }

} // namespace Client
