/*
 * Shortens and replaces texts and splits them into numbers. ClampWithEllipsis and ReplaceAt
 * measure with Length and Substring, while ReplaceIgnoreCase works with the byte offsets of the
 * strings, so positions of the two kinds must not be mixed. The three splitting functions differ
 * only in the number type that they give to SplitNumbers.
 */
#include "core/dormant/more_strings.h"

#include "base/error.h"
#include "core/text/strings.h"

#include <algorithm>

namespace Vantor::Text {

std::string ClampWithEllipsis(std::string_view text, int maxLength) {
    constexpr std::string_view ellipsis = "...";
    // A negative limit counts as 0 and gives an empty text.
    const auto most = static_cast<std::size_t>(std::max(maxLength, 0));
    if (Length(text) <= most) return std::string(text);
    // The dots would leave no room for the text itself, so it is simply cut: "abcdef" is "abc" at
    // 3, but "ab..." at 5.
    if (most <= ellipsis.size()) return std::string(Substring(text, 0, most));
    return std::string(Substring(text, 0, most - ellipsis.size())).append(ellipsis);
}

std::string ReplaceIgnoreCase(std::string_view text, std::string_view what, std::string_view by) {
    // An empty text is found everywhere without moving the start on, so the loop would not end.
    if (what.empty()) return std::string(text);
    // Found in the lowered copy, applied to the original: the offsets fit only as long as ToLower
    // keeps the length of each character in bytes.
    const std::string searched = ToLower(text), wanted = ToLower(what);
    std::string result;
    std::size_t start = 0;
    for (std::size_t found; (found = searched.find(wanted, start)) != searched.npos; start = found + what.size())
        result.append(text.substr(start, found - start)).append(by);
    return result.append(text.substr(start));
}

std::string ReplaceAt(std::string_view text, int index, std::string_view character) {
    // A negative index becomes a huge number here, so the one comparison refuses both ends.
    const auto at = static_cast<std::size_t>(index);
    if (at >= Length(text)) throw OutOfRangeError(Format("The text has no character {0}", index));
    return std::string(Substring(text, 0, at)).append(character).append(Substring(text, at + 1));
}

namespace {

template <class T> std::vector<T> SplitNumbers(std::string_view text, char separator) {
    std::vector<T> numbers;
    for (const std::string_view part : Split(text, separator)) {
        if (part.empty()) continue;
        const auto number = ParseNumber<T>(part);
        // Drops the numbers already read as well. The caller cannot tell this from a text without
        // any parts.
        if (!number) return {};
        numbers.push_back(*number);
    }
    return numbers;
}

} // namespace

std::vector<int> SplitIntArray(std::string_view text, char separator) { return SplitNumbers<int>(text, separator); }
std::vector<long long> SplitLongArray(std::string_view text, char separator) {
    return SplitNumbers<long long>(text, separator);
}
std::vector<float> SplitFloatArray(std::string_view text, char separator) {
    return SplitNumbers<float>(text, separator);
}

} // namespace Vantor::Text
