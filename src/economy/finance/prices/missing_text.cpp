/*
 * Asks the finance processor what is lacking of a price and puts its label into a translated text;
 * a null price is answered here, without asking.
 */
#include "economy/finance/prices/missing_text.h"

#include "economy/finance/finance_processor.h"
#include "framework/text/localization_helper.h"

namespace Client {

std::string MissingText(const PricePtr& price, const FinanceProcessor& finance) {
    const PricePtr missing = price ? finance.Missing(price) : nullptr;
    if (!missing) return "";
    return LocalizationHelper::GetTranslation("Window/Upgrade/Missing", finance.GetLabel(missing));
}

} // namespace Client
