/*
 * Keeps a file's contents as one Base64 text, so that arbitrary bytes fit into a store of texts.
 * The operations meet in the key that KeyOf builds, and there is one entry per name: a new write
 * replaces the last, with no older version to fall back on.
 */
#include "data/storage/player_prefs_storage_location.h"

#include "base/files/preferences.h"
#include "base/log.h"
#include "core/encoding/base_encoder.h"

namespace Vantor {

static std::string KeyOf(std::string_view fileName) { return "Storage_" + std::string(fileName); }

bool PlayerPrefsStorageLocation::Read(const std::string& fileName, const Taker& take) {
    Log::Info("{0} Try load data ({0})", fileName);
    const std::string text = _preferences.Text(KeyOf(fileName), "");
    if (text.empty()) return false;
    // An exception from decoding or from the taker ends here, so the caller gets false instead.
    try {
        const std::vector<std::uint8_t> bytes = Base64Encoder::FromBase64String(text);
        // The view points into the local bytes, so a taker must copy what it wants to keep.
        take({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
        return true;
    } catch (...) {
        Log::Exception(fileName);
        return false;
    }
}

Task<bool> PlayerPrefsStorageLocation::Write(std::string fileName, std::string contents) {
    if (!_writeEnabled) co_return false;
    const std::span bytes(reinterpret_cast<const std::uint8_t*>(contents.data()), contents.size());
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

} // namespace Vantor
