/*
 * Checks the text made from a number of seconds in its long, short, clock and in-words forms, in
 * English and then in Russian.
 */
#include "engine/text/texts.h"
#include "framework/text/time_extensions.h"

#include <gtest/gtest.h>

#include <limits>

using namespace Vantor;
using Engine::Texts;

// Part seconds round up before the split into units: 58.2 gives 59s, and 86399.5 a whole day. The
// clock form has no hours, so 3725, which is 62 * 60 + 5, shows as 62:05.
TEST(TimeExtensions, ShowDurations) {
    const double withoutEnd = std::numeric_limits<float>::max();
    const struct {
        double Seconds;
        const char *Long, *Short, *Clock;
    } cases[] = {
        {-5, "0s", "0s", "00:00"},
        {58.2, "59s", "59s", "00:59"},
        {59.5, "1m", "1m", "01:00"},
        {185, "3m 05s", "3m 05s", "03:05"},
        {3725, "1h 2m", "1h 2m", "62:05"},
        {86399.5, "1d", "1d", "1440:00"},
        {86460, "1d 1m", "1d 1m", "1441:00"},
        {90061, "1d 1h 1m", "1d 1h", "1501:01"},
        {withoutEnd, "∞", "∞", "∞"},
        {std::numeric_limits<double>::infinity(), "∞", "∞", "∞"},
    };
    for (const auto& [seconds, longText, shortText, clock] : cases) {
        EXPECT_EQ(ToLocalizedTime(seconds), longText);
        EXPECT_EQ(ToShortLocalizedTime(seconds), shortText);
        EXPECT_EQ(ToNumericTime(seconds), clock);
    }

    // The language is set for the whole program, so it has to go back to English at the end.
    Texts::SetLanguage("Russian");
    EXPECT_EQ(ToLocalizedTime(185), "3\u00A0мин 05\u00A0сек");
    EXPECT_EQ(ToLocalizedTime(90061), "1\u00A0день 1\u00A0ч 1\u00A0мин");
    EXPECT_EQ(ToTimeInWords(240), "4\u00A0минуты");
    EXPECT_EQ(ToTimeInWords(90), "1\u00A0мин 30\u00A0сек");
    EXPECT_EQ(ToShortLocalizedTime(2 * 86400 + 3600), "2\u00A0дня 1\u00A0ч");
    Texts::SetLanguage("English");
}
