#pragma once

#include "core/json/json_forms.h"

#include <string_view>

namespace Vantor {

// Reads a JSON text into a tree. A byte-order mark before it and zero bytes behind it are passed over. Throws
// FormatError with line and column for a faulty text, and for one that nests deeper than MaxJsonDepth.
Json ParseJson(std::string_view text);

// An object may have several members of one name, of which only the first is ever found. Whether this is another.
bool StandsTwice(const Json& object, const std::string& name, const Json& member);

} // namespace Vantor
