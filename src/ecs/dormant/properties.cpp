/*
 * Parses lines of the form key = value into a map and writes the map back as text. Parsed and
 * added values go in through Set, which trims them and turns escapes into real characters; the
 * writers escape them again. Placeholders are stored as written and filled in by Get, so a later
 * change to the named key shows in the next answer.
 */
#include "ecs/dormant/properties.h"

#include "base/text/text.h"

namespace QEcs::Configuration {

static std::string Escaped(std::string_view value) {
    return Text::Replace(Text::Replace(value, "\n", "\\n"), "\t", "\\t");
}

// A backslash at the very end would join the next line to this one.
static std::string Line(const std::string& text) { return text + (text.ends_with('\\') ? " \n" : "\n"); }

Properties::Properties(std::string_view text) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3); // the byte order mark that some editors write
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
        // The first sign splits, so "a = b=c" gives the key a the value "b=c".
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
        // The search goes on behind what was put in, so a value that names itself cannot loop
        // forever: where a is "${b}", the text "${a}/x" becomes "${b}/x" and start moves from 0 to
        // 4. An unknown name stays, and the search resumes at its closing brace.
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
        // Set stores trimmed keys, so the question is asked with a trimmed one too.
        if (overwriteExisting || !HasKey(std::string(Text::Trim(key)))) Set(key, value);
    }
}

std::string Properties::ToString() const {
    std::string text;
    for (const auto& [key, value] : _values) {
        const std::string escaped = Escaped(value), start = key + " = ";
        std::vector<std::string> items;
        for (const std::string_view part : Text::Split(escaped, ',')) {
            const std::string_view item = Text::Trim(part);
            if (item.starts_with('#') && !items.empty())
                items.back().append(", ").append(item); // on a line of its own it would be a comment
            else if (!item.empty())
                items.emplace_back(item);
        }
        // Later items are indented to stand under the first, by 10 blanks for the key "folders".
        // The constructor drops leading blanks and joins the lines, so "a,b" reads back as "a, b".
        text += Line(start + Text::Join(items, ", \\\n" + std::string(Text::Length(start), ' ')));
        if (items.size() > 1) text += '\n';
    }
    return text;
}

std::string Properties::ToMinifiedString() const {
    std::string text;
    for (const auto& [key, value] : _values) text += Line(key + " = " + Escaped(value));
    return text;
}

} // namespace QEcs::Configuration
