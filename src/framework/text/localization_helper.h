#pragma once

#include "base/text/format.h"

namespace Vantor::LocalizationHelper {

std::string Translate(std::string_view term, std::span<const FormatArgument> inserts);

// A term in the player's language, with its placeholders filled: `GetTranslation("Window/DailyBonus/Day", 3)` is
// "Day 3". Words in brackets take the form that fits the number before them (word_forms.h). An unknown term gives the
// empty text. Placeholders that do not fit are logged and stay as they are.
template <class... Inserts> std::string GetTranslation(std::string_view term, const Inserts&... inserts) {
    return Translate(term, std::initializer_list<FormatArgument>{inserts...});
}

} // namespace Vantor::LocalizationHelper
