#include "base/log.h"

#include "base/error.h"
#include "base/text/type_name.h"

#include <chrono>
#include <cstdio>
#include <map>
#include <optional>
#include <utility>

namespace Vantor {

namespace {

using SteadyClock = std::chrono::steady_clock;

LogLevel lowest = LogLevel::Info;

struct KnownError {
    SteadyClock::time_point Printed;
    int HeldBack = 0; // since then
};
std::map<std::string, KnownError> knownErrors; // those printed within the last minute

// How often the error was held back since it was last printed. Nothing when that is less than a second ago: then it is
// held back once more.
std::optional<int> HeldBackBefore(const std::string& error) {
    const auto now = SteadyClock::now();
    const auto [entry, isNew] = knownErrors.try_emplace(error);
    KnownError& known = entry->second;
    if (!isNew && now - known.Printed < std::chrono::seconds(1)) {
        ++known.HeldBack;
        return {};
    }
    const int heldBack = known.HeldBack;
    known = {now};
    std::erase_if(knownErrors, [&](const auto& each) { return now - each.second.Printed > std::chrono::minutes(1); });
    return heldBack;
}

std::string ToText(const std::source_location& place) {
    return Text::Format("{0}:{1}", place.file_name(), place.line());
}

// A terminal would show the tags themselves.
std::string WithoutColours(std::string text) {
    for (const std::string_view tag : {"<color=", "</color"}) {
        for (std::size_t start; (start = text.find(tag)) != text.npos;) {
            const std::size_t end = text.find('>', start);
            if (end == text.npos) break;
            text.erase(start, end + 1 - start);
        }
    }
    return text;
}

void Print(const LogLine& line, std::source_location place) {
    std::string repeats;
    if (line.Level == LogLevel::Error) {
        const auto heldBack = HeldBackBefore(ToText(place) + line.Text);
        if (!heldBack) return;
        if (*heldBack > 0) repeats = Text::Format(" ({0} more times)", *heldBack);
    }
    constexpr const char* Prefixes[] = {"", "Warning: ", "Error: "};
    const std::string text = WithoutColours(line.Text);
    std::fprintf(stderr, "%s%s%s\n", Prefixes[static_cast<int>(line.Level)], text.c_str(), repeats.c_str());
}

bool IsCancellation(const std::exception_ptr& error) {
    try {
        if (error) std::rethrow_exception(error);
    } catch (const Cancelled&) {
        return true;
    } catch (...) {
    }
    return false;
}

} // namespace

Event<const LogLine&>& Log::Written() {
    static Event<const LogLine&> written;
    return written;
}

void Log::SetFilter(LogLevel level) { lowest = level; }

void Log::Write(LogLevel level, const LogFormat& format, std::span<const FormatArgument> arguments) noexcept {
    try {
        std::string text;
        try {
            text = Text::FormatArguments(format.Text, arguments);
        } catch (...) { // placeholders that do not fit, or an argument that fails to say what it is
            text = format.Text;
        }
        Put({level, std::move(text)}, format.Place);
    } catch (...) { // out of memory: there is nothing left to say it with
    }
}

void Log::Exception(LogFormat doing, std::exception_ptr error) noexcept {
    if (IsCancellation(error)) return;
    try {
        const std::string text = Text::Format("{0}: {1} [{2}]", doing.Text, ToText(error), ToText(doing.Place));
        Put({LogLevel::Error, text}, doing.Place);
    } catch (...) {
    }
}

void Log::Put(const LogLine& line, std::source_location place) {
    if (line.Level >= lowest) Print(line, place);
    static bool isRaised = false;
    if (std::exchange(isRaised, true)) return;
    Written().Raise(line);
    isRaised = false;
}

std::string ToText(const std::exception_ptr& error) {
    if (!error) return "no error";
    try {
        std::rethrow_exception(error);
    } catch (const Error& known) {
        std::string text = TypeName(typeid(known)) + ": " + known.what();
        if (known.Cause()) text += ", because: " + ToText(known.Cause());
        return text;
    } catch (const std::exception& known) {
        return TypeName(typeid(known)) + ": " + known.what();
    } catch (...) {
        return "unknown error";
    }
}

} // namespace Vantor
