/*
 * Colors are read from hexadecimal text or a name and printed back as six digits, without alpha.
 */
#include "base/math/color.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Vantor;

TEST(Color, ReadsAndPrintsHexadecimalText) {
    EXPECT_EQ(Color::Parse("#00FF00"), (Color{0, 1, 0}));
    EXPECT_EQ(Color::Parse("#00ff0080"), (Color{0, 1, 0, 128 / 255.0f}));
    // Short forms double their digits: f80 becomes FF8800.
    EXPECT_EQ(Color::Parse("#f80"), Color::Parse("#FF8800"));
    EXPECT_EQ(Color::Parse("#F804"), Color::Parse("#FF880044"));
    EXPECT_EQ(Color::Parse("Teal"), Color::Parse("#008080"));
    for (const char* text :
        {"", "#", "#F8", "#F8G", "sea", "00FF00", "#00FF0", "#00FF000", "#00FG00", "#0x0x0x", "#-1-1-1", "#00FF00800"})
        EXPECT_FALSE(Color::Parse(text)) << text;

    EXPECT_EQ(ToText(Color{1, 0, 0.5f}), "#FF0080");
    // Channels are clamped to 0..1 before printing, and NaN counts as 0.
    EXPECT_EQ(ToText(Color{7, -1, std::nanf("")}), "#FF0000");
    EXPECT_EQ(ToText(*Color::Parse("#0A2A3CB0")), "#0A2A3C");
}
