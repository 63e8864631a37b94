#pragma once

#include "base/text/text.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Vantor::Text {

// The text in at most that many characters. Where it is longer, the last three of them are dots.
std::string ClampWithEllipsis(std::string_view text, int maxLength);

// As Replace, whatever the letter case of what is found.
std::string ReplaceIgnoreCase(std::string_view text, std::string_view what, std::string_view by);

// The text with another character at one position. One outside the text throws OutOfRangeError.
std::string ReplaceAt(std::string_view text, int index, std::string_view character);

// All elements in their text form, as log lines show them: JoinToString(ids, ", ")
template <class List> std::string JoinToString(const List& list, std::string_view separator) {
    std::string text;
    bool isFirst = true;
    for (const auto& element : list) {
        if (!isFirst) text += separator;
        isFirst = false;
        FormatArgument(element).AppendTo(text, {});
    }
    return text;
}

// A number as people type it into a table: blanks around it and a plus sign do no harm, and fractions are written with
// a point or a comma. Nothing for any other text, and for a number that T cannot hold. T is int, long long, float or
// double.
template <class T> std::optional<T> ParseNumber(std::string_view text);

// "1,2,,3" is 1, 2 and 3. One part that is no number spoils it all: the answer is empty.
std::vector<int> SplitIntArray(std::string_view text, char separator);
std::vector<long long> SplitLongArray(std::string_view text, char separator);
std::vector<float> SplitFloatArray(std::string_view text, char separator);

} // namespace Vantor::Text
