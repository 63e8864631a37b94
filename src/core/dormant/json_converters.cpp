/*
 * Writes and reads values that stand in JSON as strings: big numbers in decimal and dates by a
 * pattern. Both readers pass through ExpectString, so a bare JSON number is refused, and a text
 * that does not parse becomes a FormatError. DateTimeConverter hands its pattern to the two date
 * functions.
 */
#include "core/dormant/json_converters.h"

#include "base/error.h"
#include "base/text/text.h"
#include "core/json/json_writer.h"

#include <nlohmann/json.hpp>

namespace Vantor {

static std::string ExpectString(const Json& json) {
    if (!json.is_string()) throw FormatError(Text::Format("Expected String but found {0}", KindName(json)));
    return json.get<std::string>();
}

void WriteJson(JsonWriter& json, const DecimalBigInt& number) { json.Text(ToText(number.Value)); }

void ReadJson(const Json& json, DecimalBigInt& number) {
    const std::string text = ExpectString(json);
    // Trimmed only for parsing; the message quotes the text as it came. The number is assigned
    // last and keeps its value on an error.
    const auto parsed = BigInt::Parse(Text::Trim(text));
    if (!parsed) throw FormatError(Text::Format("'{0}' is not a whole number", text));
    number.Value = *parsed;
}

void Detail::WriteDate(JsonWriter& json, DateTime date, std::string_view pattern) { json.Text(ToText(date, pattern)); }

DateTime Detail::ReadDate(const Json& json, std::string_view pattern) {
    const std::string text = ExpectString(json);
    if (const auto date = DateTime::Parse(text, pattern)) return *date;
    throw FormatError(Text::Format("'{0}' is not a date of the form {1}", text, pattern));
}

} // namespace Vantor
