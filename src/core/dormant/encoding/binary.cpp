/*
 * Appends numbers and texts to a growing list of bytes, and takes them off the front of a span
 * again. Every read goes through ReadBytes, which checks the bounds and moves on. The reader
 * copies no bytes of its source, so these must outlive it and the spans that it returns.
 */
#include "core/dormant/encoding/binary.h"

#include "base/error.h"

namespace Vantor {

void BinaryWriter::WriteInt32(std::int32_t number) {
    for (int shift = 0; shift < 32; shift += 8) _bytes.push_back(static_cast<std::uint8_t>(number >> shift));
}

void BinaryWriter::WriteString(std::string_view text) {
    std::size_t length = text.size();
    // The cast keeps the low 8 bits, with the eighth set as the sign to go on. A length of 300
    // becomes 172 (44 + 128) and then 2.
    for (; length > 127; length >>= 7) _bytes.push_back(static_cast<std::uint8_t>(length | 128));
    _bytes.push_back(static_cast<std::uint8_t>(length));
    _bytes.insert(_bytes.end(), text.begin(), text.end());
}

std::int32_t BinaryReader::ReadInt32() {
    const auto bytes = ReadBytes(4);
    // The highest byte is made unsigned before its shift, since shifting it by 24 as an int could
    // run into the sign bit.
    return static_cast<std::int32_t>(std::uint32_t{bytes[3]} << 24 | bytes[2] << 16u | bytes[1] << 8u | bytes[0]);
}

std::string BinaryReader::ReadString() {
    std::size_t length = 0;
    std::uint8_t byte = 128;
    // Starting byte at 128 lets the loop begin, and the limit on shift ends it after five bytes.
    // For 172 and 2 it adds up 44 and 2 << 7, which is 300.
    for (int shift = 0; byte > 127 && shift < 35; shift += 7) {
        byte = ReadBytes(1).front();
        length |= std::size_t{byte & 127u} << shift;
    }
    const auto text = ReadBytes(length);
    return {text.begin(), text.end()};
}

std::span<const std::uint8_t> BinaryReader::ReadBytes(std::size_t count) {
    // The check comes before _left changes, so a failed call takes nothing.
    if (count > _left.size()) throw FormatError("The data ends too early");
    const auto taken = _left.first(count);
    _left = _left.subspan(count);
    return taken;
}

} // namespace Vantor
