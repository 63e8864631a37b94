/*
 * Writes a duration in whole minutes, however many hours it has.
 */
#include "framework/dormant/more_time_texts.h"

#include "base/text/numbers.h"
#include "engine/text/texts.h"
#include "framework/text/time_extensions.h"
#include "framework/text/word_forms.h"

#include <cmath>
#include <limits>

namespace Vantor {

std::string ToLocalizedMinutes(double seconds) {
    // Rounded up before the choice, so 59.5 seconds count as 60 and give 1 minute, while 119 still
    // give 1.
    const double whole = std::ceil(seconds);
    // Both short and endless durations are passed on with their seconds unrounded.
    if (whole < 60 || whole >= std::numeric_limits<float>::max()) return ToLocalizedTime(seconds);
    return FitWordsToNumbers(std::to_string(ToInt64(whole) / 60) + Engine::Texts::Get("timer/m"));
}

} // namespace Vantor
