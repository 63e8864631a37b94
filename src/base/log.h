#pragma once

#include "base/event.h"
#include "base/text/format.h"

#include <exception>
#include <source_location>
#include <string>

namespace Vantor {

enum class LogLevel { Info, Warning, Error };

struct LogLine {
    LogLevel Level;
    std::string Text;
};

// A log text, with the place in the code that it was written at.
struct LogFormat {
    template <std::convertible_to<std::string_view> T>
    LogFormat(const T& text, std::source_location place = std::source_location::current()) : Text(text), Place(place) {}

    std::string_view Text;
    std::source_location Place;
};

// What the program says about itself. Nothing here throws: a text whose placeholders do not fit is printed raw. The
// same error from the same place is printed at most once a second, with a count. Secrets and the contents of saves are
// never logged. Only the main thread writes here.
class Log {
public:
    // Texts with placeholders, as in Text::Format: Log::Info("[EcsRunner] Start {0}", feature)
    template <class... Arguments> static void Info(LogFormat format, const Arguments&... arguments) noexcept {
        Write(LogLevel::Info, format, std::initializer_list<FormatArgument>{arguments...});
    }
    template <class... Arguments> static void Warning(LogFormat format, const Arguments&... arguments) noexcept {
        Write(LogLevel::Warning, format, std::initializer_list<FormatArgument>{arguments...});
    }
    template <class... Arguments> static void Error(LogFormat format, const Arguments&... arguments) noexcept {
        Write(LogLevel::Error, format, std::initializer_list<FormatArgument>{arguments...});
    }

    // An error with its kind, causes and place, and what was being done. By default the one just caught. A cancellation
    // is no error and not written.
    static void Exception(LogFormat doing, std::exception_ptr error = std::current_exception()) noexcept;

    // Lines below this level are not printed.
    static void SetFilter(LogLevel lowest);

    // Raised for every line, whether it is printed or not. What a handler writes is only printed.
    static Event<const LogLine&>& Written();

private:
    static void Write(LogLevel level, const LogFormat& format, std::span<const FormatArgument> arguments) noexcept;
    static void Put(const LogLine& line, std::source_location place);
};

// "FormatError: Bad date, because: KeyNotFoundError: …": kind and message of an error and of its causes.
std::string ToText(const std::exception_ptr& error);

} // namespace Vantor
