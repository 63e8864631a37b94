#pragma once

#include "data/definitions/db_context.h"

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace Vantor {

// What the game relies on beyond the descriptions of its types. Adds a line for each fault (see DescribeFault). Rules
// run once all references are sound, so they may follow every pointer.
using ContentRule = std::function<void(const IDbContext& configs, std::vector<std::string>& faults)>;

// Checks what stands under `content` and makes `packed` the folder that the game loads: the definitions in their strict
// form, everything else as links. Returns all faults; where there is one, the folder stays as it was.
std::vector<std::string> PackContent(TypeRegistry& types, const std::vector<ContentRule>& rules,
    const std::filesystem::path& content, const std::filesystem::path& packed);

} // namespace Vantor
