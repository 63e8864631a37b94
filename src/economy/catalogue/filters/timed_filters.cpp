/*
 * Works out how many seconds a timed filter has left, from the first view or last purchase that
 * the FinanceModel has on record. The filters' CanPurchase only compares the result with 0: offers
 * need time left, waits need none.
 */
#include "economy/catalogue/filters/timed_filters.h"

#include "economy/finance/finance_model.h"

#include <algorithm>
#include <cmath>

namespace Client {

namespace {

float SecondsLeftUntil(DateTime end, const ViewFilterCtx& ctx) {
    // A moment already past gives 0, never a negative time.
    return static_cast<float>(std::max(0.0, end.SecondsSince(ctx.UtcNow)));
}

// A duration counts in whole milliseconds, so that what a float makes of 0.1 does not last a tick longer.
float SecondsLeftOf(float duration, std::int64_t start, const ViewFilterCtx& ctx) {
    // For example, 0.1f times 1000 is slightly over 100, is rounded to 100 and gives 0.1 seconds.
    return SecondsLeftUntil(DateTime(start).PlusSeconds(std::round(duration * 1000.0) / 1000), ctx);
}

float SecondsLeftOfOffer(float duration, const ViewFilterCtx& ctx) {
    const std::int64_t firstView = ctx.FinanceModel.GetFirstViewTime(ctx.ModelId);
    // An unseen offer has its whole duration left, which lets it be listed at all. With 60
    // seconds, first seen 45 seconds ago, 15 remain.
    return firstView < 1 ? duration : SecondsLeftOf(duration, firstView, ctx);
}

float SecondsLeftOfPurchaseDay(const ViewFilterCtx& ctx) {
    const std::int64_t purchase = ctx.FinanceModel.GetLastPurchaseTime(ctx.ModelId);
    return purchase < 1 ? 0 : SecondsLeftUntil(DateTime(purchase).NextMidnight(), ctx);
}

} // namespace

float LimitedTimeOfferViewFilter::GetRemainingSec(const ViewFilterCtx& ctx) const {
    return SecondsLeftOfOffer(DurationSec, ctx);
}

float HasLastChanceViewFilter::GetRemainingSec(const ViewFilterCtx& ctx) const {
    // A first view in the future would otherwise leave more than the full duration.
    const bool isClockSetBack = ctx.FinanceModel.GetFirstViewTime(ctx.ModelId) > ctx.UtcNow.Ticks();
    return isClockSetBack ? 0 : SecondsLeftOfOffer(DurationSec, ctx);
}

float TimeoutAfterBuyViewFilter::GetRemainingSec(const ViewFilterCtx& ctx) const {
    const std::int64_t purchase = ctx.FinanceModel.GetLastPurchaseTime(ctx.ModelId);
    return purchase < 1 ? 0 : SecondsLeftOf(DurationSec, purchase, ctx);
}

float NextDayTimeoutViewFilter::GetRemainingSec(const ViewFilterCtx& ctx) const {
    return SecondsLeftOfPurchaseDay(ctx);
}

float OneDayPurchaseCountViewFilter::GetRemainingSec(const ViewFilterCtx& ctx) const {
    ctx.FinanceModel.CheckPurchaseCountConditions();
    // With Count 3, two purchases leave buying open; the third closes it until the midnight after
    // the last purchase.
    return ctx.FinanceModel.GetPurchaseCount(ctx.ModelId) < Count ? 0 : SecondsLeftOfPurchaseDay(ctx);
}

} // namespace Client
