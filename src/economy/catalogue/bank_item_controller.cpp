/*
 * Decides which shop items the player sees and may buy, and carries a purchase through. Listing
 * goes through Visit, which puts each item's filters to the test and reports the shown ones as
 * viewed. Buying goes from the filter check to the payment and on to GrantAsync, which
 * ProcessRewardAsync enters directly, without a payment. Views and purchases are written to the
 * FinanceModel, where the time and purchase filters read them again, so a listing or a grant can
 * change the next answer.
 */
#include "economy/catalogue/bank_item_controller.h"

#include "base/log.h"
#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/system_context.h"
#include "framework/text/localization_helper.h"
#include "ui/dialog/show_dialog.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>

namespace Client {

namespace {

constexpr auto PurchaseFailed = "Window/SystemDialog/PurchaseFailed";
constexpr auto PurchaseFailedTitle = "Window/SystemDialog/PurchaseFailedTitle";

} // namespace

BankItemController::BankItemController(const IDbContext& configs, const IGameClock& clock, FinanceModel& model,
    FinanceProcessor& finance, FinanceHelper& helper, NoticeController& notices, const GameTagsModel& tags,
    QEcs::SystemContext& system, ScreenManager& screens, const Windows& windows)
    : _configs(configs),
      _clock(clock),
      _model(model),
      _finance(finance),
      _helper(helper),
      _notices(notices),
      _tags(tags),
      _system(system),
      _screens(screens),
      _windows(windows) {}

// The filters

std::vector<const BankItemDefinition*> BankItemController::List(
    bool inBankWindow, bool (BankItemDefinition::*isWanted)() const) {
    std::vector<const BankItemDefinition*> items;
    Visit(inBankWindow, isWanted, [&](const BankItemDefinition* item) { items.push_back(item); });
    return items;
}

void BankItemController::Visit(
    bool inBankWindow, bool (BankItemDefinition::*isWanted)() const, const ItemVisitor& visit) {
    // Read once, so that all offers first seen in the same pass start at the same moment.
    const std::int64_t now = _clock.GetDateTimeUTC().Ticks();
    for (const BankItemDefinition* item : _configs.All<BankItemDefinition>()) {
        // Both tests come before the report: an item that is filtered out or hidden must not have
        // its offer time started.
        if ((isWanted && !(item->*isWanted)()) || !CanView(item, inBankWindow)) continue;
        _model.ReportFirstViewed(item->Id, now);
        visit(item);
    }
}

bool BankItemController::CanView(const BankItemDefinition* item, bool inBankWindow) const {
    const ViewFilterCtx ctx = CreateCtx(*item, inBankWindow);
    // An item without filters passes, since all_of is true for an empty list.
    return std::ranges::all_of(item->ViewFilters, [&](const ViewFilterPtr& filter) { return filter->CanDisplay(ctx); });
}

bool BankItemController::CanPurchase(const BankItemDefinition* item) const {
    // InBankWindow stays empty here. HideInBankViewFilter::CanDisplay would throw on reading it,
    // so this context may only go to CanPurchase and GetRemainingSec.
    const ViewFilterCtx ctx = CreateCtx(*item);
    return std::ranges::all_of(
        item->ViewFilters, [&](const ViewFilterPtr& filter) { return filter->CanPurchase(ctx); });
}

float BankItemController::GetRemainTimeSec(const BankItemDefinition* item) const {
    const ViewFilterCtx ctx = CreateCtx(*item);
    float longest = 0;
    for (const ViewFilterPtr& filter : item->ViewFilters) {
        // Filters without a duration are skipped. Two timed ones with 30 and 90 seconds left give
        // 90.
        if (const auto* timed = dynamic_cast<const IViewFilterHasDuration*>(filter.get()))
            longest = std::max(longest, timed->GetRemainingSec(ctx));
    }
    return longest;
}

ViewFilterCtx BankItemController::CreateCtx(const BankItemDefinition& item, std::optional<bool> inBankWindow) const {
    return {inBankWindow, _clock.GetDateTimeUTC(), item.Id, _model, _tags, _system, GetPaymentGroup(_system)};
}

// Buying

Task<> BankItemController::BuyItemAsync(
    const BankItemDefinition* item, PurchaseOptions options, PurchaseAdditionalInfo info) {
    // This must stay outside the try block: PurchaseRefused is a Cancelled, and the handler below
    // would swallow it instead of letting it reach the caller.
    if (!options.ForceCanPurchaseTrue && !CanPurchase(item)) throw PurchaseRefused(*item);
    try {
        // MainReward is evaluated before the payment is started, so an item without rewards fails
        // here with nothing paid.
        co_await _helper.ProcessAsync({item->Price}, item->MainReward()->AnalyticsId, std::move(info));
        ItemPaid.Raise(*item);
        // A free item is granted with isPurchase false, yet wasPaid is true for it as well, so
        // ItemPurchased is still raised.
        co_await GrantAsync(item, !item->Price->IsFree(), false, true);
        co_return;
    } catch (const Cancelled&) {
        // A cancelled purchase ends quietly, with neither a warning nor a dialog.
        co_return;
    } catch (...) {
        Log::Warning(
            "[BankItemController] Buying {0} has failed: {1}", *item, Vantor::ToText(std::current_exception()));
    }
    // Only a failure gets this far, as the other paths have returned. The dialog is awaited here
    // because C++ does not allow co_await inside a catch block.
    if (options.EnableNotifications) co_await ShowSystemMessageAsync(_screens, PurchaseFailed, PurchaseFailedTitle);
}

// With wasPaid false, a grant neither raises ItemPurchased nor refunds anything, and a failure is
// rethrown to whoever awaits the task.
Task<> BankItemController::ProcessRewardAsync(const BankItemDefinition* item, bool isPurchase, bool silent) {
    return GrantAsync(item, isPurchase, silent, false);
}

Task<> BankItemController::GrantAsync(const BankItemDefinition* item, bool isPurchase, bool silent, bool wasPaid) {
    const bool hasPaidMoney = _model.HasRecordedInAppPurchase();
    Log::Info("firstBuy {0}", hasPaidMoney);
    const std::optional<float> multiplier = hasPaidMoney ? std::nullopt : item->MultiplierFirstPurchase;
    const RewardViewOptions options{
        .TitleText = LocalizationHelper::GetTranslation(item->TitleTerm), .NotifyEnabled = !silent};

    // Both values must be taken before anything changes: the old time is what a revoked purchase
    // goes back to, and the count shows whether any reward got through.
    const std::int64_t purchaseBefore = _model.GetLastPurchaseTime(item->Id);
    const std::int64_t givenBefore = _finance.GivenCount();
    _model.ReportPurchased(item->Id, _clock.GetDateTimeUTC().Ticks());

    NoticeCollector collector;
    std::exception_ptr failure;
    try {
        for (const RewardPtr& reward : item->Rewards) {
            Log::Info("isPurchase {0}", isPurchase);
            _finance.Give(Multiply(reward, multiplier), collector, isPurchase, options);
        }
        // Raised inside the try block, so an exception that comes out of it is treated like a
        // failed reward: kept, and rethrown after the notices.
        if (wasPaid) ItemPurchased.Raise(*item);
    } catch (...) {
        // Kept for later, because the notices of rewards already given must still be shown, and
        // they cannot be awaited in a handler.
        failure = std::current_exception();
        // If the count was 7 and still is, nothing was given, so the purchase and the payment are
        // undone. If it has moved on to 8, the player keeps that reward and both stand.
        if (_finance.GivenCount() == givenBefore) {
            _model.RevokePurchase(item->Id, purchaseBefore);
            if (wasPaid) Refund(*item->Price);
        }
    }

    // Only now is anything shown. A player who quits at the first window keeps the other rewards too, and the purchase
    // counts for whoever has waited for it.
    co_await _notices.NotifyEachAsync(std::move(collector));
    if (failure) std::rethrow_exception(failure);
}

void BankItemController::Refund(const IPrice& price) {
    // Only a price in a resource has a cost that can be put back; for other kinds this does
    // nothing.
    if (const auto* resource = dynamic_cast<const IResourcePrice*>(&price))
        _model.Change(resource->Id, resource->Cost());
}

// Windows

IBankScreenWindow* BankItemController::GetWindow(const BankItemDefinition* item) const {
    const IOfferWindowDefinition* wanted = item->Window.get();
    if (!wanted) return nullptr;
    for (IBankScreenWindow* window : _windows.Get())
        if (window->ScreenType() == typeid(*wanted)) return window;
    return nullptr;
}

Task<WindowResultType> BankItemController::ShowDescriptionWindowAsync(
    const BankItemDefinition* item, std::string rootWindow) {
    const IBankScreenWindow* window = GetWindow(item);
    if (!window) co_return WindowResultType::None;
    // The arguments are shared with the screen. Holding them here keeps them alive after it
    // closes, so that its Result can be read; that is None unless the window has set it.
    const auto args = std::make_shared<ScreenArgsWithBankItem>(ScreenArgsWithBankItem{
        {.Definition = item, .RootWindow = std::move(rootWindow), .IsAdaptive = true, .ShowedByClick = true}});
    co_await _screens.ShowAndWaitAsync(typeid(*window), args);
    co_return args->Result;
}

} // namespace Client
