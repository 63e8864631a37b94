#include "core/text/price_text.h"

#include "base/text/numbers.h"
#include "base/text/text.h"
#include "core/text/culture.h"
#include "core/text/strings.h"

#include <algorithm>
#include <cmath>

namespace Vantor {

namespace {

constexpr std::string_view Digits = "0123456789";
constexpr std::string_view NoBreakSpace = "\u00A0";

// The first run of digits, with the separators inside it. Behind a point only digits follow, so of "1.234,56" it is
// "1.234".
std::string_view FindNumber(std::string_view price) {
    price.remove_prefix(std::min(price.find_first_of(Digits), price.size()));
    std::size_t size = 0;
    while (size < price.size()) {
        const std::string_view rest = price.substr(size);
        if (rest.starts_with('.')) {
            size = std::min(price.find_first_not_of(Digits, size + 1), price.size());
            break;
        }
        if (rest.starts_with(NoBreakSpace))
            size += NoBreakSpace.size();
        else if (Digits.find(rest.front()) != std::string_view::npos || rest.front() == ',' || rest.front() == ' ')
            ++size;
        else
            break;
    }
    std::string_view number = price.substr(0, size);
    while (number.ends_with(' ') || number.ends_with(NoBreakSpace)) {
        number.remove_suffix(number.ends_with(' ') ? 1 : NoBreakSpace.size());
    }
    return number;
}

// "12,000" and "1,234,567", but not "4,99".
bool HasGroups(std::string_view digits) {
    const std::vector<std::string_view> groups = Text::Split(digits, ',');
    return groups.size() > 1 &&
           std::all_of(groups.begin() + 1, groups.end(), [](auto& group) { return group.size() == 3; });
}

std::string CurrencyText(float amount) {
    std::string text = ToFixedText(amount, CurrentCulture.CurrencyDecimals);
    const std::size_t point = std::min(text.find('.'), text.size());
    if (point < text.size()) text.replace(point, 1, CurrentCulture.DecimalSeparator);
    for (std::size_t at = point; at > 3 && Digits.find(text[at - 4]) != std::string_view::npos; at -= 3) {
        text.insert(at - 3, CurrentCulture.GroupSeparator);
    }
    return text;
}

} // namespace

std::string MakeFakePrice(std::string_view originalPrice, float mult) {
    const std::string_view number = FindNumber(originalPrice);
    std::string digits = Text::Replace(Text::Replace(number, " ", ""), NoBreakSpace, "");
    if (digits.find('.') != std::string::npos || HasGroups(digits)) std::erase(digits, ','); // else it is the point
    const auto price = Text::ParseNumber<float>(digits);
    if (!price || !std::isfinite(*price * mult)) return "";
    return Text::Replace(originalPrice, number, CurrencyText(*price * mult));
}

std::string MakeFakeDiscountPercent(float mult) { return mult > 0 ? ToText((1 - 1 / mult) * 100) : ""; }

} // namespace Vantor
