#pragma once

#include "base/namespace.h"

#include <filesystem>
#include <string>
#include <string_view>

namespace Vantor {

// The folder content/, with all that comes with the program. It lies beside the program, or above it in the tree of the
// sources. A test may put another one here.
std::filesystem::path& ContentFolder();

// False for what editors and file managers leave there: ".hut.json.swp", "hut.json~", "#hut.json#", ".DS_Store".
bool IsContent(const std::filesystem::path& file);

// What the program has to know before it loads any asset.
namespace Resource {

// The text of a file right in content/, by its name without the ending: Text("version") is that of version.json. An
// unknown name throws KeyNotFoundError.
std::string Text(std::string_view name);

} // namespace Resource
} // namespace Vantor
