#include "ecs/utils/properties.h"

#include "base/text/text.h"

namespace QEcs::Configuration {

static std::string Escaped(std::string_view value) {
    return Text::Replace(Text::Replace(value, "\n", "\\n"), "\t", "\\t");
}

Properties::Properties(std::string_view text) {
    const std::string lines = Text::Replace(text, "\r", "\n");
    std::string pending;
    for (std::string_view line : Text::Split(lines, '\n')) {
        if (Text::Trim(line).empty()) continue;
        line.remove_prefix(line.find_first_not_of(' '));
        if (line.starts_with('#')) continue;
        pending += line;
        if (pending.ends_with('\\')) {
            pending.pop_back();
            continue;
        }
        const std::size_t sign = pending.find('=');
        if (sign == pending.npos) throw InvalidKeyPropertiesException(pending);
        Set(pending.substr(0, sign), pending.substr(sign + 1));
        pending.clear();
    }
}

std::string Properties::Get(const std::string& key) const {
    std::string value = _values.Get(key);
    for (std::size_t start = 0; (start = value.find("${", start)) != value.npos;) {
        const std::size_t end = value.find('}', start);
        if (end == value.npos) break;
        const std::string* other = _values.Find(value.substr(start + 2, end - start - 2));
        if (other) value.replace(start, end + 1 - start, *other);
        start = other ? start + other->size() : end;
    }
    return value;
}

void Properties::Set(std::string_view key, std::string_view value) {
    _values.Set(
        std::string(Text::Trim(key)), Text::Replace(Text::Replace(Text::Trim(value), "\\n", "\n"), "\\t", "\t"));
}

void Properties::AddProperties(const PropertyMap& values, bool overwriteExisting) {
    for (const auto& [key, value] : values) {
        if (overwriteExisting || !HasKey(std::string(Text::Trim(key)))) Set(key, value);
    }
}

std::string Properties::ToString() const {
    std::string text;
    for (const auto& [key, value] : _values) {
        const std::string escaped = Escaped(value), start = key + " = ";
        std::vector<std::string> items;
        for (const std::string_view item : Text::Split(escaped, ',')) {
            if (!Text::Trim(item).empty()) items.emplace_back(Text::Trim(item));
        }
        text += start + Text::Join(items, ", \\\n" + std::string(Text::Length(start), ' '));
        text += items.size() > 1 ? "\n\n" : "\n";
    }
    return text;
}

std::string Properties::ToMinifiedString() const {
    std::string text;
    for (const auto& [key, value] : _values) text += key + " = " + Escaped(value) + "\n";
    return text;
}

} // namespace QEcs::Configuration
