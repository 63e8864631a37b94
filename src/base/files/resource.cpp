#include "base/files/resource.h"

#include "base/files/files.h"

namespace Vantor {

namespace {

std::filesystem::path FindContent() {
    const auto own = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    for (auto above = own; above.has_relative_path(); above = above.parent_path())
        if (is_directory(above / "content")) return above / "content";
    return own / "content";
}

} // namespace

std::filesystem::path& ContentFolder() {
    static std::filesystem::path folder = FindContent();
    return folder;
}

bool IsContent(const std::filesystem::path& file) {
    const std::string name = file.filename();
    return !name.starts_with('.') && !name.starts_with('#') && !name.ends_with('~');
}

std::string Resource::Text(std::string_view name) {
    for (const auto& file : Files::List(ContentFolder(), std::string(name) + ".*"))
        if (auto text = Files::ReadText(file)) return *text;
    throw KeyNotFoundError("There is no '" + std::string(name) + "' in " + ContentFolder().string());
}

} // namespace Vantor
