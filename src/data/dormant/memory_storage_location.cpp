/*
 * Keeps texts in a map under names in small letters and lends them to readers. AddFile fills it,
 * while Write refuses.
 */
#include "data/dormant/memory_storage_location.h"

#include "base/error.h"
#include "base/log.h"
#include "base/text/text.h"

namespace Vantor {

void MemoryStorageLocation::AddFile(const std::string& fileName, std::string contents) {
    // emplace leaves a present entry alone, so the old contents survive the throw.
    if (!_files.emplace(Text::ToLower(fileName), std::move(contents)).second)
        throw ArgumentError("There is a file of that name", "fileName");
}

bool MemoryStorageLocation::Read(const std::string& fileName, const Taker& take) {
    Log::Info("{0} Try load data ({0})", fileName);
    const auto file = _files.find(Text::ToLower(fileName));
    if (file == _files.end()) {
        Log::Info("file not exists: {0}", fileName);
        return false;
    }
    // An exception from the taker is logged and answered with false, just as a missing file is. A
    // caller who must tell them apart has to catch within its taker.
    try {
        take(file->second);
        return true;
    } catch (...) {
        Log::Exception(fileName);
        return false;
    }
}

Task<bool> MemoryStorageLocation::Write(std::string, std::string) {
    // This is no coroutine, so it throws at the call itself and not when a task is awaited.
    throw InvalidOperationError("MemoryStorageService: Cannot write to read-only storage!");
}

void MemoryStorageLocation::DeleteAllVersions(const std::string& fileName) { _files.erase(Text::ToLower(fileName)); }

std::vector<std::string> MemoryStorageLocation::GetAllVersions(const std::string& fileName) const {
    return _files.contains(Text::ToLower(fileName)) ? std::vector{fileName} : std::vector<std::string>();
}

} // namespace Vantor
