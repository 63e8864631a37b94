/*
 * Puts a log line together from the tag "DMP", a tag with the context's name and the message, and
 * passes it to the log function for its level.
 */
#include "analytics/queue/hv_analytics_logger.h"

#include "base/log.h"
#include "base/text/text.h"
#include "core/types/enums.h"

namespace Client {

namespace {

constexpr auto QueueLogColour = "7d5132";

const char* LogColourOf(LoggerContext context) {
    switch (context) {
    case LoggerContext::INITIALISATION: return "a8a02c";
    case LoggerContext::SETUP: return "4da82c";
    case LoggerContext::APPSFLYER: return "008E3A";
    case LoggerContext::NET: return "37807b";
    case LoggerContext::EVENTS: return "e38512";
    case LoggerContext::STORAGE: return "a112e3";
    }
    return QueueLogColour;
}

} // namespace

void HVAnalyticsLogger::Write(Level level, LoggerContext context, std::string message) const {
    // Works on the finished message, so the secret is masked whichever argument brought it in.
    if (!Secret.empty()) message = Text::Replace(message, Secret, "***");
    const auto tag = [this](const std::string& name, const char* colour) {
        // With colours NET becomes "[<color=#37807bff>NET</color>]", without them "[NET]".
        return UsePrettyLogger ? Text::Format("[<color=#{0}ff>{1}</color>]", colour, name) : "[" + name + "]";
    };
    const std::string line =
        tag("DMP", QueueLogColour) + tag(Enums::Name(context), LogColourOf(context)) + ": " + message;
    // The line goes in as an argument, not as the format, so braces in a JSON record are not taken
    // for placeholders.
    if (level == Level::DEBUG) Log::Info("{0}", line);
    if (level == Level::WARNING) Log::Warning("{0}", line);
    if (level == Level::ERROR) Log::Error("{0}", line);
}

} // namespace Client
