/*
 * Turns components into text for the log. The ToText template decides between one value and a
 * list, and leaves each value or element to TextOfValue; the timers have overloads of their own,
 * with formats that show two values at once.
 */
#pragma once

#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/types/enums.h"
#include "ecs/components/timer.h"

#include <ranges>

// Components as log lines show them.
namespace QEcs {

namespace Detail {

// A pair calls this again for both halves, so an entry of 2 and 5 becomes a tab and "2=5". A
// reference whose entity is gone gives empty text.
template <class V> std::string TextOfValue(const V& value) {
    if constexpr (std::is_enum_v<V>)
        return Enums::Name(value);
    else if constexpr (std::same_as<V, EntityWeakRef>)
        return value ? ToText(*value.Get()) : "";
    else if constexpr (requires { value.first, value.second; })
        return "\t" + TextOfValue(value.first) + "=" + TextOfValue(value.second);
    else
        return Text::Format("{0}", value);
}

} // namespace Detail

// "CLevel(7)"; a list or dictionary has its count, and a line for each element: "CSizes (2):\n3\n5".
template <Component T>
    requires requires { typename ValueOf<T>; }
std::string ToText(const T& component) {
    const auto& value = component.Value;
    // A string is a range too; without the exception it would be shown with a line for each
    // character.
    if constexpr (std::ranges::range<ValueOf<T>> && !std::same_as<ValueOf<T>, std::string>) {
        std::vector<std::string> lines;
        if constexpr (std::same_as<ValueOf<T>, EntityList>) {
            // Wrapping the entity in an EntityWeakRef leads it to the branch of TextOfValue that
            // prints entities.
            for (int i = 0; i < value.Count(); ++i) lines.push_back(Detail::TextOfValue(EntityWeakRef(value[i])));
        } else {
            for (const auto& element : value) lines.push_back(Detail::TextOfValue(element));
        }
        return Text::Format("{0} ({1}):\n{2}", TypeName<T>(), lines.size(), Text::Join(lines, "\n"));
    } else {
        return Text::Format("{0}({1})", TypeName<T>(), Detail::TextOfValue(value));
    }
}

// 1.5 of 3 gives "[time=1.500/3.000]".
inline std::string ToText(const CTimer& timer) {
    return Text::Format("[time={0:0.000}/{1:0.000}]", timer.Current, timer.Max);
}

inline std::string ToText(const CGlobalTimer& timer) {
    constexpr std::string_view pattern = "MM/dd/yyyy HH:mm:ss";
    return Text::Format("[start={0} end={1}]", ToText(timer.Start, pattern), ToText(timer.End, pattern));
}

} // namespace QEcs
