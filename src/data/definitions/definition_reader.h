#pragma once

#include "data/definitions/db_collection.h"

#include <optional>
#include <string>
#include <vector>

namespace Vantor {

// Reads a table of definitions as people write it. `name` is that of its file. Each fault becomes a line in `faults`,
// and the rest of the table is read all the same; there is no table only when it cannot be told whose records it has.
std::optional<IDbCollection> ReadDefinitions(
    TypeRegistry& types, std::string_view name, std::string_view text, std::vector<std::string>& faults);

} // namespace Vantor
