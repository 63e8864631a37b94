#pragma once

#include "base/event.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "economy/finance/prices/price.h"
#include "economy/finance/resources/label_options.h"

namespace Client {

// What the FinanceProcessor knows of a price processor. New ones derive from PriceProcessor.
class IPriceProcessor {
public:
    virtual ~IPriceProcessor() = default;

    virtual const std::type_info& PriceType() const = 0;
    virtual bool IsEnough(const IPrice& price) const = 0;
    virtual Task<> ProcessAsync(const IPrice& price, const PurchaseAdditionalInfo& info) = 0;
    virtual std::string GetLabel(const IPrice& price, LabelOptions options) const = 0;

    // Calls `changed` whenever the answer of IsEnough has become another one.
    Subscription SubscribeEnoughChanged(PricePtr price, std::function<void(bool)> changed, std::source_location place);

    // At the start of every mission: the time to begin watching whatever the prices are paid with.
    virtual Task<> InitializeAsync(CancellationToken) { return {}; }

    // At its end. Those who have subscribed hear no more.
    void Dispose();

protected:
    virtual void Shutdown() {} // the time to stop watching

    // To be called when IsEnough may have other answers than before.
    void SourceChanged() const { _sourceChanged.Raise(); }

private:
    Event<> _sourceChanged;
};

// Knows how prices of one class are paid. docs/economy.md has an example.
//
//     container.Bind<ManagersCardPriceProcessor>().As<IPriceProcessor>();
template <std::derived_from<IPrice> TPrice> class PriceProcessor : public IPriceProcessor {
public:
    // Both are also asked before the processor is initialized.
    virtual bool IsEnough(const TPrice& price) const = 0;
    virtual std::string GetLabel(const TPrice& price, LabelOptions options) const = 0;

    // Takes a price that IsEnough has just agreed to. The arguments live until the task ends.
    virtual Task<> ProcessAsync(const TPrice& price, const PurchaseAdditionalInfo& info) = 0;

private:
    const std::type_info& PriceType() const final { return typeid(TPrice); }
    bool IsEnough(const IPrice& price) const final { return IsEnough(Typed(price)); }
    std::string GetLabel(const IPrice& price, LabelOptions options) const final {
        return GetLabel(Typed(price), options);
    }
    Task<> ProcessAsync(const IPrice& price, const PurchaseAdditionalInfo& info) final {
        return ProcessAsync(Typed(price), info);
    }
    static const TPrice& Typed(const IPrice& price) { return dynamic_cast<const TPrice&>(price); }
};

} // namespace Client
