/*
 * Translates between numbers and member names with the data in a Description, so the logic needs
 * no template for each enumeration. Text tries a member of exactly that value, then splits flags
 * into several members, and falls back to the number. Parse goes the other way and joins its
 * comma-separated parts with a bitwise or; ToValue turns its empty result into an exception.
 */
#include "core/types/enums.h"

#include "base/error.h"
#include "base/text/text.h"

#include <charconv>
#include <ranges>

namespace Vantor::Enums {

const Member* Description::Find(long long value) const {
    const auto found = std::ranges::find(Members, value, &Member::Value);
    return found == Members.end() ? nullptr : &*found;
}

const Member* Description::Find(std::string_view name, bool ignoreCase) const {
    auto found = std::ranges::find(Members, name, &Member::Name);
    if (found == Members.end() && ignoreCase)
        found = std::ranges::find_if(
            Members, [&](const Member& member) { return Text::EqualsIgnoreCase(member.Name, name); });
    return found == Members.end() ? nullptr : &*found;
}

std::string Description::Text(long long value) const {
    if (const Member* member = Find(value)) return std::string(member->Name);
    if (!Flags) return std::to_string(value);
    std::string text;
    long long left = value;
    for (const Member& member : Members | std::views::reverse) { // a member of several bits before its parts
        // Takes a member only if all its bits are still left. With A = 1, B = 2, AB = 3 and C = 4,
        // the value 7 takes C, then AB, and gives "AB, C".
        if (member.Value == 0 || (member.Value & ~left) != 0) continue;
        // Going backwards meets a second name before the first, so Find fetches the first; putting
        // each name in front restores ascending order.
        text = std::string(Find(member.Value)->Name) + (text.empty() ? "" : ", ") + text;
        left &= ~member.Value;
    }
    // One bit without a member turns the whole text into the number: 9 stays "9" if only 1 and 2
    // have names.
    return left == 0 && !text.empty() ? text : std::to_string(value);
}

std::optional<long long> Description::Parse(std::string_view text, bool ignoreCase) const {
    long long value = 0;
    while (true) {
        const auto comma = text.find(',');
        const std::string_view part = Text::Trim(text.substr(0, comma));
        if (const Member* member = Find(part, ignoreCase)) {
            value |= member->Value;
        } else {
            long long number = 0;
            const auto end = part.data() + part.size();
            const auto [stop, error] = std::from_chars(part.data(), end, number);
            // A part that is no name must be a number to its last character, so one bad part fails
            // the whole text.
            if (part.empty() || error != std::errc() || stop != end) return std::nullopt;
            value |= number;
        }
        // The joined value needs no member of its own, but must fit the underlying type: 300 is
        // refused for an 8-bit one.
        if (comma == std::string_view::npos) return Holds(value) ? std::optional(value) : std::nullopt;
        text.remove_prefix(comma + 1);
    }
}

long long ToValue(const Description& type, std::string_view text, bool ignoreCase) {
    if (const auto value = type.Parse(text, ignoreCase)) return *value;
    throw InvalidOperationError(Text::Format("Unknown enum ({0}) value: '{1}'", type.TypeName, text));
}

} // namespace Vantor::Enums
