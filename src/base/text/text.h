#pragma once

#include "base/text/format.h"

#include <compare>
#include <string>
#include <string_view>
#include <vector>

// Texts are UTF-8. Lengths and cuts count characters, so none is ever cut in half. Letter case is compared and changed
// for ASCII only.
namespace Vantor::Text {

// Without blanks, those that do not break a line among them, tabs and line ends on both sides.
std::string_view Trim(std::string_view text);
std::vector<std::string_view> Split(std::string_view text, char separator);
std::string Join(const std::vector<std::string>& parts, std::string_view separator);
std::string Replace(std::string_view text, std::string_view what, std::string_view by);

char ToLower(char character);
std::string ToLower(std::string_view text);
bool EqualsIgnoreCase(std::string_view a, std::string_view b);
std::weak_ordering CompareIgnoreCase(std::string_view a, std::string_view b);

std::size_t Length(std::string_view text);
std::string_view Substring(std::string_view text, std::size_t start, std::size_t length = std::string_view::npos);

} // namespace Vantor::Text
