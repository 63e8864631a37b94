#include "base/error.h"
#include "core/json/json_parser.h"
#include "core/json/json_writer.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include <cmath>
#include <limits>

using namespace Vantor;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

std::string Copy(std::string_view text, JsonLayout layout = JsonLayout::Compact) {
    JsonWriter writer(layout);
    writer.Tree(ParseJson(text));
    return writer.Take();
}

std::string Nested(std::size_t depth) { return std::string(depth, '[') + std::string(depth, ']'); }

} // namespace

TEST(JsonText, ATreeIsWrittenAsItWasRead) {
    const std::string text =
        R"({"b":[1,-2,18446744073709551615,0.1,1e+300,true,null],"a":{"ю":"\"\\\n\u0001 é","":{}},"c":[]})";
    EXPECT_EQ(Copy(text), text);
    EXPECT_EQ(Copy("\uFEFF {\"a\" : 1}\n" + std::string(15, '\0')), R"({"a":1})");
    EXPECT_EQ(Copy(R"({"a":[1,{"b":2}],"c":[]})", JsonLayout::Indented),
        "{\n  \"a\": [\n    1,\n    {\n      \"b\": 2\n    }\n  ],\n  \"c\": []\n}");
}

TEST(JsonText, NumbersReadBackTheSame) {
    for (const double number : {0.1, 1.0 / 3, 5e-324, 1.7976931348623157e308, 1e15, 1e16, -123456.789}) {
        JsonWriter writer;
        writer.Number(number);
        EXPECT_EQ(ToNumber(ParseJson(writer.Take())), number);
    }
    JsonWriter writer;
    writer.BeginArray();
    writer.Number(0.1f);
    writer.Number(100000.f);
    writer.Number(-std::numeric_limits<float>::infinity());
    writer.Number(std::nan(""));
    writer.EndArray();
    const std::string text = writer.Take();
    EXPECT_EQ(text, R"([0.1,100000,"-Infinity","NaN"])");
    EXPECT_TRUE(std::isnan(*ToNumber(ParseJson(text)[3])));
}

TEST(JsonText, WhatIsNoUtf8IsReplaced) {
    // a cut character, a lone continuation, a character in too many bytes, half a surrogate pair, beyond the last one
    for (const char* bad : {"\xC3", "\xE2\x82", "\x80", "\xC0\xAF", "\xED\xA0\x80", "\xF5\x80\x80\x80"}) {
        JsonWriter writer;
        writer.Text(std::string("a") + bad + "é€😀");
        const auto read = ParseJson(writer.Take()).get<std::string>();
        EXPECT_TRUE(read.starts_with("a\uFFFD") && read.ends_with("\uFFFDé€😀")) << read;
    }
}

TEST(JsonText, FaultyTextsAreRefusedWithTheirPlace) {
    for (const char* text : {"", "{", "[1,]", "{\"a\":1}}", "nul", "\"\xFF\"", "1e999"}) {
        EXPECT_THROW(ParseJson(text), FormatError) << text;
    }
    EXPECT_THAT([] { ParseJson("{\n \"a\": tru }"); }, ThrowsMessage<FormatError>(HasSubstr("line 2, column 10")));
}

TEST(JsonText, DepthIsLimitedOnBothSides) {
    EXPECT_EQ(Copy(Nested(MaxJsonDepth)), Nested(MaxJsonDepth));
    EXPECT_THROW(ParseJson(Nested(MaxJsonDepth + 1)), FormatError);
    EXPECT_THROW(ParseJson(std::string(5'000'000, '[')), FormatError);

    JsonWriter writer;
    for (int i = 0; i < MaxJsonDepth; ++i) writer.BeginArray();
    EXPECT_THROW(writer.BeginObject(), InvalidOperationError);
}
