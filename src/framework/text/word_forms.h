#pragma once

#include <string>

namespace Vantor {

// Gives the words in a text the form that the number before them asks for. A language lists its forms in brackets: for
// one and for many, or for one, for a few and for many.
//
//     "{0} [day|days]"            1 day, 2 days
//     "{0} [день|дня|дней]"       1 день, 2 дня, 5 дней, 21 день
std::string FitWordsToNumbers(std::string text);

} // namespace Vantor
