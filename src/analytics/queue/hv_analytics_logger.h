#pragma once

#include "base/text/format.h"

#include <string>

namespace Client {

enum class LoggerContext { INITIALISATION = 0, SETUP = 1, APPSFLYER = 2, NET = 3, EVENTS = 4, STORAGE = 5 };

// Writes the event queue's lines into the log: "[DMP][NET]: Events sended."
class HVAnalyticsLogger {
public:
    enum class Level { DEBUG = 0, WARNING = 1, ERROR = 2, OFF = 3 };

    Level LogLevel = Level::DEBUG; // the lowest that is written
    bool UsePrettyLogger = false;  // with colours
    std::string Secret;            // "***" stands in its place in every line

    void Debug(LoggerContext context, std::string_view format, const auto&... arguments) const {
        if (LogLevel <= Level::DEBUG) Write(Level::DEBUG, context, Text::Format(format, arguments...));
    }
    void Warning(LoggerContext context, std::string_view format, const auto&... arguments) const {
        if (LogLevel <= Level::WARNING) Write(Level::WARNING, context, Text::Format(format, arguments...));
    }
    void Error(LoggerContext context, std::string_view format, const auto&... arguments) const {
        if (LogLevel <= Level::ERROR) Write(Level::ERROR, context, Text::Format(format, arguments...));
    }

private:
    void Write(Level level, LoggerContext context, std::string message) const;
};

} // namespace Client
