/*
 * Packs bytes into a block and unpacks them again. CompressBytes() writes a header, lets
 * AppendStream() try to shrink the data, and goes back to a plain copy when that saves nothing.
 * AppendStream() finds repeated bytes through a table of hashes and hands what lies between them
 * to AppendRuns(). DecompressBytes() checks the header and then copies the body or lets
 * ReadStream() replay it. The string functions wrap these two in Base64, and no state outlives a
 * call.
 */
#include "core/encoding/lzf.h"

#include "base/error.h"
#include "base/text/format.h"
#include "core/encoding/base_encoder.h"

#include <algorithm>
#include <array>
#include <utility>

namespace Vantor::LZF {

namespace {

using Bytes = std::vector<std::uint8_t>;
using ByteSpan = std::span<const std::uint8_t>;

constexpr std::size_t SizeLimit = 10 * 1024 * 1024;
constexpr std::size_t HeaderSize = 5;
constexpr std::size_t AlwaysStored = 40; // so few bytes are not worth a try

// A stream is made of runs, whose bytes stand for themselves, and of matches, which repeat earlier bytes:
//     000rrrrr                      a run of r + 1 bytes follows
//     nnnddddd dddddddd             n + 2 bytes from d + 1 bytes back; n is 1 to 6
//     111ddddd nnnnnnnn dddddddd    n + 9 bytes from d + 1 bytes back
constexpr std::size_t LongestRun = 32;
constexpr std::size_t LongMatch = 7;
constexpr std::size_t LongestMatch = 264;
// The distance less 1 has 13 bits, so 8191 is the highest that can be stored. The length of a long
// match likewise ends at 255 + 9 = 264.
constexpr std::size_t FarthestMatch = 8192;

// Cuts the bytes into runs of at most 32: 70 bytes become runs of 32, 32 and 6 with the first
// bytes 31, 31 and 5. Empty input appends nothing, so two matches may follow each other directly.
void AppendRuns(Bytes& stream, ByteSpan bytes) {
    while (!bytes.empty()) {
        const ByteSpan run = bytes.first(std::min(bytes.size(), LongestRun));
        stream.push_back(static_cast<std::uint8_t>(run.size() - 1));
        stream.insert(stream.end(), run.begin(), run.end());
        bytes = bytes.subspan(run.size());
    }
}

void AppendMatch(Bytes& stream, std::size_t distance, std::size_t length) {
    const std::size_t d = distance - 1, n = length - 2;
    // Distance 300 and length 5 give d = 299 and n = 3, written as 3 * 32 + 1 = 97 and then 43,
    // the low byte of 299.
    stream.push_back(static_cast<std::uint8_t>(std::min(n, LongMatch) << 5 | d >> 8));
    if (n >= LongMatch) stream.push_back(static_cast<std::uint8_t>(n - LongMatch));
    stream.push_back(static_cast<std::uint8_t>(d));
}

void AppendStream(Bytes& stream, ByteSpan data) {
    const auto threeBytes = [&](std::size_t at) { return data[at] << 16u | data[at + 1] << 8u | data[at + 2]; };
    // Where three bytes of each hash stood last. 0 is nowhere, so the first bytes of the data are never repeated.
    std::array<std::uint32_t, 1 << 14> last{};
    // Stores the position under the hash of its three bytes and returns the one that stood there
    // before. It reads up to at + 2, which must lie within the data.
    const auto note = [&](std::size_t at) {
        return std::exchange(last[threeBytes(at) * 0x9E3779B1u >> 18], static_cast<std::uint32_t>(at));
    };

    std::size_t runStart = 0, at = 0;
    while (at + 4 < data.size()) {
        const std::size_t earlier = note(at);
        // Different bytes can share a hash, so a position from the table proves nothing until the
        // bytes themselves are compared.
        if (earlier == 0 || at - earlier > FarthestMatch || threeBytes(earlier) != threeBytes(at)) {
            ++at;
            continue;
        }
        // Two bytes stay behind the longest match, because note(at - 1) below reads one byte past
        // the new position. The loop condition leaves at least five bytes here, so the limit is
        // never below 3.
        const std::size_t longest = std::min(data.size() - at - 2, LongestMatch);
        std::size_t length = 3;
        while (length < longest && data[earlier + length] == data[at + length]) ++length;
        AppendRuns(stream, data.subspan(runStart, at - runStart));
        AppendMatch(stream, at - earlier, length);
        runStart = at += length;
        note(at - 2);
        note(at - 1);
    }
    AppendRuns(stream, data.subspan(runStart));
}

// Empty for a damaged stream, and for one that makes more than `size` bytes.
Bytes ReadStream(ByteSpan stream, std::size_t size) {
    Bytes data(size);
    std::size_t made = 0;
    while (!stream.empty()) {
        const std::size_t first = stream[0];
        const bool isRun = first < 32, isLong = first / 32 == LongMatch;
        const std::size_t itemSize = isRun ? first + 2 : isLong ? 3 : 2;
        if (stream.size() < itemSize) return {};
        const std::size_t length = isRun ? first + 1 : first / 32 + 2 + (isLong ? stream[1] : 0);
        // `made` never exceeds `size`, so the subtraction cannot wrap, and neither kind of item
        // can write past the end of `data`.
        if (length > size - made) return {};
        if (isRun) {
            std::ranges::copy(stream.subspan(1, length), data.begin() + made);
            made += length;
        } else {
            const std::size_t distance = (first % 32 << 8 | stream[itemSize - 1]) + 1;
            if (distance > made) return {};
            // The source may overlap the target, so the bytes must be copied one at a time from
            // the front: distance 1 and length 5 repeat the last byte five times.
            for (const std::size_t end = made + length; made < end; ++made) data[made] = data[made - distance];
        }
        stream = stream.subspan(itemSize);
    }
    data.resize(made);
    return data;
}

} // namespace

Bytes CompressBytes(ByteSpan data) {
    if (data.empty()) return {};
    if (data.size() >= SizeLimit) {
        throw OutOfRangeError(Text::Format("LZF.CompressBytes() - invalid input bytes count: {0}", data.size()));
    }
    Bytes block;
    for (int shift = 24; shift >= 0; shift -= 8) block.push_back(static_cast<std::uint8_t>(data.size() >> shift));
    block.push_back(1);
    if (data.size() > AlwaysStored) AppendStream(block, data);
    // A stream that is only as long as the data is dropped too. The header stays, and its last
    // byte changes from 1 to 0.
    if (data.size() <= AlwaysStored || block.size() >= HeaderSize + data.size()) {
        block.resize(HeaderSize);
        block.back() = 0;
        block.insert(block.end(), data.begin(), data.end());
    }
    return block;
}

Bytes DecompressBytes(ByteSpan block) {
    if (block.empty()) return {};
    if (block.size() < HeaderSize) throw FormatError("A compressed block ends within its header");
    std::size_t size = 0;
    for (const std::uint8_t byte : block.first(4)) size = size << 8 | byte;
    // Checked before ReadStream() allocates this many bytes.
    if (size >= SizeLimit) throw FormatError(Text::Format("Invalid uncompressed data size: {0}", size));

    const ByteSpan body = block.subspan(HeaderSize);
    // A stored body that is too short is taken as far as it goes and fails the count below; bytes
    // beyond `size` are ignored.
    const ByteSpan stored = body.first(std::min(size, body.size()));
    Bytes data = block[4] == 1 ? ReadStream(body, size) : Bytes(stored.begin(), stored.end());
    if (data.size() != size) {
        throw FormatError(Text::Format("LZF.DecompressBytes() - decompressed data bytes count {0} doesn't match "
                                       "ucompressed data bytes count {1}",
            data.size(), size));
    }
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
