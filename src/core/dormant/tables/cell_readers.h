#pragma once

#include "base/time/date_time.h"
#include "core/dormant/tables/raw_table.h"
#include "core/types/value_type.h"

// Typed values from the cells of a table. What cannot be read throws the row's error with column and text.
namespace Vantor {

// Reads a cell as a value of the described type, which is one of these:
//
//     std::string         the text as it stands
//     int, float, double  fractions with a point or a comma
//     BigInt              any whole number, "1.5e3" too
//     bool                true, 1, yes, y, + or x; false, 0, no, n, - or nothing
//     enumerations        a member's name in any letter case, several with commas between them, or a number
//     Range, RangeF       "5", or "5-10"
//
// The answer is false when there is no value: the cell is empty or, for a bool, the row has no such column.
bool TryGetValue(const RawTableRow& row, std::string_view column, const ValueType& type, void* value);

// GetValue<int>(row, "Amount") needs a value there; GetValue<int>(row, "Amount", 1) does not.
template <class T> T GetValue(const RawTableRow& row, std::string_view column, std::optional<T> defaultValue = {}) {
    static const ValueType type = Detail::DescribeValue<T>();
    T value{};
    if (TryGetValue(row, column, type, &value)) return value;
    if (defaultValue) return *std::move(defaultValue);
    throw row.MakeMissingError(column);
}

// The pieces of a text between separators, without the empty ones.
std::vector<std::string> GetStringArray(
    const RawTableRow& row, std::string_view column, bool optional = false, char separator = ',');

// A date in the form of the pattern (see DateTime). A default also stands in for a text that has another form.
DateTime GetDateTimeUTC(const RawTableRow& row, std::string_view column, std::string_view pattern,
    std::optional<DateTime> defaultValue = {});

} // namespace Vantor
