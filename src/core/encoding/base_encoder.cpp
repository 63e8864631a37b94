/*
 * Turns bytes into characters and back by way of 24-bit groups, each holding three bytes or four
 * digits of six bits. The constructor builds _map, the reverse of the alphabet, which DigitOf uses
 * for reading, while ToBase indexes the alphabet itself. The encoders defined here differ only in
 * their alphabet and in whether they write padding.
 */
#include "core/encoding/base_encoder.h"

#include "base/error.h"

namespace Vantor {

namespace {

constexpr std::string_view LettersAndDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
constexpr std::string_view Letters = LettersAndDigits.substr(0, 52);
constexpr char Padding = '=';

BaseEncoder Base64(std::string_view lastTwo, bool paddingEnabled) {
    return BaseEncoder(std::string(LettersAndDigits) + std::string(lastTwo), paddingEnabled);
}

} // namespace

const BaseEncoder Base7Encoder("01234567", false);
const BaseEncoder Base10Encoder("0123456789", false);
const BaseEncoder Base16Encoder("0123456789ABCDEF", false);
const BaseEncoder Base52Encoder(Letters, false);
const BaseEncoder Base62Encoder(LettersAndDigits, false);

const BaseEncoder Base64Encoder::Default = Base64("+/", true);
const BaseEncoder Base64Encoder::DefaultNoPadding = Base64("+/", false);
const BaseEncoder Base64Encoder::UrlEncoding = Base64("-_", false);
const BaseEncoder Base64Encoder::XmlEncoding = Base64("_:", false);
const BaseEncoder Base64Encoder::RegExEncoding = Base64("!-", false);
const BaseEncoder Base64Encoder::FileEncoding = Base64("+-", false);

BaseEncoder::BaseEncoder(std::string_view characterSet, bool paddingEnabled)
    : _characterSet(characterSet), _paddingEnabled(paddingEnabled) {
    for (std::size_t i = 0; i < characterSet.size(); ++i) {
        // The cast keeps characters above 127 from becoming negative where char is signed, so the
        // check below catches them.
        const auto code = static_cast<std::uint8_t>(characterSet[i]);
        if (code >= _map.size()) throw OutOfRangeError("An alphabet ends at 'z'");
        _map[code] = static_cast<std::uint8_t>(i);
    }
}

std::string BaseEncoder::ToBase(std::span<const std::uint8_t> data) const {
    std::string text;
    text.reserve((data.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < data.size(); i += 3) {
        const std::size_t count = std::min<std::size_t>(3, data.size() - i);
        unsigned group = 0;
        for (std::size_t k = 0; k < 3; ++k) group = group << 8 | (k < count ? data[i + k] : 0u);
        // A group of n bytes needs n + 1 characters. The single byte 0x4D gives the digits 19 and
        // 16, in Base64 "TQ", and padding makes it "TQ==".
        for (std::size_t k = 0; k <= count; ++k) {
            const unsigned digit = group >> (18 - 6 * k) & 63;
            if (digit >= _characterSet.size()) throw OutOfRangeError("The alphabet is too short for these bytes");
            text += _characterSet[digit];
        }
        if (_paddingEnabled) text.append(3 - count, Padding);
    }
    return text;
}

std::vector<std::uint8_t> BaseEncoder::FromBase(std::string_view text, std::size_t offset) const {
    text.remove_prefix(std::min(offset, text.size()));
    if (text.empty()) return {};

    const std::size_t groups = (text.size() + 3) / 4;
    // Without padding the length tells: "TQ" is two characters short of a group, so two of its
    // three bytes are dropped. With padding the length is already full, and the checks below count
    // the padding characters instead.
    std::size_t missing = 4 * groups - text.size(); // bytes that the last group lacks
    if (text.size() > 2 && text[text.size() - 2] == Padding)
        missing = 2;
    else if (text.size() > 1 && text.back() == Padding)
        missing = 1;

    std::vector<std::uint8_t> data;
    data.reserve(3 * groups);
    for (std::size_t i = 0; i < 4 * groups; i += 4) {
        unsigned group = 0;
        // Positions past the end count as zero bits, and so does '=', which has no entry in _map
        // for the alphabets here.
        for (std::size_t k = i; k < i + 4; ++k) group = group << 6 | (k < text.size() ? DigitOf(text[k]) : 0u);
        for (const int shift : {16, 8, 0}) data.push_back(static_cast<std::uint8_t>(group >> shift));
    }
    // Cannot go below zero: a text that is not empty yields at least three bytes, and at most
    // three are missing.
    data.resize(data.size() - missing);
    return data;
}

unsigned BaseEncoder::DigitOf(char character) const {
    const auto code = static_cast<std::uint8_t>(character);
    if (code >= _map.size()) throw OutOfRangeError("Not a character of an alphabet");
    return _map[code];
}

} // namespace Vantor
