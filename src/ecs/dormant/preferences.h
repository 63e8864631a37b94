#pragma once

#include "ecs/dormant/properties.h"

#include <filesystem>

namespace QEcs::Configuration {

// Two files of properties that are read as one: those that a team shares, and over them a user's own.
class Preferences {
public:
    // A file that does not exist counts as empty.
    explicit Preferences(
        std::filesystem::path shared = "Morvane.properties", std::filesystem::path user = "User.properties");
    explicit Preferences(Properties shared, Properties user = Properties()); // without files

    static Preferences& SharedInstance(); // those of the working folder, until somebody puts others there

    std::string Get(const std::string& key) const { return Merged().Get(key); }
    bool HasKey(const std::string& key) const { return Shared.HasKey(key) || User.HasKey(key); }
    Properties Merged() const;

    // Changes the shared ones, unless they have the key and it reads like this already.
    void Set(const std::string& key, std::string_view value);
    void Reset() { Shared = Properties(); }

    void Refresh();
    void Save() const;

    Properties Shared, User;
    std::filesystem::path SharedPath, UserPath;
};

// The base of a tool's settings, which read their values from preferences.
class AbstractConfigurableConfig {
public:
    virtual ~AbstractConfigurableConfig() = default;
    virtual PropertyMap DefaultProperties() const = 0;
    virtual void Configure(Preferences& preferences) { _preferences = &preferences; }

    std::string ToString() const { return _preferences ? _preferences->Merged().ToString() : ""; }

protected:
    Preferences* _preferences = nullptr;
};

} // namespace QEcs::Configuration
