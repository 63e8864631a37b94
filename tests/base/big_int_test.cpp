/*
 * Big integers are pushed across the 64-bit limits and brought back, and the results are compared
 * as decimal text, as bytes, as doubles or with plain integers. Number turns text into the
 * operands that no integer literal could hold. Many expected values sit right at a border, such as
 * 2^63, the middle between two doubles or the largest double, because a change of representation
 * or rounding shows there first.
 */
#include "base/error.h"
#include "base/math/big_int.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

using namespace Vantor;

namespace {

constexpr std::int64_t Max = std::numeric_limits<std::int64_t>::max(), Min = std::numeric_limits<std::int64_t>::min();

// Meant for text known to be valid. The tests of bad text call Parse themselves and check that its
// result is false.
BigInt Number(std::string_view text) { return BigInt::Parse(text).value(); }

} // namespace

TEST(BigInt, GoesOnBeyond64BitsAndComesBack) {
    EXPECT_EQ(ToText(BigInt(Max) + 1), "9223372036854775808");
    EXPECT_EQ(ToText(BigInt(Min) - 1), "-9223372036854775809");
    // The magnitude of Min is 2^63, one more than an int64_t can hold, so both the negation here
    // and the division by -1 below would overflow in plain integers.
    EXPECT_EQ(ToText(-BigInt(Min)), "9223372036854775808");
    EXPECT_EQ(ToText(BigInt(Min) / -1), "9223372036854775808");
    EXPECT_EQ(BigInt(Min) % -1, 0);
    EXPECT_EQ(ToText(BigInt(Max) * Max), "85070591730234615847396907784232501249");
    EXPECT_EQ((BigInt(Max) * Max / Max).ToInt64(), Max);
    EXPECT_EQ((BigInt(Max) + 1 - 1).ToInt64(), Max);
    EXPECT_EQ((BigInt(Min) * 2 / 2).ToInt64(), Min);
    EXPECT_THROW((BigInt(Max) + 1).ToInt64(), OverflowError);

    BigInt number = Number("100000000000000000000");
    // Both operands are the same object, so the operators must not overwrite digits they still
    // have to read: 1e20 doubles to 2e20, whose square is 4e40. The copy taken in between has to
    // stay at 2e20.
    number += number;
    const BigInt copy = number;
    number *= number;
    EXPECT_EQ(ToText(number), "40000000000000000000000000000000000000000");
    number -= number;
    EXPECT_EQ(number, 0);
    EXPECT_EQ(ToText(copy), "200000000000000000000");
}

TEST(BigInt, DivisionCutsTowardsZero) {
    const BigInt big = Number("-70000000000000000000");
    EXPECT_EQ(BigInt(-7) / 2, -3);
    EXPECT_EQ(BigInt(-7) % 2, -1);
    EXPECT_EQ(big / Number("20000000000000000000"), -3);
    // The remainder takes the sign of the dividend: -7e19 is -3 times 2e19 plus -1e19.
    EXPECT_EQ(big % Number("20000000000000000000"), Number("-10000000000000000000"));
    EXPECT_EQ(BigInt(5) / big, 0);
    EXPECT_THROW(big / 0, ArgumentError);
    EXPECT_THROW(BigInt(1) % 0, ArgumentError);
}

TEST(BigInt, ComparesByValue) {
    // Sorted, so that comparing two numbers must give the same answer as comparing their indices.
    // Max and the number one above it stand side by side.
    const BigInt ascending[] = {Number("-20000000000000000000"), Min, -1, 0, 1, Max, Number("9223372036854775808"),
        Number("20000000000000000000")};
    for (std::size_t i = 0; i < std::size(ascending); ++i)
        for (std::size_t k = 0; k < std::size(ascending); ++k) EXPECT_EQ(ascending[i] <=> ascending[k], i <=> k);
}

TEST(BigInt, ReadsDecimalTextOnly) {
    EXPECT_EQ(Number("+0012"), 12);
    EXPECT_EQ(ToText(Number("-340282366920938463463374607431768211456")), "-340282366920938463463374607431768211456");
    for (const char* text : {"", "-", " 1", "1 ", "1.0", "--1", "0x1"}) EXPECT_FALSE(BigInt::Parse(text)) << text;
}

TEST(BigInt, BytesAreTheShortestThatKeepTheSign) {
    using Bytes = std::vector<std::uint8_t>;
    // Lowest byte first, in two's complement. 128 needs a second byte because 0x80 alone reads as
    // -128, while 1000 is 0x03E8 and becomes E8 03.
    const std::pair<BigInt, Bytes> cases[] = {{0, {0}}, {1, {1}}, {-1, {0xFF}}, {127, {0x7F}}, {128, {0x80, 0}},
        {-128, {0x80}}, {255, {0xFF, 0}}, {256, {0, 1}}, {-129, {0x7F, 0xFF}}, {1000, {0xE8, 3}},
        {Min, {0, 0, 0, 0, 0, 0, 0, 0x80}}, {Number("9223372036854775808"), {0, 0, 0, 0, 0, 0, 0, 0x80, 0}},
        {Number("-18446744073709551617"), {0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 0xFE}}};
    for (const auto& [number, bytes] : cases) {
        EXPECT_EQ(number.ToBytes(), bytes) << ToText(number);
        EXPECT_EQ(BigInt::FromBytes(bytes), number) << ToText(number);
    }
    EXPECT_EQ(BigInt::FromBytes({}), 0);
    // Reading accepts more zero bytes than ToBytes would write.
    EXPECT_EQ(BigInt::FromBytes(Bytes{5, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}), 5);
}

TEST(BigInt, BecomesTheNearestDouble) {
    const double infinity = std::numeric_limits<double>::infinity();
    // From 2^63 upwards doubles are 2048 apart, so the middle lies at 2^63 + 1024, which ends in
    // 6832.
    EXPECT_EQ(Number("9223372036854776833").ToDouble(), 9223372036854777856.0); // just above the middle of two doubles
    EXPECT_EQ(Number("9223372036854776832").ToDouble(), 9223372036854775808.0); // the middle: the even one
    EXPECT_EQ(Number("-100000000000000000000000").ToDouble(), -1e23);
    EXPECT_EQ(Number("1" + std::string(308, '0')).ToDouble(), 1e308);
    EXPECT_EQ(Number("1" + std::string(309, '0')).ToDouble(), infinity);
    EXPECT_EQ(Number("-1" + std::string(400, '0')).ToDouble(), -infinity);

    EXPECT_EQ(BigInt::FromDouble(-10.7), -10);
    // The double written as 1e23 is not exactly 10^23; the conversion shows the value it really
    // holds.
    EXPECT_EQ(ToText(BigInt::FromDouble(1e23)), "99999999999999991611392");
    EXPECT_EQ(BigInt::FromDouble(std::numeric_limits<double>::max()).ToDouble(), std::numeric_limits<double>::max());
    for (const double value : {infinity, -infinity, std::nan("")})
        EXPECT_THROW(BigInt::FromDouble(value), OverflowError);
}

TEST(BigInt, LogWorksBeyondTheDoubles) {
    EXPECT_DOUBLE_EQ(BigInt(1000).Log(), std::log(1000));
    EXPECT_DOUBLE_EQ(Number("1" + std::string(1000, '0')).Log(), 1000 * std::log(10));
    EXPECT_EQ(BigInt(0).Log(), -std::numeric_limits<double>::infinity());
    EXPECT_TRUE(std::isnan(Number("-1" + std::string(30, '0')).Log()));
}

TEST(BigInt, IsDividedWithFractionsToo) {
    EXPECT_EQ(Divide(10, 4), 2.5);
    EXPECT_EQ(Divide(7, 100), 0.07);
    EXPECT_EQ(Divide(0, 5), 0);
    EXPECT_EQ(Divide(5, 0), INFINITY);
    EXPECT_TRUE(std::isnan(Divide(0, 0)));

    // Converting both operands first would give infinity / infinity, which is NaN, and 0 for the
    // quotient 10^300 / 10^400 below.
    const BigInt beyondDoubles = Number("1" + std::string(400, '0'));
    EXPECT_EQ(Divide(beyondDoubles, beyondDoubles), 1);
    EXPECT_NEAR(Divide(beyondDoubles, beyondDoubles * 4), 0.25, 1e-9);
    EXPECT_NEAR(Divide(Number("1" + std::string(300, '0')), beyondDoubles) * 1e100, 1, 1e-9);
}
