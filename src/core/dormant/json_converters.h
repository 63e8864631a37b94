#pragma once

#include "base/math/big_int.h"
#include "base/time/date_time.h"
#include "core/json/json_forms.h"

// Members of these types stand in documents in another form than their values usually do.
namespace Vantor {

// A big number that people can read: "-1000".
struct DecimalBigInt {
    BigInt Value;
    bool operator==(const DecimalBigInt&) const = default;
};
void WriteJson(JsonWriter& json, const DecimalBigInt& number);
void ReadJson(const Json& json, DecimalBigInt& number);

namespace Detail {
void WriteDate(JsonWriter& json, DateTime date, std::string_view pattern);
DateTime ReadDate(const Json& json, std::string_view pattern);
} // namespace Detail

// A moment as a text of some pattern (see DateTime):
//
//     static constexpr char Day[] = "dd.MM.yyyy";
//     DateTimeConverter<Day> Opening;
template <const char* Pattern> struct DateTimeConverter {
    DateTime Value;
    bool operator==(const DateTimeConverter&) const = default;

    friend void WriteJson(JsonWriter& json, const DateTimeConverter& date) {
        Detail::WriteDate(json, date.Value, Pattern);
    }
    friend void ReadJson(const Json& json, DateTimeConverter& date) { date.Value = Detail::ReadDate(json, Pattern); }
};

} // namespace Vantor
