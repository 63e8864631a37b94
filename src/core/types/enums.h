#pragma once

#include "base/namespace.h"

#include <algorithm>
#include <array>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace Vantor {

// Enumerations whose members are bits to be combined say so: template <> inline constexpr bool IsFlags<Layers> = true;
template <class E> inline constexpr bool IsFlags = false;
template <class E>
concept FlagSet = IsFlags<E>;

template <FlagSet E> constexpr E operator|(E a, E b) {
    using U = std::underlying_type_t<E>;
    return static_cast<E>(static_cast<U>(a) | static_cast<U>(b));
}

// The members of enumerations by name. An enumeration needs no description: the compiler knows the first name of each
// value from -1 to 127 and of each single bit above. Any other member is listed right after its enumeration:
//
//     template <> inline constexpr Enums::Member Enums::MoreMembers<Reply>[] = {{"Default", Reply::Default},
//                                                                               {"NotFound", Reply::NotFound}};
namespace Enums {

struct Member {
    constexpr Member() = default;
    template <class E>
    constexpr Member(std::string_view name, E value) : Name(name), Value(static_cast<long long>(value)) {}

    std::string_view Name;
    long long Value = 0;
};

template <class E> inline constexpr std::array<Member, 0> MoreMembers{};

// What text and JSON need to know of one enumeration.
struct Description {
    std::string_view TypeName;       // without namespace
    std::span<const Member> Members; // ascending; a second name follows the first
    bool Flags;
    bool (*Holds)(long long value); // whether the type has room for a number

    // The first member with that value or name; null where there is none. A name in its exact case goes first.
    const Member* Find(long long value) const;
    const Member* Find(std::string_view name, bool ignoreCase = false) const;

    // "Small"; for flags "Fire, Water"; the plain number where no member fits.
    std::string Text(long long value) const;

    // A name, several with commas between them, or a number.
    std::optional<long long> Parse(std::string_view text, bool ignoreCase = false) const;
};

namespace Detail {

template <auto Value> constexpr std::string_view ValueText() {
    // clang: "… [Value = Client::Size::Small]", or "[Value = (Client::Size)7]" where no member has that value
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("Value = ") + 8);
    text.remove_suffix(1);
    text.remove_prefix(text.rfind(':') + 1);
    return text.find(')') == std::string_view::npos ? text : std::string_view();
}

template <class E> constexpr std::string_view TypeText() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("E = ") + 4);
    text.remove_suffix(1);
    return text.substr(text.rfind(':') + 1);
}

inline constexpr int Small = 129;             // -1 to 127
inline constexpr int Candidates = Small + 56; // the bits 7 to 62

constexpr long long Candidate(int i) { return i < Small ? i - 1 : 1LL << (i - Small + 7); }

template <class E> constexpr bool Holds(long long value) {
    using U = std::underlying_type_t<E>;
    return static_cast<long long>(static_cast<U>(value)) == value;
}

template <class E, int I> constexpr Member MemberAt() {
    if constexpr (Holds<E>(Candidate(I)))
        return {ValueText<static_cast<E>(Candidate(I))>(), Candidate(I)};
    else
        return {};
}

template <class E, int... I> constexpr auto MembersOf(std::integer_sequence<int, I...>) {
    constexpr std::array all{MemberAt<E, I>()...};
    constexpr auto count = std::ranges::count_if(all, [](const Member& member) { return !member.Name.empty(); });
    std::array<Member, count + std::size(MoreMembers<E>)> found{};
    auto end = std::ranges::copy_if(all, found.begin(), [](const Member& member) { return !member.Name.empty(); }).out;
    for (const Member& more : MoreMembers<E>) {
        auto place = end++;
        for (; place != found.begin() && place[-1].Value > more.Value; --place) *place = place[-1];
        *place = more;
    }
    return found;
}

template <class E> inline constexpr auto Members = MembersOf<E>(std::make_integer_sequence<int, Candidates>());

} // namespace Detail

template <class E>
inline constexpr Description Of{Detail::TypeText<E>(), Detail::Members<E>, IsFlags<E>, Detail::Holds<E>};

// How many different values the enumeration has.
template <class E> constexpr int Count() {
    auto members = Detail::Members<E>;
    return static_cast<int>(std::ranges::unique(members, {}, &Member::Value).begin() - members.begin());
}

// All of them, ascending.
template <class E> std::vector<E> Values() {
    std::vector<E> values;
    for (const Member& member : Detail::Members<E>) values.push_back(static_cast<E>(member.Value));
    values.erase(std::unique(values.begin(), values.end()), values.end());
    return values;
}

template <class E> std::string Name(E value) { return Of<E>.Text(static_cast<long long>(value)); }

// Throws InvalidOperationError for a text that names no member.
long long ToValue(const Description& type, std::string_view text, bool ignoreCase);
template <class E> E ToEnum(std::string_view text, bool ignoreCase = false) {
    return static_cast<E>(ToValue(Of<E>, text, ignoreCase));
}

// Sets of flags
template <FlagSet E> constexpr bool Has(E set, E flags) { return (set | flags) == set; } // all of them
template <FlagSet E> constexpr E Remove(E set, E flags) {
    using U = std::underlying_type_t<E>;
    return static_cast<E>(static_cast<U>(set) & ~static_cast<U>(flags));
}
template <FlagSet E> constexpr E With(E set, E flags, bool isOn) { return isOn ? set | flags : Remove(set, flags); }

} // namespace Enums
} // namespace Vantor
