#pragma once

#include "base/files/preferences.h"

namespace Client {

// The id by which our server knows the player. It is empty until an answer has brought one.
class UserManager {
public:
    explicit UserManager(Preferences& preferences) : _preferences(preferences) {}

    std::string GetUserId() const { return _preferences.Text(Key, ""); }
    void TrySaveUserId(const std::string& id) {
        if (id.size() <= LongestId && id != GetUserId()) _preferences.Set(Key, id);
    }

private:
    static constexpr auto Key = "dmp_user_id";
    static constexpr std::size_t LongestId = 256; // it stays for good, and goes with every record

    Preferences& _preferences;
};

} // namespace Client
