/*
 * Keeps each file under a name that carries the number of a build, and finds the newest usable one
 * again. Read goes from the current file over its backup to older builds until the taker accepts
 * one. Write leaves the work to another thread where it can, and _writing holds the last of these
 * writes. Reading and deleting wait for it first. A Read that throws switches writing off, and it
 * stays off until SetWriteEnabled turns it on.
 */
#include "data/storage/file_storage_location.h"

#include "base/files/files.h"
#include "base/log.h"
#include "base/tasks/waits.h"
#include "core/text/strings.h"
#include "data/updates/version_service.h"

#include <algorithm>

namespace Vantor {

using Path = std::filesystem::path;

namespace {

void LogFailure(const std::string& fileName, const Path& file) {
    Log::Error(
        "File {0} at path {1} generated exception {2}.", fileName, file.native(), ToText(std::current_exception()));
}

// Counts up to the first free name: with "Profile-012.save.broken1" there, the file becomes
// "Profile-012.save.broken2". The search matters because rename would replace an existing file
// without a word.
void SetAside(const Path& file) {
    int number = 1;
    const auto nameOf = [&] { return Path(Text::Format("{0}.broken{1}", file.native(), number)); };
    while (exists(nameOf())) ++number;
    rename(file, nameOf());
}

} // namespace

bool FileStorageLocation::Read(const std::string& fileName, const Taker& take) {
    // A write still under way could otherwise leave the reader with the file before it.
    Flush();
    try {
        return ReadNewestUsable(fileName, take);
    } catch (...) {
        SetWriteEnabled(false); // or the next write would replace what may be sound
        throw;
    }
}

bool FileStorageLocation::ReadNewestUsable(const std::string& fileName, const Taker& take) const {
    const bool isReadOnly = _options.Versions == VersionHandling::SaveGameInfo;
    // Each pass returns, throws or renames the file it tried, so the next one meets another. When
    // "Profile-012.save" is damaged it is set aside, its ".last" takes the name and is tried, and
    // if that fails too, perhaps "Profile-010.save" follows. With no file left, the name for
    // writing is tried, and the answer is false.
    for (;;) {
        if (!isReadOnly) RestoreBackups();
        const Path file = GetFileNameForRead(fileName);
        Log::Info("{0} Try load data ({1})", fileName, file.native());
        try {
            if (const auto contents = _options.Storage->Read(file)) {
                take(*contents);
                return true;
            }
            Log::Info("file not exists: {0}", fileName);
            return false;
        } catch (const FileError&) {
            throw; // that says nothing about its contents
        } catch (...) {
            LogFailure(fileName, file);
        }
        if (isReadOnly) return false;
        SetAside(file);
    }
}

void FileStorageLocation::RestoreBackups() const {
    for (const StoredFile& last : ListFiles(Text::Format("*.{0}.last", _options.SaveExt))) {
        // Without an argument this cuts off ".last". The backup moves only where the file itself
        // is gone, since one that is still there is newer.
        const Path file = Path(last.Path).replace_extension();
        if (!exists(file)) rename(last.Path, file);
    }
}

Task<bool> FileStorageLocation::Write(std::string fileName, std::string contents) {
    if (!_writeEnabled) co_return false;
    const Path file = GetFileNameForWrite(fileName);
    auto write = [before = _writing, storage = _options.Storage, file, contents = std::move(contents)]() mutable {
        // Waiting for the earlier write keeps the order, so old contents never land on top of new
        // ones. It is wait and not get, because a failure of that write must not stop this one.
        // Emptying the future keeps finished writes from holding on to each other in a growing
        // chain.
        if (before.valid()) std::exchange(before, {}).wait();
        storage->Write(file, std::exchange(contents, {}));
    };
    // Where no thread is to be had, this one writes. That second try needs `write` whole: no move.
    const std::shared_future<void> writing = std::async(std::launch::async | std::launch::deferred, write).share();
    // Set before the coroutine suspends, so that Flush and the next Write find this one. Below,
    // the local copy is used, as another Write may have replaced the member by then.
    _writing = writing;
    // A deferred write never becomes ready by itself. Its status is not a timeout either, so the
    // wait ends and get runs it on this thread.
    co_await WaitUntil([&] { return writing.wait_for(std::chrono::seconds(0)) != std::future_status::timeout; });
    try {
        writing.get();
    } catch (...) {
        LogFailure(fileName, file);
        co_return false;
    }
    Log::Info("Success save {0}", fileName);
    co_return true;
}

// Waiting for the last write is enough, as it has waited for those before it. The answer is for
// that last one alone, and true when nothing was ever written.
bool FileStorageLocation::Flush() {
    try {
        if (_writing.valid()) _writing.get();
        return true;
    } catch (...) {
        return false; // the task that writes has it logged
    }
}

void FileStorageLocation::DeleteAllVersions(const std::string& fileName) {
    // A write that ended later would bring the file back.
    Flush();
    // The second round finds the backups and what was set aside, which carry one more ending after
    // the extension.
    for (const std::string_view ending : {"", ".*"}) {
        for (const StoredFile& file : ListFiles(Text::Format("*.{0}{1}", _options.SaveExt, ending)))
            if (Text::EqualsIgnoreCase(file.Name, fileName)) Files::Remove(file.Path);
    }
}

std::vector<std::string> FileStorageLocation::GetAllVersions(const std::string& fileName) const {
    std::vector<std::string> paths;
    for (const StoredFile& file : ListVersions(fileName)) paths.push_back(file.Path);
    return paths;
}

Path FileStorageLocation::GetFileNameForRead(const std::string& fileName) const {
    if (_options.Versions == VersionHandling::ExplicitFileName) return GetFileNameForWrite(fileName);
    if (_options.Versions == VersionHandling::SaveGameInfo) {
        const FullSaveGameInfo& info = _options.SaveGameInfo;
        const auto isIt = [&](const std::string& name) { return name.starts_with(fileName); };
        const auto name = std::ranges::find_if(info.FileNames, isIt);
        return name == info.FileNames.end() ? Path() : GetFullPath(*name, info.Version);
    }
    const std::vector<StoredFile> files = ListVersions(fileName);
    // A file without a number counts as version 0, so it is chosen only when no numbered one is
    // left.
    const auto newest = std::ranges::max_element(files, {}, &StoredFile::Version);
    return newest == files.end() ? GetFileNameForWrite(fileName) : newest->Path;
}

Path FileStorageLocation::GetFileNameForWrite(const std::string& fileName) const {
    if (_options.Versions == VersionHandling::SaveGameInfo)
        throw ArgumentError("The files of one certain build can only be read", "versions");
    return GetFullPath(fileName, _options.Versions == VersionHandling::Automatic ? VersionService::VersionCode() : 0);
}

FullSaveGameInfo FileStorageLocation::GetVersionFiles(int version) const {
    FullSaveGameInfo info{.Version = version};
    for (const StoredFile& file : ListFiles("*." + _options.SaveExt)) {
        if (file.Version != version) continue;
        info.FileNames.push_back(file.Name);
        info.FilePaths.push_back(file.Path);
    }
    return info;
}

std::vector<FileStorageLocation::StoredFile> FileStorageLocation::ListFiles(std::string_view pattern) const {
    std::vector<StoredFile> files;
    for (const Path& path : Files::List(_options.SavesDirectory, pattern)) {
        std::string name = path.filename();
        name.resize(Text::ToLower(name).rfind("." + _options.SaveExt));
        // For "Profile-012", digits is 8, the version 12 and the name "Profile". Where no number
        // follows the last hyphen, the name stays whole and the version is 0.
        const std::size_t digits = name.rfind('-') + 1; // 0 without a hyphen
        const auto version = digits > 0 ? Text::ParseNumber<int>(name.substr(digits)) : std::nullopt;
        if (version) name.resize(digits - 1);
        files.push_back({std::move(name), version.value_or(0), path});
    }
    return files;
}

std::vector<FileStorageLocation::StoredFile> FileStorageLocation::ListVersions(std::string_view fileName) const {
    // Files of newer builds are passed over: build 12 takes 10 and 12, but not 14. With an
    // explicit file name the limit is 0, which leaves those without a number.
    const int newest = _options.Versions == VersionHandling::Automatic ? VersionService::VersionCode() : 0;
    std::vector<StoredFile> files = ListFiles("*." + _options.SaveExt);
    std::erase_if(files,
        [&](const StoredFile& file) { return file.Version > newest || !Text::EqualsIgnoreCase(file.Name, fileName); });
    return files;
}

Path FileStorageLocation::GetFullPath(std::string_view fileName, int version) const {
    return _options.SavesDirectory / (version < 1
                                             ? Text::Format("{0}.{1}", fileName, _options.SaveExt)
                                             : Text::Format("{0}-{1:000}.{2}", fileName, version, _options.SaveExt));
}

} // namespace Vantor
