/*
 * Writes calls with their arguments to the log and measures time with named stopwatches. Start,
 * Pause and Stop find the same stopwatch by its message, so the text has to match exactly. Stop
 * reports the time and forgets the stopwatch.
 */
#include "framework/dormant/trace_log.h"

#include "base/log.h"
#include "base/text/text.h"

#include <algorithm>
#include <chrono>
#include <map>
#include <optional>

namespace Vantor {

namespace {

using SteadyClock = std::chrono::steady_clock;

struct Stopwatch {
    SteadyClock::duration Elapsed{};
    std::optional<SteadyClock::time_point> Since; // nothing while it pauses

    void Pause() {
        // Adds only the stretch since the last start; a second pause in a row adds nothing.
        if (Since) Elapsed += SteadyClock::now() - *Since;
        Since.reset();
    }
};
std::map<std::string, Stopwatch> timers;

Stopwatch* FindTimer(const std::string& message) {
    const auto timer = timers.find(message);
    if (timer != timers.end()) return &timer->second;
    Log::Error("Timer with message '{0}' not found", message);
    return nullptr;
}

// "std::vector<int> Client::Pier::Load(std::string)" is "Pier.Load".
std::string ShortName(std::string_view function) {
    // Has to go first, or its bracket would be taken for the start of the parameters.
    std::string name = Text::Replace(function, "(anonymous namespace)::", "");
    name.resize(std::min(name.find('('), name.size()));
    // Drops the return type. Without a space rfind gives npos, and npos + 1 is 0, so nothing is
    // erased.
    name.erase(0, name.rfind(' ') + 1);
    const auto own = name.rfind("::");
    if (own == std::string::npos) return name;
    // Looks for the separator before the last one: "Client::Pier::Load" keeps "Pier::Load", and
    // "Pier::Load" stays whole.
    const auto owner = name.rfind("::", own - 1);
    return Text::Replace(name.substr(owner == std::string::npos ? 0 : owner + 2), "::", ".");
}

} // namespace

void TraceLog::Print(std::initializer_list<Argument> arguments, std::source_location place) {
    std::string text;
    // The spaces lie inside the brackets only if there are arguments; without any it is
    // "Pier.Load()".
    for (const Argument& argument : arguments) text += (text.empty() ? " " : ", ") + argument.Written;
    if (!text.empty()) text += " ";
    Log::Info({"{0}({1})", place}, ShortName(place.function_name()), text);
}

void TraceLog::Start(const std::string& message) {
    Stopwatch& timer = timers[message];
    // A stopwatch that is already running keeps its start.
    if (!timer.Since) timer.Since = SteadyClock::now();
}

void TraceLog::Pause(const std::string& message) {
    if (Stopwatch* timer = FindTimer(message)) timer->Pause();
}

void TraceLog::Stop(const std::string& message) {
    Stopwatch* timer = FindTimer(message);
    if (!timer) return;
    // Brings the running stretch into Elapsed: 80 ms before a pause and 40 after it give 120.
    timer->Pause();
    const auto elapsed = std::chrono::duration_cast<std::chrono::milliseconds>(timer->Elapsed);
    Log::Info("{0} : {1}ms", message, elapsed.count());
    timers.erase(message);
}

} // namespace Vantor
