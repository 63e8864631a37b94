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
// What parts the thousands, besides comma and point: in France a narrow space, in Switzerland an apostrophe.
constexpr std::string_view Gaps[] = {" ", "\u00A0", "\u202F", "'", "\u2019"};

// The first run of digits, with the separators inside it. Behind a point no gap belongs to it.
std::string_view FindNumber(std::string_view price) {
    price.remove_prefix(std::min(price.find_first_of(Digits), price.size()));
    std::size_t end = price.find_first_not_of("0123456789, \u00A0\u202F'\u2019");
    if (end < price.size() && price[end] == '.') end = price.find_first_not_of("0123456789.,", end);
    price = price.substr(0, end);
    return price.substr(0, price.find_last_of(Digits) + 1);
}

// "12,000" and "1,234,567", but not "4,99".
bool HasGroups(std::string_view digits, char separator) {
    const std::vector<std::string_view> groups = Text::Split(digits, separator);
    return groups.size() > 1 && !digits.starts_with('0') &&
           std::all_of(groups.begin() + 1, groups.end(), [](auto& group) { return group.size() == 3; });
}

// Of two kinds of separators the last one is the decimal point. One kind alone may also part the thousands.
std::string WithoutGroups(std::string digits) {
    const std::size_t last = digits.find_last_of(".,");
    if (last == std::string::npos) return digits;
    const char separator = digits[last], other = separator == '.' ? ',' : '.';
    if (std::erase(digits, other) == 0 && HasGroups(digits, separator)) std::erase(digits, separator);
    return digits;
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
    std::string digits(number);
    for (const std::string_view gap : Gaps) digits = Text::Replace(digits, gap, "");
    const auto price = Text::ParseNumber<float>(WithoutGroups(std::move(digits)));
    if (!price || !std::isfinite(*price * mult)) return "";
    return Text::Replace(originalPrice, number, CurrencyText(*price * mult));
}

std::string MakeFakeDiscountPercent(float mult) { return mult > 0 ? ToText((1 - 1 / mult) * 100) : ""; }

} // namespace Vantor
