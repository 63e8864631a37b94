#include "base/files/files.h"

#include "base/text/text.h"

#include <fcntl.h>
#include <fnmatch.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <memory>
#include <random>
#include <system_error>

namespace Vantor {

using Path = std::filesystem::path;

namespace {

constexpr std::string_view DraftEnding = ".draft";

struct Close {
    void operator()(std::FILE* file) const { std::fclose(file); }
};
using Stream = std::unique_ptr<std::FILE, Close>;

// A file on its way to another name. What is left under this one goes in the end.
struct Temporary {
    ~Temporary() { ::unlink(Name.c_str()); }
    std::string Name;
};

FileError Refused(std::string_view what, const Path& file, int reason = errno) {
    return FileError(Text::Format("Cannot {0} {1}: {2}", what, file.native(), std::generic_category().message(reason)));
}

Path LastOf(const Path& file) { return file.native() + ".last"; }

template <class Content> std::optional<Content> ReadWhole(const Path& file) {
    const Stream stream(std::fopen(file.c_str(), "rb"));
    if (!stream && errno == ENOENT) return {};
    struct stat status;
    if (!stream || ::fstat(::fileno(stream.get()), &status) != 0) throw Refused("read", file);
    Content content;
    content.resize(static_cast<std::size_t>(status.st_size));
    content.resize(std::fread(content.data(), 1, content.size(), stream.get()));
    if (std::ferror(stream.get())) throw Refused("read", file);
    return content;
}

// Gives a file one more name; a copy gets it where the file system knows no links. Returns false when there is no file.
bool AddName(const Path& file, const Path& name) {
    std::error_code error;
    create_hard_link(file, name, error);
    if (error == std::errc::no_such_file_or_directory) return false;
    if (error) copy_file(file, name, error);
    if (error) throw Refused("keep", file, error.value());
    return true;
}

void Rename(const Path& from, const Path& to) {
    if (std::rename(from.c_str(), to.c_str()) != 0) throw Refused("write", to);
}

// Makes sure that the names in a folder outlive a power cut. Not every file system can promise that.
void FlushNames(const Path& folder) {
    const int descriptor = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (descriptor < 0) return;
    ::fsync(descriptor);
    ::close(descriptor);
}

bool Matches(const Path& file, std::string_view pattern) {
    return ::fnmatch(std::string(pattern).c_str(), file.filename().c_str(), FNM_CASEFOLD | FNM_PERIOD) == 0;
}

} // namespace

std::optional<std::vector<std::uint8_t>> Files::Read(const Path& file) {
    return ReadWhole<std::vector<std::uint8_t>>(file);
}

std::optional<std::string> Files::ReadText(const Path& file) { return ReadWhole<std::string>(file); }

void Files::Write(const Path& file, std::string_view content, Previous previous) {
    Write(file, std::span(reinterpret_cast<const std::uint8_t*>(content.data()), content.size()), previous);
}

void Files::Write(const Path& file, std::span<const std::uint8_t> content, Previous previous) {
    const Path folder = absolute(file).parent_path();
    std::error_code error;
    create_directories(folder, error);
    if (error) throw Refused("write", file, error.value());

    const auto number = std::random_device()();
    const Temporary draft{Text::Format("{0}.{1}{2}", file.native(), number, DraftEnding)};
    {
        const Stream stream(std::fopen(draft.Name.c_str(), "wbx"));
        if (!stream || std::fwrite(content.data(), 1, content.size(), stream.get()) != content.size() ||
            std::fflush(stream.get()) != 0 || ::fsync(::fileno(stream.get())) != 0)
            throw Refused("write", file);
    }
    const Temporary last{Text::Format("{0}.{1}{2}", LastOf(file).native(), number, DraftEnding)};
    const bool keepsLast = previous == KeepLast && AddName(file, last.Name);
    Rename(draft.Name, file);
    if (keepsLast) Rename(last.Name, LastOf(file));
    FlushNames(folder);
}

std::vector<Path> Files::List(const Path& folder, std::string_view pattern) {
    std::vector<Path> files;
    std::error_code error;
    std::filesystem::directory_iterator item(folder, error);
    for (; !error && item != end(item); item.increment(error)) {
        std::error_code gone;
        if (item->is_regular_file(gone) && Matches(item->path(), pattern)) files.push_back(item->path());
    }
    if (error && error != std::errc::no_such_file_or_directory) throw Refused("list", folder, error.value());
    std::ranges::sort(
        files, [](const Path& a, const Path& b) { return Text::CompareIgnoreCase(a.native(), b.native()) < 0; });
    return files;
}

void Files::Remove(const Path& file) {
    for (const Path& each : {LastOf(file), file})
        if (::unlink(each.c_str()) != 0 && errno != ENOENT) throw Refused("remove", each);
}

void Files::RemoveDrafts(const Path& folder) {
    std::error_code error; // what stays does no harm
    std::filesystem::recursive_directory_iterator item(folder, error);
    for (; !error && item != end(item); item.increment(error))
        if (Matches(item->path(), "*.draft*")) ::unlink(item->path().c_str());
}

} // namespace Vantor
