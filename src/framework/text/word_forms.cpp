/*
 * Replaces each bracketed list of two or three forms with the one that suits the nearest number
 * before it. Numbers are judged by their digits as text, so their size has no limit.
 */
#include "framework/text/word_forms.h"

#include "base/text/text.h"

namespace Vantor {

namespace {

// Takes the last run of digits only, so "1.5" counts as 5. Without digits the answer is "0", which
// leads to the form for many.
std::string_view LastNumber(std::string_view text) {
    constexpr auto digits = "0123456789";
    const auto end = text.find_last_of(digits);
    if (end == std::string_view::npos) return "0";
    return text.substr(0, end + 1).substr(text.find_last_not_of(digits, end) + 1);
}

std::size_t FormFor(std::string_view number, std::size_t forms) {
    if (forms == 2) return number == "1" ? 0 : 1;
    const char ones = number.back();
    // Must come before the test of the last digit: 11 and 12 take the third form, but 21 the first
    // and 22 the second.
    if (number.size() > 1 && number[number.size() - 2] == '1') return 2; // ten to nineteen
    return ones == '1' ? 0 : ones >= '2' && ones <= '4' ? 1 : 2;
}

} // namespace

std::string FitWordsToNumbers(std::string text) {
    for (auto open = text.find('['); open != std::string::npos; open = text.find('[', open + 1)) {
        const auto close = text.find(']', open);
        if (close == std::string::npos) break;
        const auto forms = Text::Split(std::string_view(text).substr(open + 1, close - open - 1), '|');
        // Brackets with another number of parts are ordinary text and stay.
        if (forms.size() != 2 && forms.size() != 3) continue;
        const std::string form(forms[FormFor(LastNumber(std::string_view(text).substr(0, open)), forms.size())]);
        text.replace(open, close - open + 1, form);
    }
    return text;
}

} // namespace Vantor
