#include "economy/finance/prices/missing_text.h"

#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "framework/text/localization_helper.h"

namespace Client {

std::string MissingText(const PricePtr& price, const FinanceProcessor& finance, const FinanceModel& wallet) {
    const auto* amount = dynamic_cast<const IResourcePrice*>(price.get());
    if (!amount || finance.IsEnough(price)) return "";
    const auto missing = std::make_shared<GameResourceBigPrice>(amount->Id, amount->Cost() - wallet.Get(amount->Id));
    return LocalizationHelper::GetTranslation("Window/Upgrade/Missing", finance.GetLabel(missing));
}

} // namespace Client
