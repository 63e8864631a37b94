/*
 * Checks how the text of a table cell becomes a typed value. Most cases go through Read, which
 * puts the text into a one-cell row, asks GetValue for the wanted type and gives back either the
 * value as text or the inner part of the error. Values and failures can thus stand side by side in
 * one table. The later tests work on rows with several columns and cover defaults, lists and
 * dates, where an absent column, an empty cell and an unreadable cell have to be told apart.
 */
#include "base/math/big_int.h"
#include "base/text/format.h"
#include "core/dormant/tables/cell_readers.h"
#include "core/values/range.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;

namespace {

// Wood has the number 0, so the cell "0" reads as Wood, while "gLASS" finds Glass in spite of its
// letter case.
enum class Ware { Wood, Glass = 5 };

// What reading the text as a T gives, in its text form, or the inner message of the error.
template <class T> std::string Read(const std::string& text) {
    // Just RowValueException is turned into text; an exception of another type leaves Read and
    // fails the test.
    try {
        const T value = GetValue<T>(MakeRow({{"c", text}}), "c");
        // The branch that does not fit T is discarded at compile time, so Enums::Name is not
        // instantiated for numbers or strings.
        if constexpr (std::is_enum_v<T>)
            return Enums::Name(value);
        else
            return Text::Format("{0}", value);
    } catch (const RowValueException& error) {
        // The inner message follows two line breaks and stands in quotes. Adding 3 steps over the
        // breaks and the opening quote, and the 1 taken from the length drops the closing quote.
        const std::string message = error.what();
        const auto start = message.find("\n\n'") + 3;
        return message.substr(start, message.size() - start - 1);
    }
}

// The quote at the end belongs to the inner message itself, because Read takes off just the one
// the wrapper adds.
constexpr std::string_view Missing = "'c' column not found or empty!'";

} // namespace

TEST(CellReaders, ReadEachType) {
    // Thirty digits are too many for any 64-bit integer, so they come back unchanged only if
    // BigInt reads them itself.
    const std::string digits = "123456789012345678901234567890";
    const struct {
        // Read has the same signature for each T, so a plain function pointer lets one table mix
        // the types. Some cases sit on a limit: 2147483648 is one more than int32 holds, and 1e39
        // is too large for a float but not for a double. For BigInt the result must be whole:
        // -1,50e1 is -15, but 1.5 is refused. In a range a minus is a separator even in front, so
        // -10-5 gives 10 and 5, which are then put in order.
        std::string (*ReadAs)(const std::string&);
        std::string Text, Value;
    } cases[] = {
        {Read<std::string>, " a ", " a "},
        {Read<std::string>, "", std::string(Missing)},
        {Read<bool>, "TRUE", "true"},
        {Read<bool>, " x ", "true"},
        {Read<bool>, "+", "true"},
        {Read<bool>, "No", "false"},
        {Read<bool>, "", "false"},
        {Read<bool>, "maybe ", "Cannot convert column 'c' (maybe ) to bool!"},
        {Read<int>, "+7 ", "7"},
        {Read<int>, "-2147483648", "-2147483648"},
        {Read<int>, "2147483648", "Cannot convert column 'c' (2147483648) to int32!"},
        {Read<int>, "1 000", "Cannot convert column 'c' (1 000) to int32!"},
        {Read<int>, "", std::string(Missing)},
        {Read<float>, "1,5", "1.5"},
        {Read<float>, "2e3", "2000"},
        {Read<float>, "1.000,5", "Cannot convert column 'c' (1.000,5) to float!"},
        {Read<float>, "1e39", "Cannot convert column 'c' (1e39) to float!"},
        {Read<double>, "1e39", "1e+39"},
        {Read<double>, "x", "Cannot convert column 'c' (x) to double!"},
        {Read<BigInt>, digits, digits},
        {Read<BigInt>, " -1,50e1", "-15"},
        {Read<BigInt>, "1.5", "Cannot convert column 'c' (1.5) to BigInteger!"},
        {Read<BigInt>, "1e999999999", "Cannot convert column 'c' (1e999999999) to BigInteger!"},
        {Read<BigInt>, "0.00", "0"},
        {Read<BigInt>, "e5", "Cannot convert column 'c' (e5) to BigInteger!"},
        {Read<BigInt>, "1.2.3", "Cannot convert column 'c' (1.2.3) to BigInteger!"},
        {Read<Ware>, "gLASS", "Glass"},
        {Read<Ware>, "0", "Wood"},
        {Read<Ware>, "Iron", "Cannot convert column 'c' (Iron): Unknown enum (Ware) value: 'Iron'"},
        {Read<Range>, "7", "[7]"},
        {Read<Range>, "-10-5", "[5, 10]"},
        {Read<Range>, "1-2-3", "Must be 'int-int' or 'int' in 'c'"},
        {Read<Range>, "", "Must be 'int-int' or 'int' in 'c'"},
        {Read<RangeF>, "2,5-1", "[1.000, 2.500]"},
        {Read<RangeF>, "a", "Must be 'float-float' or 'float' in 'c'"},
    };
    for (const auto& [readAs, text, value] : cases) EXPECT_EQ(readAs(text), value) << text;

    // A type without a reader still compiles and is refused at run time, which is why this can be
    // tested at all.
    EXPECT_THAT([] { GetValue<std::vector<int>>(MakeRow({{"c", "1"}}), "c"); },
        testing::ThrowsMessage<RowValueException>(testing::HasSubstr("is not supported!")));
}

TEST(CellReaders, DefaultsStandInForMissingValuesOnly) {
    const RawTableRow row = MakeRow({{"Empty", ""}, {"Bad", "x1"}});
    EXPECT_EQ(GetValue<int>(row, "Empty", 3), 3);
    EXPECT_EQ(GetValue<std::string>(row, "None", "text"), "text");
    // The cell has text, so the default must not hide that the text is no number.
    EXPECT_THROW(GetValue<int>(row, "Bad", 3), RowValueException);
    // An empty cell is a no.
    EXPECT_FALSE(GetValue<bool>(row, "Empty", true));
    EXPECT_TRUE(GetValue<bool>(row, "None", true));
    EXPECT_THROW(GetValue<bool>(row, "None"), RowValueException);
}

TEST(CellReaders, SplitTexts) {
    const RawTableRow row = MakeRow({{"List", "a,, b"}, {"Empty", ""}});
    // The empty piece between the two commas is dropped, but the blank before b stays.
    EXPECT_THAT(GetStringArray(row, "List"), ElementsAre("a", " b"));
    // The third argument permits an empty cell and gives an empty list; without it the same cell
    // throws.
    EXPECT_THAT(GetStringArray(row, "Empty", true), ElementsAre());
    EXPECT_THROW(GetStringArray(row, "Empty"), RowValueException);
}

TEST(CellReaders, ReadDatesByPattern) {
    const RawTableRow row = MakeRow({{"Day", " 31.12.2023 "}, {"Bad", "31.13.2023"}, {"Empty", ""}});
    const DateTime day = GetDateTimeUTC(row, "Day", "dd.MM.yyyy");
    EXPECT_EQ(ToText(day), "2023-12-31 00:00:00");
    // Unlike GetValue above, the date reader also falls back to its default when the cell is
    // unreadable, here because of month 13.
    EXPECT_EQ(GetDateTimeUTC(row, "Bad", "dd.MM.yyyy", day), day);
    EXPECT_EQ(GetDateTimeUTC(row, "Empty", "dd.MM.yyyy", day), day);
    EXPECT_THAT([&] { GetDateTimeUTC(row, "Bad", "dd.MM.yyyy"); },
        testing::ThrowsMessage<RowValueException>(
            testing::HasSubstr("'Cannot convert column 'Bad' (31.13.2023) to DateTime (dd.MM.yyyy)!'")));
}
