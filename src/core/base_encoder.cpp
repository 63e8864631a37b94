/*
 * Turns bytes into text and back, with 6 bits to a character, by an alphabet given to the
 * constructor. The constructor also fills the reverse map that FromBase reads, so that both
 * directions agree on the value of a character. The ready-made encoders share their first 62
 * characters and differ in the last two or in padding.
 */
#include "core/base_encoder.h"

#include "base/error.h"

namespace Vantor {

namespace {

// As a constant it is ready before the static encoders below are built from it at start-up.
constexpr std::string_view LettersAndDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
constexpr char Padding = '=';

BaseEncoder Base64(std::string_view lastTwo, bool paddingEnabled) {
    return BaseEncoder(std::string(LettersAndDigits) + std::string(lastTwo), paddingEnabled);
}

} // namespace

const BaseEncoder Base64Encoder::Default = Base64("+/", true);
const BaseEncoder Base64Encoder::DefaultNoPadding = Base64("+/", false);
const BaseEncoder Base64Encoder::UrlEncoding = Base64("-_", false);
const BaseEncoder Base64Encoder::XmlEncoding = Base64("_:", false);
const BaseEncoder Base64Encoder::RegExEncoding = Base64("!-", false);
const BaseEncoder Base64Encoder::FileEncoding = Base64("+-", false);

BaseEncoder::BaseEncoder(std::string_view characterSet, bool paddingEnabled)
    : _characterSet(characterSet), _paddingEnabled(paddingEnabled) {
    for (std::size_t i = 0; i < characterSet.size(); ++i) {
        // The unsigned type keeps a char with its high bit set from becoming a negative index; the
        // check then refuses codes beyond the map.
        const auto code = static_cast<std::uint8_t>(characterSet[i]);
        if (code >= _map.size()) throw OutOfRangeError("An alphabet ends at 'z'");
        _map[code] = static_cast<std::uint8_t>(i);
    }
}

std::string BaseEncoder::ToBase(std::span<const std::uint8_t> data) const {
    std::string text;
    // Three bytes, or a begun group of them, take 4 characters: for 4 bytes this reserves (4 + 2)
    // / 3 * 4 = 8.
    text.reserve((data.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < data.size(); i += 3) {
        const std::size_t count = std::min<std::size_t>(3, data.size() - i);
        unsigned group = 0;
        // Bytes missing from the last group count as zeros, so that the digits can be cut from 24
        // bits in the same way.
        for (std::size_t k = 0; k < 3; ++k) group = group << 8 | (k < count ? data[i + k] : 0u);
        // A group of count bytes needs count + 1 digits. The single byte 77 gives the digits 19
        // and 16, which is "TQ" in the default alphabet, and padding makes it "TQ==".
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
    // The offset is capped because remove_prefix must not go beyond the end; a larger one leaves
    // an empty text.
    text.remove_prefix(std::min(offset, text.size()));
    for (int i = 0; i < 2 && text.ends_with(Padding); ++i) text.remove_suffix(1);

    std::vector<std::uint8_t> data;
    data.reserve(text.size() * 3 / 4);
    unsigned bits = 0;
    int count = 0;
    for (const char character : text) {
        const auto code = static_cast<std::uint8_t>(character);
        if (code >= _map.size()) throw OutOfRangeError("Not a character of an alphabet");
        // Old bits are not cleared: they drift out at the top, and the cast below keeps the lowest
        // 8. "TQ" brings 12 bits, of which 8 become the byte 77, and the 4 left over at the end
        // are dropped.
        bits = bits << 6 | _map[code];
        count += 6;
        if (count >= 8) {
            count -= 8;
            data.push_back(static_cast<std::uint8_t>(bits >> count));
        }
    }
    return data;
}

} // namespace Vantor
