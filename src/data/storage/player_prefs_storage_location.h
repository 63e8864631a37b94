#pragma once

#include "data/storage/storage_location.h"

namespace Vantor {

class Preferences;

// Keeps small files in the player's preferences: "level_data" as Base64 under the key "Storage_level_data".
class PlayerPrefsStorageLocation : public IStorageLocation {
public:
    explicit PlayerPrefsStorageLocation(Preferences& preferences) : _preferences(preferences) {}

    bool Read(const std::string& fileName, const Taker& take) override;
    Task<bool> Write(std::string fileName, std::string contents) override;
    bool Flush() override;
    void SetWriteEnabled(bool enabled) override { _writeEnabled = enabled; }
    void DeleteAllVersions(const std::string& fileName) override;
    std::vector<std::string> GetAllVersions(const std::string& fileName) const override;

private:
    Preferences& _preferences;
    bool _writeEnabled = true;
};

} // namespace Vantor
