#pragma once

#include "core/text/strings.h"

#include <concepts>
#include <initializer_list>
#include <ranges>
#include <source_location>

namespace Vantor {

// For finding out what a piece of code does, and how long it takes.
//
//     TraceLog::Print({{"ware", ware}, {"counts", counts}}); // "Pier.Load( ware = 'coal', counts = [1, 2] )"
//
//     TraceLog::Start("Loading");
//     …
//     TraceLog::Stop("Loading"); // "Loading : 120ms"
class TraceLog {
public:
    struct Argument {
        template <class T> Argument(std::string_view name, const T& value);
        std::string Written; // "ware = 'coal'"
    };
    static void Print(
        std::initializer_list<Argument> arguments = {}, std::source_location place = std::source_location::current());

    // A stopwatch that pauses goes on with the next Start.
    static void Start(const std::string& message);
    static void Pause(const std::string& message);
    static void Stop(const std::string& message);
};

template <class T> TraceLog::Argument::Argument(std::string_view name, const T& value) : Written(name) {
    Written += " = ";
    if constexpr (std::convertible_to<const T&, std::string_view>)
        Written.append("'").append(value).append("'");
    else if constexpr (std::ranges::range<const T>)
        Written.append("[").append(Text::JoinToString(value, ", ")).append("]");
    else
        FormatArgument(value).AppendTo(Written, {});
}

} // namespace Vantor
