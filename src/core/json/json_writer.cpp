/*
 * Builds JSON text piece by piece at the end of one string. Values and keys alike pass through
 * BeginValue, which decides from the depth and two flags whether a comma or a new line is due. The
 * caller keeps the order: inside an object a key comes before its value, and whatever is begun is
 * ended with the matching call. Strings come out as valid UTF-8 whatever bytes go in.
 */
#include "core/json/json_writer.h"

#include "base/error.h"

#include <fmt/compile.h>
#include <nlohmann/json.hpp>

#include <array>
#include <charconv>
#include <cmath>

namespace Vantor {

namespace {

// Characters that stand in a JSON text as they are.
constexpr auto IsPlain = [] {
    std::array<bool, 256> plain{};
    // Bytes from 0x80 on stay false, so that Quote checks them as UTF-8 before it lets them
    // through.
    for (std::size_t code = 0x20; code < 0x80; ++code) plain[code] = code != '"' && code != '\\';
    return plain;
}();

// How many bytes the UTF-8 character at the beginning of the text has; 0 for bytes that are none.
std::size_t CharacterSize(std::string_view text) {
    // Past the end this gives 0, which does not count as a following byte, so a character that is
    // cut off is rejected without reading beyond the text.
    const auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0u; };
    const auto follows = [&](std::size_t i) { return (byte(i) & 0xC0) == 0x80; };
    const unsigned first = byte(0), second = byte(1);
    if (!follows(1)) return 0;
    if (first >= 0xC2 && first <= 0xDF) return 2;
    if (!follows(2)) return 0;
    // The second byte has narrower limits after some first bytes. After E0 and F0 they exclude
    // forms longer than necessary, after ED the surrogates, and after F4 anything above U+10FFFF.
    // E2 82 AC passes as three bytes, while ED A0 80 does not.
    if (first == 0xE0 ? second >= 0xA0 : first == 0xED ? second < 0xA0 : first > 0xE0 && first <= 0xEF) return 3;
    if (!follows(3)) return 0;
    return (first == 0xF0 ? second >= 0x90 : first == 0xF4 ? second < 0x90 : first > 0xF0 && first < 0xF4) ? 4 : 0;
}

} // namespace

void JsonWriter::NewLine() {
    if (!_indented) return;
    _text += '\n';
    _text.append(2 * static_cast<std::size_t>(_depth), ' ');
}

void JsonWriter::BeginValue() {
    // A value behind its key stays on the same line and needs no comma, as the key has dealt with
    // both. Otherwise the first element of an array gets only a new line, and the second a comma
    // and a new line. At depth 0 there is no new line, so a document does not start with an empty
    // one.
    if (_afterKey) {
        _afterKey = false;
    } else {
        if (_afterValue) _text += ',';
        if (_depth > 0) NewLine();
    }
    _afterValue = true;
}

void JsonWriter::Begin(char bracket) {
    BeginValue();
    // Exactly MaxJsonDepth levels are allowed. The check also ends a recursion that would
    // otherwise nest without limit.
    if (++_depth > MaxJsonDepth) throw InvalidOperationError("Too many objects inside each other for a document");
    _text += bracket;
    // BeginValue has just set this flag; it is cleared so that the first entry gets no comma.
    _afterValue = false;
}

void JsonWriter::End(char bracket) {
    // The depth goes down first so that the closing bracket lines up with the line that opened it.
    // With nothing written since the opening, the flag is still false and the brackets stay
    // together, as in {}.
    --_depth;
    if (_afterValue) NewLine();
    _text += bracket;
    _afterValue = true;
}

void JsonWriter::BeginObject() { Begin('{'); }
void JsonWriter::EndObject() { End('}'); }
void JsonWriter::BeginArray() { Begin('['); }
void JsonWriter::EndArray() { End(']'); }

void JsonWriter::Key(std::string_view name) {
    BeginValue();
    Quote(name);
    _text += ':';
    if (_indented) _text += ' ';
    // This is set last, because BeginValue would clear it again.
    _afterKey = true;
}

void JsonWriter::Quote(std::string_view text) {
    _text += '"';
    // Everything before this index is already in the output. Stretches that need no change are
    // copied in one go: for a"b the quote at 1 first copies the a, then adds its escape and moves
    // the index to 2, and the b follows after the loop.
    std::size_t done = 0;
    for (std::size_t i = 0; i < text.size();) {
        const auto code = static_cast<unsigned char>(text[i]);
        if (IsPlain[code]) {
            ++i;
            continue;
        }
        if (const std::size_t size = CharacterSize(text.substr(i))) {
            i += size;
            continue;
        }
        _text.append(text, done, i - done);
        done = ++i;
        switch (code) {
        case '"': _text += "\\\""; break;
        case '\\': _text += "\\\\"; break;
        case '\n': _text += "\\n"; break;
        case '\r': _text += "\\r"; break;
        case '\t': _text += "\\t"; break;
        default:
            if (code < 0x20)
                fmt::format_to(std::back_inserter(_text), "\\u{:04x}", code);
            else
                _text += "\uFFFD";
        }
    }
    _text.append(text, done);
    _text += '"';
}

void JsonWriter::Text(std::string_view text) {
    BeginValue();
    Quote(text);
}

void JsonWriter::Integer(long long number) {
    BeginValue();
    // The longest number, -9223372036854775808, takes exactly 20 characters.
    char digits[20];
    _text.append(digits, std::to_chars(std::begin(digits), std::end(digits), number).ptr);
}

template <class T> void JsonWriter::Float(T number) {
    // JSON has no numbers for these, so they become strings. They return before BeginValue because
    // Text calls it itself, and a second call would add a stray comma.
    if (std::isnan(number)) return Text("NaN");
    if (std::isinf(number)) return Text(number > 0 ? "Infinity" : "-Infinity");
    BeginValue();
    char digits[32];
    _text.append(digits, fmt::format_to(digits, FMT_COMPILE("{}"), number));
}

void JsonWriter::Number(double number) { Float(number); }
void JsonWriter::Number(float number) { Float(number); }

void JsonWriter::Bool(bool value) {
    BeginValue();
    _text += value ? "true" : "false";
}

void JsonWriter::Null() {
    BeginValue();
    _text += "null";
}

void JsonWriter::Tree(const Json& json) {
    switch (json.type()) {
    case Json::value_t::object:
        BeginObject();
        for (const auto& [name, value] : json.get_ref<const Json::object_t&>()) {
            Key(name);
            Tree(value);
        }
        return EndObject();
    case Json::value_t::array:
        BeginArray();
        for (const Json& element : json) Tree(element);
        return EndArray();
    case Json::value_t::string: return Text(json.get_ref<const std::string&>());
    case Json::value_t::boolean: return Bool(json.get<bool>());
    case Json::value_t::number_integer: return Integer(json.get<long long>());
    case Json::value_t::number_unsigned:
        // Integer takes a signed number, and values above 9223372036854775807 would not fit, so
        // unsigned ones are written directly.
        BeginValue();
        _text += std::to_string(json.get<unsigned long long>());
        return;
    case Json::value_t::number_float: return Number(json.get<double>());
    // Besides null this takes in the library's kinds that have no form in JSON text, such as
    // binary data.
    default: return Null();
    }
}

} // namespace Vantor
