/*
 * Checks the encoders in both directions against fixed pairs of bytes and text, and then pins down
 * how decoding treats malformed text. Most faults are tolerated and give a definite result, while
 * some characters throw.
 */
#include "base/error.h"
#include "core/encoding/base_encoder.h"

#include <gtest/gtest.h>

using namespace Vantor;

namespace {

std::vector<std::uint8_t> Bytes(std::string_view text) { return {text.begin(), text.end()}; }

} // namespace

TEST(BaseEncoder, WritesAndReadsItsVariants) {
    // Three bytes fill four digits. A remainder of one byte takes two digits and one of two bytes
    // takes three, and padding fills the group up to four where the variant uses it.
    const struct {
        const BaseEncoder& Encoder;
        std::string_view Data, Text;
    } cases[] = {
        {Base64Encoder::Default, "", ""},
        {Base64Encoder::Default, "a", "YQ=="},
        {Base64Encoder::Default, "ab", "YWI="},
        {Base64Encoder::Default, "abc", "YWJj"},
        {Base64Encoder::Default, "abcd", "YWJjZA=="},
        {Base64Encoder::DefaultNoPadding, "a", "YQ"},
        {Base64Encoder::DefaultNoPadding, "ab", "YWI"},
        {Base64Encoder::UrlEncoding, "\xFB\xFF", "-_8"},
        {Base62Encoder, "abc", "YWJj"},
    };
    for (const auto& [encoder, data, text] : cases) {
        EXPECT_EQ(encoder.ToBase(Bytes(data)), text);
        EXPECT_EQ(encoder.FromBase(text), Bytes(data)) << text;
    }
    EXPECT_THROW(Base16Encoder.ToBase(Bytes("\xFF")), OutOfRangeError);
}

TEST(BaseEncoder, ReadsFaultyTextsWithoutSkippingAnything) {
    const struct {
        std::string_view Text, Data;
    } cases[] = {
        {"YWI", "ab"},                               // no padding
        {"YWJjY", "abc"},                            // a lone character has no byte
        {"YW\nI", std::string_view("a\x60\x08", 3)}, // a line break counts as the digit 0
        {"YQ=A", "a"},                               // padding counts before the last character too
        {"=", ""},
    };
    for (const auto& [text, data] : cases) EXPECT_EQ(Base64Encoder::FromBase64String(text), Bytes(data)) << text;

    // The second argument is the position to start from: 2 passes over "xx", and 9 lies beyond the
    // four characters and gives no bytes.
    EXPECT_EQ(Base64Encoder::Default.FromBase("xxYWI=", 2), Bytes("ab"));
    EXPECT_TRUE(Base64Encoder::Default.FromBase("YWI=", 9).empty());
    // Unlike the line break above, this character is refused.
    EXPECT_THROW(Base64Encoder::FromBase64String("YW{="), OutOfRangeError);
}
