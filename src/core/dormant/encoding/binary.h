#pragma once

#include "base/namespace.h"

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// Numbers and texts as bytes. Numbers start with their lowest byte. A text is its length and its bytes; each byte of
// the length has 7 bits, and the eighth tells that another one follows.
namespace Vantor {

class BinaryWriter {
public:
    void WriteInt32(std::int32_t number);
    void WriteString(std::string_view text);
    void WriteBytes(std::span<const std::uint8_t> bytes) { _bytes.insert(_bytes.end(), bytes.begin(), bytes.end()); }

    const std::vector<std::uint8_t>& Bytes() const { return _bytes; }

private:
    std::vector<std::uint8_t> _bytes;
};

// Reading beyond the end throws FormatError.
class BinaryReader {
public:
    explicit BinaryReader(std::span<const std::uint8_t> bytes) : _left(bytes) {}

    std::int32_t ReadInt32();
    std::string ReadString();
    std::span<const std::uint8_t> ReadBytes(std::size_t count);

private:
    std::span<const std::uint8_t> _left;
};

} // namespace Vantor
