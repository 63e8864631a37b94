/*
 * Turns a duration into whole seconds first and derives all units from those, so that rounding up
 * carries over: 59.2 seconds become 60 and are shown as one minute. A time without end has no
 * whole seconds, and each function answers it with the same sign.
 */
#include "framework/text/time_extensions.h"

#include "base/text/format.h"
#include "base/text/numbers.h"
#include "base/text/text.h"
#include "engine/text/texts.h"
#include "framework/text/word_forms.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>
#include <vector>

namespace Vantor {

namespace {

constexpr long long Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
constexpr auto WithoutEnd = "∞";

// Nothing for a time without end.
std::optional<long long> WholeSeconds(double seconds) {
    if (seconds >= std::numeric_limits<float>::max()) return {};
    return ToInt64(std::ceil(std::max(seconds, 0.0)));
}

std::string WithUnit(std::string_view pattern, long long count, std::string_view term) {
    // The count is put before the unit's term, so a term with bracketed forms finds its number
    // there.
    return FitWordsToNumbers(Text::Format(pattern, count) + Engine::Texts::Get(term));
}

std::string Localized(double seconds, std::size_t mostUnits) {
    const auto whole = WholeSeconds(seconds);
    if (!whole) return WithoutEnd;
    const long long days = *whole / Day, hours = *whole % Day / Hour, minutes = *whole % Hour / Minute;
    const long long rest = *whole % Minute;

    std::vector<std::string> units;
    if (days > 0) units.push_back(WithUnit("{0}", days, "timer/d"));
    if (hours > 0) units.push_back(WithUnit("{0}", hours, "timer/h"));
    // The limit is tested for minutes alone, since days and hours make two at most and no caller
    // allows fewer. Units of zero are left out and do not count: 87600 seconds are "1d 20m" even
    // with two units.
    if (minutes > 0 && units.size() < mostUnits) units.push_back(WithUnit("{0}", minutes, "timer/m"));
    // Seconds appear alone or behind minutes, never beside hours: 187 is "3m 07s", 180 is "3m" and
    // 3605 is "1h". The second digit is padded only behind minutes.
    if (units.empty())
        units.push_back(WithUnit("{0}", rest, "timer/s"));
    else if (*whole < Hour && rest > 0)
        units.push_back(WithUnit("{0:00}", rest, "timer/s"));
    return Text::Join(units, " ");
}

} // namespace

std::string ToLocalizedTime(double seconds) { return Localized(seconds, 3); }
std::string ToShortLocalizedTime(double seconds) { return Localized(seconds, 2); }

std::string ToTimeInWords(double seconds) {
    const auto whole = WholeSeconds(seconds);
    // Only 1 to 59 full minutes are put in words: 240 seconds qualify, while 250 become "4m 10s".
    const bool fits = whole && *whole > 0 && *whole < Hour && *whole % Minute == 0;
    return fits ? WithUnit("{0}", *whole / Minute, "timer/minutes") : ToLocalizedTime(seconds);
}

std::string ToNumericTime(double seconds) {
    const auto whole = WholeSeconds(seconds);
    return whole ? Text::Format("{0:00}:{1:00}", *whole / Minute, *whole % Minute) : WithoutEnd;
}

} // namespace Vantor
