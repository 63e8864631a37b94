#pragma once

#include "base/namespace.h"

#include <string>
#include <string_view>
#include <vector>

namespace Vantor {

// Splits delimited text, as spreadsheets export it, into records: the fields of one line each. A field between two
// qualifiers may hold delimiters and line ends, and a doubled qualifier inside stands for one. Blanks in front of a
// field are dropped, and so are blank lines. No text is refused: a qualifier that is never closed holds to the end.
std::vector<std::vector<std::string>> ParseCsv(std::string_view text, char delimiter, char qualifier);

} // namespace Vantor
