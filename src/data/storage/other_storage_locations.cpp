/*
 * Offers the same storage interface without save files of its own: one location keeps contents in
 * the preferences, the other in a map in memory that only AddFile fills. Both pass what they find
 * through Take, which turns a failing taker into the answer false. Nothing is set aside then, and
 * the stored contents stay as they were.
 */
#include "data/storage/other_storage_locations.h"

#include "base/files/preferences.h"
#include "base/log.h"
#include "base/text/text.h"
#include "core/encoding/base_encoder.h"

namespace Vantor {

namespace {

std::string KeyOf(std::string_view fileName) { return "Storage_" + std::string(fileName); }

bool Take(const std::string& fileName, std::string_view contents, const IStorageLocation::Taker& take) {
    try {
        take(contents);
        return true;
    } catch (...) {
        Log::Exception(fileName);
        return false;
    }
}

} // namespace

bool PlayerPrefsStorageLocation::Read(const std::string& fileName, const Taker& take) {
    Log::Info("{0} Try load data ({0})", fileName);
    const std::string text = _preferences.Text(KeyOf(fileName), "");
    if (text.empty()) return false;
    // Decoding happens inside the taker given to Take, so text that is not valid Base64 also ends
    // in a log entry and false instead of an exception for the caller.
    return Take(fileName, text, [&](std::string_view encoded) {
        const std::vector<std::uint8_t> bytes = Base64Encoder::FromBase64String(encoded);
        // The view points into bytes, which end with this call; a taker that wants to keep the
        // contents must copy them.
        take({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    });
}

Task<bool> PlayerPrefsStorageLocation::Write(std::string fileName, std::string contents) {
    if (!_writeEnabled) co_return false;
    const std::span bytes(reinterpret_cast<const std::uint8_t*>(contents.data()), contents.size());
    // Preferences hold text, while contents may be any bytes, hence Base64. Saving the preferences
    // is left to Flush.
    _preferences.Set(KeyOf(fileName), Base64Encoder::ToBase64String(bytes));
    co_return true;
}

bool PlayerPrefsStorageLocation::Flush() { return _preferences.Save(); }

void PlayerPrefsStorageLocation::DeleteAllVersions(const std::string& fileName) {
    _preferences.Delete(KeyOf(fileName));
}

std::vector<std::string> PlayerPrefsStorageLocation::GetAllVersions(const std::string& fileName) const {
    return _preferences.Has(KeyOf(fileName)) ? std::vector{fileName} : std::vector<std::string>();
}

void MemoryStorageLocation::AddFile(const std::string& fileName, std::string contents) {
    // Names are keyed in lower case here and in each lookup, so "Profile" and "profile" are one
    // file. A second one is refused and the first stays.
    if (!_files.emplace(Text::ToLower(fileName), std::move(contents)).second)
        throw ArgumentError("There is a file of that name", "fileName");
}

bool MemoryStorageLocation::Read(const std::string& fileName, const Taker& take) {
    Log::Info("{0} Try load data ({0})", fileName);
    const auto file = _files.find(Text::ToLower(fileName));
    if (file != _files.end()) return Take(fileName, file->second, take);
    Log::Info("file not exists: {0}", fileName);
    return false;
}

// This is no coroutine, so it throws at the call itself and not when the task is awaited.
Task<bool> MemoryStorageLocation::Write(std::string, std::string) {
    throw InvalidOperationError("MemoryStorageService: Cannot write to read-only storage!");
}

void MemoryStorageLocation::DeleteAllVersions(const std::string& fileName) { _files.erase(Text::ToLower(fileName)); }

std::vector<std::string> MemoryStorageLocation::GetAllVersions(const std::string& fileName) const {
    return _files.contains(Text::ToLower(fileName)) ? std::vector{fileName} : std::vector<std::string>();
}

} // namespace Vantor
