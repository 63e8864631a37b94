#include "base/log.h"

#include "base/error.h"
#include "base/type_name.h"

#include <chrono>
#include <cstdio>
#include <map>

namespace Vantor {

namespace {

using SteadyClock = std::chrono::steady_clock;

LogLevel lowest = LogLevel::Info;

// Errors printed within the last second, by place and text.
struct Repeated {
    SteadyClock::time_point Printed;
    int HeldBack = 0;
};
std::map<std::string, Repeated> recentErrors;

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
        } catch (const FormatError&) {
            text = format.Text;
        }
        Put({level, std::move(text)});
    } catch (...) { // out of memory: there is nothing left to say it with
    }
}

void Log::Put(const LogLine& line) {
    Written().Raise(line);
    if (line.Level < lowest) return;
    constexpr const char* Prefixes[] = {"", "Warning: ", "Error: "};
    std::fprintf(stderr, "%s%s\n", Prefixes[static_cast<int>(line.Level)], line.Text.c_str());
}

void Log::Exception(LogFormat doing, std::exception_ptr error) noexcept {
    if (IsCancellation(error)) return;
    try {
        std::string text = std::string(doing.Text) + ": " + ToText(error);
        const std::string place = Text::Format("{0}:{1}", doing.Place.file_name(), doing.Place.line());
        const auto now = SteadyClock::now();
        const auto [known, isNew] = recentErrors.try_emplace(place + text);
        Repeated& repeated = known->second;
        if (!isNew && now - repeated.Printed < std::chrono::seconds(1)) {
            ++repeated.HeldBack;
            return;
        }
        if (repeated.HeldBack > 0) text += Text::Format(" ({0} more times)", repeated.HeldBack);
        repeated = {now};
        std::erase_if(
            recentErrors, [&](const auto& entry) { return now - entry.second.Printed > std::chrono::minutes(1); });
        Put({LogLevel::Error, text + " [" + place + "]"});
    } catch (...) {
    }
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
