/*
 * Gives numbers, vectors, rotations, colors and raw parts their form in a document, as pairs of
 * WriteJson and ReadJson. The vectors and the rotation share ReadNumbers, which insists on an
 * exact count and gets its elements from ReadFloat. The readers check first and set their target
 * in the last step, so a faulty document leaves the old value in place. Their errors do not say
 * where in the document they arose; the serializer adds that.
 */
#include "core/json/json_values.h"

#include "base/error.h"
#include "base/math/big_int.h"
#include "base/math/color.h"
#include "base/math/vector.h"
#include "base/text/format.h"
#include "core/encoding/base_encoder.h"
#include "core/json/json_writer.h"

#include <nlohmann/json.hpp>

#include <cmath>

namespace Vantor {

namespace {

void WriteNumbers(JsonWriter& json, std::initializer_list<float> numbers) {
    json.BeginArray();
    for (const float number : numbers) json.Number(number);
    json.EndArray();
}

// `found` is the text at which reading stopped.
FormatError ParsingError(std::string_view type, const std::string& found, const std::string& cause) {
    // The reason travels as an exception of its own inside the error, apart from the message,
    // which names just the type and the text.
    return FormatError(
        Text::Format("Error parsing {0} from '{1}'", type, found), std::make_exception_ptr(FormatError(cause)));
}

float ReadFloat(const Json& json) {
    const auto number = ToNumber(json);
    if (!number) throw FormatError(Text::Format("Expected Float but found {0}", KindName(json)));
    const auto value = static_cast<float>(*number);
    // A finite number that becomes infinite as a float was too large: 1e39 is refused. A number
    // that is infinite already stays so and passes, and so does NaN.
    if (std::isinf(value) != std::isinf(*number)) throw FormatError(PlainText(json) + " is out of range");
    return value;
}

// An array of exactly that many numbers. `type` and `form` are for the messages.
template <std::size_t Count>
std::array<float, Count> ReadNumbers(const Json& json, std::string_view type, std::string_view form) {
    // The third gap takes only a space or nothing, which lets one text serve both for a wrong kind
    // and for a wrong count.
    constexpr std::string_view wrong = "Wrong data for {0} type in a json, expected {1} but found {2}'{3}'";
    if (!json.is_array()) {
        const std::string found = PlainText(json);
        throw ParsingError(type, found, Text::Format(wrong, type, form, "", found));
    }
    // Too many numbers are as wrong as too few: [1, 2, 3] is not cut down to a vector of two.
    if (json.size() != Count) throw ParsingError(type, "", Text::Format(wrong, type, form, " ", ""));
    std::array<float, Count> numbers{};
    for (std::size_t i = 0; i < Count; ++i) {
        try {
            numbers[i] = ReadFloat(json[i]);
        } catch (const FormatError& error) {
            // The error from ReadFloat becomes the cause, and the new one names the element that
            // could not be read instead of the whole array.
            throw ParsingError(type, PlainText(json[i]), error.what());
        }
    }
    return numbers;
}

} // namespace

void WriteJson(JsonWriter& json, const BigInt& number) { json.Text(Base64Encoder::ToBase64String(number.ToBytes())); }

void ReadJson(const Json& json, BigInt& number) {
    // Numbers must be turned away here, since their digits could pass for Base64 and give quite
    // another value.
    if (!json.is_string() && !json.is_null()) {
        throw FormatError(Text::Format("Expected String but found {0} while reading a big number", KindName(json)));
    }
    number = BigInt::FromBytes(Base64Encoder::FromBase64String(PlainText(json)));
}

void WriteJson(JsonWriter& json, const Vec2& vector) { WriteNumbers(json, {vector.x, vector.y}); }
void WriteJson(JsonWriter& json, const Vec3& vector) { WriteNumbers(json, {vector.x, vector.y, vector.z}); }
void WriteJson(JsonWriter& json, const Vec4& vector) { WriteNumbers(json, {vector.x, vector.y, vector.z, vector.w}); }

void ReadJson(const Json& json, Vec2& vector) {
    const auto [x, y] = ReadNumbers<2>(json, "Vector2", "[x, y]");
    vector = {x, y};
}
void ReadJson(const Json& json, Vec3& vector) {
    const auto [x, y, z] = ReadNumbers<3>(json, "Vector3", "[x, y, z]");
    vector = {x, y, z};
}
void ReadJson(const Json& json, Vec4& vector) {
    const auto [x, y, z, w] = ReadNumbers<4>(json, "Vector4", "[x, y, z, w]");
    vector = {x, y, z, w};
}

// The angles take the form of a three-part vector, so the order of the parts here and in the
// reader below has to stay the same.
void WriteJson(JsonWriter& json, const Quaternion& rotation) { WriteJson(json, ToEuler(rotation)); }
void ReadJson(const Json& json, Quaternion& rotation) {
    const auto [x, y, z] = ReadNumbers<3>(json, "Quaternion", "[y, p, r]");
    rotation = FromEuler({x, y, z});
}

void WriteJson(JsonWriter& json, const Color& color) {
    json.BeginArray();
    for (const int channel : color.ToBytes()) json.Integer(channel);
    json.EndArray();
}

void ReadJson(const Json& json, Color& color) {
    const auto isByte = [](const Json& channel) {
        // The range has to be checked before the conversion to bytes, which does not check it: 300
        // would silently become 44. Fractions such as 127.5 are not integers and fail as well.
        return channel.is_number_integer() && channel >= 0 && channel <= 255;
    };
    if (json.is_array() && json.size() == 4 && std::ranges::all_of(json, isByte)) {
        color = Color::FromBytes(json.get<std::array<std::uint8_t, 4>>());
    } else if (const auto parsed = Color::Parse(PlainText(json)); parsed) {
        color = *parsed;
    } else {
        throw ParsingError("Color", PlainText(json),
            "Wrong data for Color type in a json, expected [r, g, b, a] or '#RRGGBB' or '#RRGGBBAA'");
    }
}

void WriteJson(JsonWriter& json, const RawJson& part) { part ? json.Tree(*part) : json.Null(); }
// The tree is copied, so the part outlives the document it came from. As it is const, several
// owners can share it. A null in the document gives a part that holds a null, not an empty one;
// both are written as null.
void ReadJson(const Json& json, RawJson& part) { part = std::make_shared<const Json>(json); }

} // namespace Vantor
