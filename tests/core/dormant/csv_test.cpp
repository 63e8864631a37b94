/*
 * Checks the CSV parser with a comma as separator and a single quote as quotation mark. Short
 * texts with known records pin down the rules, random texts look for input that loses or changes
 * data, and a stream shows how far the reader goes for one record.
 */
#include "base/text/text.h"
#include "core/dormant/tables/csv.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <random>
#include <sstream>

using namespace Vantor;
using testing::ElementsAre;

namespace {

// The records of a text as one line: fields between bars, records between slashes.
std::string Read(std::string_view text) {
    // The bar stands before each field, not between fields, so empty ones stay visible: "a,"
    // becomes "|a|".
    std::string line;
    for (const auto& record : ParseCsv(text, ',', '\'')) {
        if (!line.empty()) line += " / ";
        for (const std::string& field : record) line += "|" + field;
    }
    return line;
}

} // namespace

// Lines with nothing but blanks or an empty pair of quotes give no record. Blanks before a field
// are dropped unless quoted, and a quote left open takes in the rest of the text.
TEST(Csv, SplitsTextIntoRecords) {
    const struct {
        std::string_view Text, Records;
    } cases[] = {
        {"a,b,c", "|a|b|c"},
        {"a,", "|a|"},
        {",,", "|||"},
        {"  a  ,  b", "|a  |b"},
        {"a,\u00A0b\u00A0", "|a|b\u00A0"},
        {"\uFEFFId,Name\nx,y\n", "|Id|Name / |x|y"},
        {"a\r\n\r\n   \n''\nb", "|a / |b"},
        {"\ra\rb", "|a\rb"},
        {"'a,b',c", "|a,b|c"},
        {"'it''s'", "|it's"},
        {"  '  a', ''", "|  a|"},
        {"'ab'cd,'ab' x,ab'cd", "|abcd|ab x|ab'cd"},
        {"'a\r\nb\nc',d", "|a\r\nb\nc|d"},
        {"x\n'abc,\n", "|x / |abc,\n"},
        {"", ""},
    };
    for (const auto& [text, records] : cases) EXPECT_EQ(Read(text), records) << text;
}

TEST(Csv, ReadsAnyText) {
    // The fixed seed repeats the same texts in each run. "\xC2" and "\xA0" are the two halves of a
    // UTF-8 no-break space, so broken characters occur too.
    std::mt19937 random(1);
    constexpr std::string_view Pieces[] = {"'", "'", ",", "\n", "\r", " ", "a", "\xC2", "\xA0", "\u00A0", "\uFEFF"};
    for (int i = 0; i < 2000; ++i) {
        std::string text;
        for (auto left = random() % 20; left > 0; --left) text += Pieces[random() % std::size(Pieces)];

        std::string read; // whatever becomes of the rest, no letter gets lost or doubled
        for (const auto& record : ParseCsv(text, ',', '\''))
            for (const std::string& field : record) read += field;
        ASSERT_EQ(std::ranges::count(read, 'a'), std::ranges::count(text, 'a')) << text;

        // Quoted and with its quotes doubled, any text must come back unchanged between its
        // neighbours.
        const std::string quoted = "b,'" + Text::Replace(text, "'", "''") + "',c";
        ASSERT_THAT(ParseCsv(quoted, ',', '\''), ElementsAre(ElementsAre("b", text, "c")));
    }
}

TEST(Csv, ReadsNoFurtherThanItsRecord) {
    // The empty first line is skipped, and the line break inside the quotes belongs to the field.
    std::istringstream stream("\na,'b\nc'\nrest");
    CsvReader reader(stream, ',', '\'');
    EXPECT_THAT(reader.Next().value(), ElementsAre("a", "b\nc"));
    EXPECT_EQ(stream.peek(), 'r');
    // A broken stream must raise an error, not look like the end of the input.
    stream.setstate(std::ios::badbit);
    EXPECT_ANY_THROW(reader.Next());
}
