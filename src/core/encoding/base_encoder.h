#pragma once

#include "base/namespace.h"

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Vantor {

// Bytes as printable text: every three bytes become four characters of an alphabet, highest bits first. The alphabet is
// any run of ASCII characters; one with fewer than 64 writes only bytes whose digits it has.
class BaseEncoder {
public:
    BaseEncoder(std::string_view characterSet, bool paddingEnabled);

    // Throws OutOfRangeError for a digit that the alphabet has no character for.
    std::string ToBase(std::span<const std::uint8_t> data) const;

    // Reads the text from `offset` on. Padding may be missing. Nothing is skipped: a character outside the alphabet
    // counts as its first one, and one beyond 'z' throws OutOfRangeError.
    std::vector<std::uint8_t> FromBase(std::string_view text, std::size_t offset = 0) const;

private:
    unsigned DigitOf(char character) const;

    std::string _characterSet;
    std::array<std::uint8_t, 123> _map{};
    bool _paddingEnabled;
};

extern const BaseEncoder Base7Encoder, Base10Encoder, Base16Encoder, Base52Encoder, Base62Encoder;

// Base64 with its usual variants. `Default` is the standard form with padding, which documents and saves use.
struct Base64Encoder {
    static const BaseEncoder Default, DefaultNoPadding, UrlEncoding, XmlEncoding, RegExEncoding, FileEncoding;

    static std::string ToBase64String(std::span<const std::uint8_t> data) { return Default.ToBase(data); }
    static std::vector<std::uint8_t> FromBase64String(std::string_view text) { return Default.FromBase(text); }
};

} // namespace Vantor
