#pragma once

#include "base/event.h"
#include "base/services/lazy_binding.h"
#include "base/tasks/task.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/bank_screen_window.h"

namespace Vantor {
class IGameClock;
class ScreenManager;
} // namespace Vantor

namespace Client {

class FinanceHelper;
class FinanceProcessor;
class NoticeController;

struct PurchaseOptions {
    bool EnableNotifications = true;   // a dialog tells of a failure
    bool ForceCanPurchaseTrue = false; // the filters are not asked
};

// An item's filters do not let the player buy it now.
class PurchaseRefused : public Cancelled {
public:
    explicit PurchaseRefused(const BankItemDefinition& item) : _message("Cannot purchase " + ToText(item)) {}
    const char* what() const noexcept override { return _message.c_str(); }

private:
    std::string _message;
};

// The counter of the shop: whoever shows or sells an item asks here. It keeps nothing itself; when items were seen and
// bought is in the FinanceModel.
//
//     for (const BankItemDefinition* item : _bank.GetVisibleItems(true)) …
//     co_await _bank.BuyItemAsync(item);
class BankItemController {
public:
    using Windows = LazyBinding<std::vector<IBankScreenWindow*>>;

    BankItemController(const IDbContext& configs, const IGameClock& clock, FinanceModel& model,
        FinanceProcessor& finance, FinanceHelper& helper, NoticeController& notices, const GameTagsModel& tags,
        QEcs::SystemContext& system, ScreenManager& screens, const Windows& windows);

    // What is on display, in the shop itself or elsewhere: all of it, or what has a certain filter. In the order of the
    // table. To be listed here is to be seen, which starts the time of an offer.
    std::vector<const BankItemDefinition*> GetVisibleItems(bool inBankWindow) { return List(inBankWindow, nullptr); }
    template <class TFilter> std::vector<const BankItemDefinition*> GetVisibleItems(bool inBankWindow) {
        return List(inBankWindow, &BankItemDefinition::Has<TFilter>);
    }

    // The same one by one, for those who ask many times a second: it takes no memory.
    template <class TFilter> void ForEachVisibleItem(bool inBankWindow, const auto& visit) {
        Visit(inBankWindow, &BankItemDefinition::Has<TFilter>, std::ref(visit));
    }

    // What an item's filters say. Asking starts nothing, and the price does not count here.
    bool CanView(const BankItemDefinition* item, bool inBankWindow) const;
    bool CanPurchase(const BankItemDefinition* item) const;
    float GetRemainTimeSec(const BankItemDefinition* item) const; // the longest of their times; 0 without any

    // Pays and grants, and ends when the notices have been seen. It throws nothing but PurchaseRefused; only
    // ItemPurchased tells of success. When the grant fails before it has given anything, a price in a resource is given
    // back. An item that is not of the table must live until the task ends.
    Task<> BuyItemAsync(const BankItemDefinition* item, PurchaseOptions options = {}, PurchaseAdditionalInfo info = {});
    Event<const BankItemDefinition&> ItemPaid, ItemPurchased; // before and after the grant; both before any notice

    // Only grants. The item counts as bought, unless that fails before it has given anything.
    Task<> ProcessRewardAsync(const BankItemDefinition* item, bool isPurchase, bool silent);

    // The screen that describes an item; null when it has none, or the mission lacks it. Then the answer is None.
    IBankScreenWindow* GetWindow(const BankItemDefinition* item) const;
    Task<WindowResultType> ShowDescriptionWindowAsync(const BankItemDefinition* item, std::string rootWindow);

private:
    using ItemVisitor = std::function<void(const BankItemDefinition* item)>;

    std::vector<const BankItemDefinition*> List(bool inBankWindow, bool (BankItemDefinition::*isWanted)() const);
    void Visit(bool inBankWindow, bool (BankItemDefinition::*isWanted)() const, const ItemVisitor& visit);
    ViewFilterCtx CreateCtx(const BankItemDefinition& item, std::optional<bool> inBankWindow = {}) const;

    Task<> GrantAsync(const BankItemDefinition* item, bool isPurchase, bool silent, bool wasPaid);
    void Refund(const IPrice& price);

    const IDbContext& _configs;
    const IGameClock& _clock;
    FinanceModel& _model;
    FinanceProcessor& _finance;
    FinanceHelper& _helper;
    NoticeController& _notices;
    const GameTagsModel& _tags;
    QEcs::SystemContext& _system;
    ScreenManager& _screens;
    const Windows& _windows;
};

} // namespace Client
