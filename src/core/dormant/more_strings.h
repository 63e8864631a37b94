#pragma once

#include "base/namespace.h"

#include <string>
#include <string_view>
#include <vector>

// More operations on texts, beside those of text.h and strings.h.
namespace Vantor::Text {

// The text in at most that many characters. Where it is longer, the last three of them are dots.
std::string ClampWithEllipsis(std::string_view text, int maxLength);

// As Replace, whatever the letter case of what is found.
std::string ReplaceIgnoreCase(std::string_view text, std::string_view what, std::string_view by);

// The text with another character at one position. One outside the text throws OutOfRangeError.
std::string ReplaceAt(std::string_view text, int index, std::string_view character);

// "1,2,,3" is 1, 2 and 3. One part that is no number spoils it all: the answer is empty.
std::vector<int> SplitIntArray(std::string_view text, char separator);
std::vector<long long> SplitLongArray(std::string_view text, char separator);
std::vector<float> SplitFloatArray(std::string_view text, char separator);

} // namespace Vantor::Text
