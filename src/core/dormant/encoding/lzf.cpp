/*
 * Packs data into blocks and unpacks them, each holding either an LZF stream or a plain copy. The
 * forms that return a vector make a buffer that is large enough and leave the work to those that
 * fill one; the text forms put Base64 around the vector forms. CompressBytes writes the header
 * that SizeOfData and DecompressBytes read, so a change to the layout concerns all three.
 */
#include "core/dormant/encoding/lzf.h"

#include "base/error.h"
#include "base/text/format.h"
#include "core/dormant/encoding/lzf_stream.h"
#include "core/encoding/base_encoder.h"

#include <algorithm>

namespace Vantor::LZF {

namespace {

using Bytes = std::vector<std::uint8_t>;
using ByteSpan = std::span<const std::uint8_t>;

constexpr std::size_t SizeLimit = 10 * 1024 * 1024;
constexpr std::size_t HeaderSize = 5;
constexpr std::size_t AlwaysStored = 40; // so few bytes are not worth a try

std::size_t SizeOfData(ByteSpan block) {
    if (block.empty()) return 0;
    if (block.size() < HeaderSize) throw FormatError("A compressed block ends within its header");
    std::size_t size = 0;
    for (const std::uint8_t byte : block.first(4)) size = size << 8 | byte;
    // Refused before DecompressBytes allocates anything, since four damaged bytes could otherwise
    // ask for nearly 4 GiB.
    if (size >= SizeLimit) throw FormatError(Text::Format("Invalid uncompressed data size: {0}", size));
    return size;
}

void RequireRoom(ByteSpan buffer, std::size_t size) {
    if (buffer.size() < size) throw OutOfRangeError(Text::Format("Invalid buffer size {0}", buffer.size()));
}

std::size_t Copy(ByteSpan from, std::span<std::uint8_t> to) {
    const ByteSpan copied = from.first(std::min(from.size(), to.size()));
    std::ranges::copy(copied, to.begin());
    return copied.size();
}

} // namespace

std::size_t CompressBytes(ByteSpan data, std::span<std::uint8_t> buffer, Body wanted) {
    if (data.empty()) return 0;
    if (data.size() >= SizeLimit) {
        throw OutOfRangeError(Text::Format("LZF.CompressBytes() - invalid input bytes count: {0}", data.size()));
    }
    RequireRoom(buffer, HeaderSize);
    const auto body = buffer.subspan(HeaderSize);
    const bool isWorthATry = wanted == Body::Shortest && data.size() > AlwaysStored;
    // The stream gets one byte less room than the data takes, so it is kept only where it saves
    // something: 100 bytes must shrink to 99 or fewer. A 0 means that it did not fit or was not
    // tried, and the data is stored.
    const std::size_t compressed =
        isWorthATry ? LZFCompress(data, body.first(std::min(body.size(), data.size() - 1))) : 0;
    // Asked only now, because a stream may fit into a buffer that is too small for the plain data.
    if (compressed == 0) RequireRoom(buffer, HeaderSize + data.size());

    for (int i = 0; i < 4; ++i) buffer[i] = static_cast<std::uint8_t>(data.size() >> (24 - 8 * i));
    buffer[4] = compressed > 0;
    return HeaderSize + (compressed > 0 ? compressed : Copy(data, body));
}

std::size_t DecompressBytes(ByteSpan block, std::span<std::uint8_t> buffer) {
    if (block.empty()) return 0;
    const std::size_t size = SizeOfData(block);
    RequireRoom(buffer, size);
    const ByteSpan body = block.subspan(HeaderSize);
    // Copy stops at the shorter of the two and a damaged stream gives 0, so a body that is too
    // short shows as a wrong count below.
    const std::size_t made = block[4] == 1 ? LZFDecompress(body, buffer.first(size)) : Copy(body, buffer.first(size));
    if (made != size) {
        throw FormatError(Text::Format("LZF.DecompressBytes() - decompressed data bytes count {0} doesn't match "
                                       "ucompressed data bytes count {1}",
            made, size));
    }
    return size;
}

Bytes CompressBytes(ByteSpan data, Body wanted) {
    // No block gets larger than this, so the checks for room pass. The resize cuts off what was
    // not used, which for empty data is everything.
    Bytes block(HeaderSize + data.size());
    block.resize(CompressBytes(data, block, wanted));
    return block;
}

Bytes DecompressBytes(ByteSpan block) {
    Bytes data(SizeOfData(block));
    DecompressBytes(block, data);
    return data;
}

std::string CompressString(std::string_view text) {
    const Bytes data(text.begin(), text.end());
    return Base64Encoder::ToBase64String(CompressBytes(data));
}

std::string DecompressString(std::string_view text) {
    const Bytes data = DecompressBytes(Base64Encoder::FromBase64String(text));
    return std::string(data.begin(), data.end());
}

} // namespace Vantor::LZF
