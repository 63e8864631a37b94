/*
 * Does the arithmetic of whole and fractional ranges and turns them into text and JSON. Both kinds
 * share one reading path: Read picks the single or the paired form, and ReadNumber checks each
 * number before it is narrowed. WriteJson produces the same two forms, so what it writes for
 * finite ends can be read back.
 */
#include "core/values/range.h"

#include "base/error.h"
#include "base/math/random.h"
#include "base/text/numbers.h"
#include "base/text/text.h"
#include "core/json/json_writer.h"

#include <nlohmann/json.hpp>

#include <cmath>
#include <limits>
#include <type_traits>

namespace Vantor {

// The factor 1.0 makes the sum a double, since two large ints could overflow before the division.
int Range::GetMiddle() const { return ToInt(Round((1.0 * _min + _max) / 2)); }
float Range::Lerp(float k) const { return RangeF(static_cast<float>(_min), static_cast<float>(_max)).Lerp(k); }
int Range::GetRandom() const {
    // Rounds down before _min is added: with _min -5, a scaled draw of 2.7 gives -3, while
    // truncating the sum -2.3 would give -2.
    return static_cast<int>(_min + std::floor(Random::Global().Double() * static_cast<double>(Length())));
}

// In a range from 0 to 10, x = 8 with delta 5 gives 2, just enough to reach the end.
float RangeF::ClampDelta(float x, float delta) const { return IsInRange(x + delta) ? delta : Clamp(x + delta) - x; }
float RangeF::GetRandom() const { return Random::Global().Float(_min, _max); }
// A range without width gives 0 instead of dividing by zero. From 10 to 20, x = 15 gives 0.5.
float RangeF::GetK(float x) const { return _min == _max ? 0 : (Clamp(x) - _min) / (_max - _min); }
float RangeF::Lerp(float k) const { return std::lerp(_min, _max, std::clamp(k, 0.f, 1.f)); }

std::string ToText(const Range& range) {
    return range.Min() == range.Max() ? Text::Format("[{0}]", range.Min())
                                      : Text::Format("[{0}, {1}]", range.Min(), range.Max());
}
std::string ToText(const RangeF& range) { return Text::Format("[{0:0.000}, {1:0.000}]", range.Min(), range.Max()); }

namespace {

template <class T> T ReadNumber(const Json& json) {
    constexpr bool isWhole = std::is_same_v<T, int>;
    if (const auto number = ToNumber(json); number && (json.is_number_integer() || !isWhole)) {
        // Checked before the cast, because converting a number that does not fit an int is
        // undefined. lowest() is needed for float, whose min() is the smallest positive normal
        // value. Infinity passes separately below; NaN fails both tests.
        const bool fits = *number >= std::numeric_limits<T>::lowest() && *number <= std::numeric_limits<T>::max();
        if (fits || std::isinf(*number)) return static_cast<T>(*number);
    }
    throw FormatError(Text::Format("Wrong data for Range type in a json, "
                                   "expected {0} or [min, max] but found '{1}'",
        isWhole ? "Integer" : "Float", PlainText(json)));
}

template <class T, class R> void Read(const Json& json, R& range) {
    try {
        // Elements after the second are ignored, and an array of one counts as a single number.
        // The range is assigned only after its numbers are read, so a failed read leaves it
        // unchanged.
        if (json.is_array() && json.size() > 1)
            range = R(ReadNumber<T>(json[0]), ReadNumber<T>(json[1]));
        else
            range = R(ReadNumber<T>(json.is_array() && !json.empty() ? json[0] : json));
    } catch (const FormatError&) {
        // Names the whole value and keeps the first error, which names the faulty part, as the
        // cause.
        throw FormatError(Text::Format("Error parsing Range from '{0}'", PlainText(json)), std::current_exception());
    }
}

} // namespace

void ReadJson(const Json& json, Range& range) { Read<int>(json, range); }
void ReadJson(const Json& json, RangeF& range) { Read<float>(json, range); }

void WriteJson(JsonWriter& json, const Range& range) {
    if (range.Min() == range.Max()) return json.Integer(range.Min());
    json.BeginArray();
    json.Integer(range.Min());
    json.Integer(range.Max());
    json.EndArray();
}

void WriteJson(JsonWriter& json, const RangeF& range) {
    if (range.Min() == range.Max()) return json.Number(range.Min());
    json.BeginArray();
    json.Number(range.Min());
    json.Number(range.Max());
    json.EndArray();
}

} // namespace Vantor
