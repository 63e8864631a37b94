/*
 * Pays the two basic kinds of price: those that cost nothing, and those paid with a resource out
 * of the finance model. One template serves exact and fractional amounts, since it checks and
 * takes Cost() and leaves Amount to the label. While a mission runs, a change in the model makes
 * subscribers' prices be checked again.
 */
#pragma once

#include "economy/finance/finance_model.h"
#include "economy/finance/prices/price_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/resources/game_resource_service.h"
#include "framework/text/localization_helper.h"

namespace Client {

class FreePriceProcessor : public PriceProcessor<FreePrice> {
public:
    bool IsEnough(const FreePrice&) const override { return true; }
    std::string GetLabel(const FreePrice&, LabelOptions) const override {
        return LocalizationHelper::GetTranslation("Finance/Free");
    }
    Task<> ProcessAsync(const FreePrice&, const PurchaseAdditionalInfo&) override { return {}; }
};

// Pays out of the finance model.
template <std::derived_from<IResourcePrice> TPrice> class ResourcePriceProcessor : public PriceProcessor<TPrice> {
public:
    ResourcePriceProcessor(FinanceModel& model, const GameResourceService& looks) : _model(model), _looks(looks) {}

    // Having exactly the cost is enough. A price of 10.7 costs 10, so a player with 10 can pay it.
    bool IsEnough(const TPrice& price) const override { return price.Cost() <= _model.Get(price.Id); }

    std::string GetLabel(const TPrice& price, LabelOptions options) const override {
        return _looks.FormatLabel(price.Id, price.Amount, options);
    }

    // Does not check the balance itself: IsEnough must have agreed just before. The amount is
    // taken before the task is returned.
    Task<> ProcessAsync(const TPrice& price, const PurchaseAdditionalInfo&) override {
        _model.Change(price.Id, -price.Cost());
        return {};
    }

    // The model does not say here which resource changed, so each change raises the event.
    // SubscribeEnoughChanged drops those that leave its own answer as it was.
    Task<> InitializeAsync(CancellationToken) override {
        _amountChanged = _model.AddResourceChanged([this](const RewardViewOptions*) { this->SourceChanged(); });
        return {};
    }

private:
    void Shutdown() override { _amountChanged.End(); }

    FinanceModel& _model;
    const GameResourceService& _looks;
    Subscription _amountChanged;
};

using GameResourcePriceProcessor = ResourcePriceProcessor<GameResourcePrice>;
using GameResourceBigPriceProcessor = ResourcePriceProcessor<GameResourceBigPrice>;

} // namespace Client
