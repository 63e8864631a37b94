/*
 * Checks formatting and the text helpers, with UTF-8 text, empty input and refused formats among
 * the cases. Length and Substring count characters and not bytes, while upper and lower case are
 * matched for ASCII only.
 */
#include "base/error.h"
#include "base/math/big_int.h"
#include "base/text/text.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdint>

using namespace Vantor;
using testing::ElementsAre;

TEST(Format, FillsPlaceholders) {
    EXPECT_EQ(Text::Format("{0}-{1:000}.{2}", "Profile", 7, std::string("save")), "Profile-007.save");
    EXPECT_EQ(Text::Format("{1}{0}{1}", 'a', true), "trueatrue");
    EXPECT_EQ(Text::Format("{{{0}}}", BigInt(5)), "{5}");
    EXPECT_EQ(Text::Format("100% }}{{"), "100% }{");
    EXPECT_EQ(Text::Format("{0} {1}", 0.25f, std::uint64_t(18446744073709551615u)), "0.25 18446744073709551615");
}

TEST(Format, PatternsPadAndCutNumbers) {
    EXPECT_EQ(Text::Format("{0:000}", 1234), "1234");
    // The sign is not counted as one of the three digits.
    EXPECT_EQ(Text::Format("{0:000}", -7), "-007");
    // Rounded before it is padded, so 9.96 becomes 10.0.
    EXPECT_EQ(Text::Format("{0:00.0}", 9.96), "10.0");
    EXPECT_EQ(Text::Format("{0:0.000}", 2), "2.000");
    EXPECT_EQ(Text::Format("{0:0}", 9007199254740993), "9007199254740993"); // has no exact double
}

TEST(Format, RefusesWhatDoesNotFit) {
    // The only argument has number 0, so {1} is out of range; the others have a stray or missing
    // brace, a bad index or an unknown pattern.
    for (const char* format : {"{1}", "{", "}", "{0", "{}", "{x}", "{-1}", "{0 }", "{0:N2}", "{0:0.0.0}", "{0}}"})
        EXPECT_THROW(Text::Format(format, 1), FormatError) << format;
}

TEST(Text, CountsAndCutsCharacters) {
    // Ten characters in 13 bytes, as Ö takes two and € three.
    const std::string_view text = "Boje Öl €5";
    EXPECT_EQ(Text::Length(text), 10u);
    EXPECT_EQ(Text::Substring(text, 5, 2), "Öl");
    EXPECT_EQ(Text::Substring(text, 8), "€5");
    EXPECT_EQ(Text::Substring(text, 8, 1), "€");
    EXPECT_EQ(Text::Substring(text, 10), "");
    EXPECT_EQ(Text::Substring(text, 99, 3), "");
}

TEST(Text, ComparesWithoutCase) {
    EXPECT_TRUE(Text::EqualsIgnoreCase("Main_Theme", "main_theme"));
    EXPECT_FALSE(Text::EqualsIgnoreCase("Main", "Main_"));
    EXPECT_FALSE(Text::EqualsIgnoreCase("Öl", "öl")); // only ASCII has cases
    // Öl comes last because its first byte lies above ASCII. The loops compare each pair both ways
    // and each text with itself.
    const char* const ascending[] = {"", "Profile-011", "profile-012", "PROFILE-012.save", "Profile-13", "Öl"};
    for (std::size_t i = 0; i < std::size(ascending); ++i)
        for (std::size_t k = 0; k < std::size(ascending); ++k)
            EXPECT_EQ(Text::CompareIgnoreCase(ascending[i], ascending[k]), i <=> k);
}

TEST(Text, SplitsJoinsAndReplaces) {
    EXPECT_THAT(Text::Split("a,,b,", ','), ElementsAre("a", "", "b", ""));
    EXPECT_THAT(Text::Split("", ','), ElementsAre(""));
    EXPECT_EQ(Text::Join({"", "b", ""}, ", "), ", b, ");
    // The search goes on behind a match: the first aa becomes b and one a is left.
    EXPECT_EQ(Text::Replace("aaa", "aa", "b"), "ba");
    EXPECT_EQ(Text::Replace("aaa", "", "b"), "aaa");
    EXPECT_EQ(Text::Trim("\r\n a b\t"), "a b");
    EXPECT_EQ(Text::Trim(" \t"), "");
    // U+00A0 is C2 A0 and à is C3 A0, so trimming single bytes would cut à in half.
    EXPECT_EQ(Text::Trim("\u00A0 b à\u00A0"), "b à"); // both end with the same byte
}
