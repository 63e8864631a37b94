#pragma once

#include "base/text/text.h"

#include <optional>
#include <string>
#include <string_view>

namespace Vantor::Text {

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

} // namespace Vantor::Text
