#pragma once

#include "base/error.h"
#include "ecs/components/dictionary.h"

#include <string>
#include <string_view>

namespace QEcs::Configuration {

// A line has no "=".
class InvalidKeyPropertiesException : public Error {
public:
    explicit InvalidKeyPropertiesException(const std::string& key) : Error("Invalid key: " + key), Key(key) {}
    std::string Key;
};

using PropertyMap = Dictionary<std::string, std::string>;

// Settings for tools, as texts by key:
//
//     # a comment
//     root = content
//     folders = ${root}/bodies, \
//               ${root}/sprites
class Properties {
public:
    explicit Properties(std::string_view text = {});
    explicit Properties(PropertyMap values) : _values(std::move(values)) {}

    // Empty for an unknown key. Placeholders that name a key give its value as it stands; others stay.
    std::string Get(const std::string& key) const;
    bool HasKey(const std::string& key) const { return _values.Find(key); }
    const PropertyMap& ToDictionary() const { return _values; } // in their order, with their placeholders

    // Blanks around key and value are dropped; "\n" and "\t" in a value stand for a line end and a tab.
    void Set(std::string_view key, std::string_view value);
    void AddProperties(const PropertyMap& values, bool overwriteExisting);
    void RemoveProperty(const std::string& key) { _values.Remove(key); }

    std::string ToString() const;         // what stands between commas gets a line of its own
    std::string ToMinifiedString() const; // a line for each key

private:
    PropertyMap _values;
};

} // namespace QEcs::Configuration
