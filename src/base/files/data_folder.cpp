#include "base/files/data_folder.h"

#include "base/error.h"

#include <cstdlib>

namespace Vantor {

namespace {

std::filesystem::path Variable(const char* name) {
    const char* value = std::getenv(name);
    return value ? value : "";
}

} // namespace

DataFolder DataFolder::OfPlayer() {
    std::filesystem::path shared = Variable("XDG_DATA_HOME");
    if (!shared.is_absolute()) shared = Variable("HOME") / ".local/share";
    if (!shared.is_absolute()) throw Error("HOME does not name the player's folder");
    return DataFolder(shared / "driftmill");
}

std::filesystem::path DataFolder::operator/(std::string_view name) const {
    const std::filesystem::path inside = std::filesystem::path(name).lexically_normal();
    if (inside.is_absolute() || (!inside.empty() && *inside.begin() == ".."))
        throw ArgumentError("'" + std::string(name) + "' leads out of the data folder", "name");
    return _folder / inside;
}

} // namespace Vantor
