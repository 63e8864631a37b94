/*
 * Checks how amounts, factors and shares become short texts, for doubles and big integers alike.
 * Amounts below 10000, negative ones among them, are written out without a fraction, and larger
 * ones get three digits and a suffix.
 */
#include "base/math/big_int.h"
#include "framework/text/scientific_notation.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

using namespace Vantor;
using namespace ScientificNotation;

TEST(ScientificNotation, ShortensAmountsOfAnySize) {
    // The suffix moves on with each factor of 1000: 123456 is "123 a" and 12.34e6 is "12.3 b". At
    // the border 999999 becomes "1.00 b", and infinity is shown as the greatest double.
    const struct {
        double Value;
        const char* Text;
    } cases[] = {
        {0, "0"},
        {1500.9, "1500"},
        {9999.9, "9999"},
        {-5e9, "-5000000000"},
        {std::nan(""), "0"},

        {1e4, "10.0 a"},
        {123456, "123 a"},
        {998e3, "998 a"},
        {1e6 - 1, "1.00 b"},
        {1.05e6, "1.05 b"},
        {1.5e6, "1.50 b"},
        {12.34e6, "12.3 b"},

        {1e78, "1.00 z"},
        {1e81, "1.00 aa"},
        {1e156, "1.00 az"},
        {1e159, "1.00 aza"},
        {1e162, "1.00 ba"},
        {std::numeric_limits<double>::infinity(), "179 cv"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(ToShortString(value), text);

    EXPECT_EQ(ToShortString(BigInt(9999)), "9999");
    EXPECT_EQ(ToShortString(BigInt(15000)), "15.0 a");
    EXPECT_EQ(ToShortString(*BigInt::Parse("-12345678901234567890")), "-12345678901234567890");
    // This is beyond the range of a double and ends in the same text as infinity.
    EXPECT_EQ(ToShortString(*BigInt::Parse("1" + std::string(400, '0'))), "179 cv");
    EXPECT_EQ(ToShortString(BigInt(0)), "0");
    EXPECT_EQ(ToShortString(BigInt(0), true), "");
}

TEST(ScientificNotation, ShowsFactorsAndShares) {
    EXPECT_EQ(GetMultiplierString(1.00005f), "x1");
    EXPECT_EQ(GetMultiplierString(1.5f), "x1.5");
    // The short form drops the fraction but still shortens large factors with a suffix.
    EXPECT_EQ(GetMultiplierShortString(2.9f), "x2");
    EXPECT_EQ(GetMultiplierShortString(15000), "x15.0 a");

    // This one cuts, so 99.9 stays at 99%, while the Int variant rounds 25.6 up to 26%.
    EXPECT_EQ(GetPercentStringNormalized(0.256f), "25%");
    EXPECT_EQ(GetPercentStringNormalized(0.999f), "99%");
    EXPECT_EQ(GetIntPercentStringNormalized(0.256), "26%");
    // 0.29f lies just below 0.29 and 1 - 0.71 just above, so cutting the first would give 28% and
    // rounding the second up 30%.
    EXPECT_EQ(GetIntPercentStringNormalized(0.29f), "29%");
    EXPECT_EQ(GetIntPercentStringNormalized(1 - 0.71), "29%");
}
