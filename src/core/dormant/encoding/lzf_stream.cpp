/*
 * Turns bytes into a stream of runs and matches, and back. AppendStream walks the data once, looks
 * up in a hash table where the next three bytes stood before, and has AppendRuns and AppendMatch
 * write what it finds. LZFDecompress takes the items one by one and copies matches out of its own
 * output, so the encoder and the decoder must share the same bit layout.
 */
#include "core/dormant/encoding/lzf_stream.h"

#include <algorithm>
#include <array>
#include <utility>
#include <vector>

namespace Vantor::LZF {

namespace {

using Bytes = std::vector<std::uint8_t>;
using ByteSpan = std::span<const std::uint8_t>;

// A stream is made of runs, whose bytes stand for themselves, and of matches, which repeat earlier bytes:
//     000rrrrr                      a run of r + 1 bytes follows
//     nnnddddd dddddddd             n + 2 bytes from d + 1 bytes back; n is 1 to 6
//     111ddddd nnnnnnnn dddddddd    n + 9 bytes from d + 1 bytes back
constexpr std::size_t LongestRun = 32;
// What the top three bits hold when a separate length byte follows.
constexpr std::size_t LongMatch = 7;
// 255 in the length byte, plus 9.
constexpr std::size_t LongestMatch = 264;
// The distance less one has 13 bits, so it ends at 8191.
constexpr std::size_t FarthestMatch = 8192;

// 70 bytes become runs of 32, 32 and 6, each behind a byte of its own. No bytes add nothing, as
// happens between two matches that touch.
void AppendRuns(Bytes& stream, ByteSpan bytes) {
    while (!bytes.empty()) {
        const ByteSpan run = bytes.first(std::min(bytes.size(), LongestRun));
        stream.push_back(static_cast<std::uint8_t>(run.size() - 1));
        stream.insert(stream.end(), run.begin(), run.end());
        bytes = bytes.subspan(run.size());
    }
}

// A distance of 300 and a length of 12 give d = 299 and n = 10, written as 225 (7 << 5 | 1), 3 and
// 43. The length must be at least 3: a smaller one would leave the top bits 0, which mark a run.
void AppendMatch(Bytes& stream, std::size_t distance, std::size_t length) {
    const std::size_t d = distance - 1, n = length - 2;
    stream.push_back(static_cast<std::uint8_t>(std::min(n, LongMatch) << 5 | d >> 8));
    if (n >= LongMatch) stream.push_back(static_cast<std::uint8_t>(n - LongMatch));
    stream.push_back(static_cast<std::uint8_t>(d));
}

void AppendStream(Bytes& stream, ByteSpan data) {
    const auto threeBytes = [&](std::size_t at) { return data[at] << 16u | data[at + 1] << 8u | data[at + 2]; };
    // Where three bytes of each hash stood last. 0 is nowhere, so the first bytes of the data are never repeated.
    std::array<std::uint32_t, 1 << 14> last{};
    // Stores this position and answers the one it replaces. The shift leaves 14 of the product's
    // 32 bits, just enough to index the table.
    const auto note = [&](std::size_t at) {
        return std::exchange(last[threeBytes(at) * 0x9E3779B1u >> 18], static_cast<std::uint32_t>(at));
    };

    std::size_t runStart = 0, at = 0;
    while (at + 4 < data.size()) {
        const std::size_t earlier = note(at);
        // Different bytes can share a hash, so the three bytes themselves are compared before a
        // match is believed.
        if (earlier == 0 || at - earlier > FarthestMatch || threeBytes(earlier) != threeBytes(at)) {
            ++at;
            continue;
        }
        // Here at least five bytes are left, so this is never below 3. Leaving the last two bytes
        // out of the match lets the notes after it read three bytes without passing the end.
        const std::size_t longest = std::min(data.size() - at - 2, LongestMatch);
        std::size_t length = 3;
        while (length < longest && data[earlier + length] == data[at + length]) ++length;
        AppendRuns(stream, data.subspan(runStart, at - runStart));
        AppendMatch(stream, at - earlier, length);
        runStart = at += length;
        // Of the positions that the match skipped only the last two are noted, so that a
        // repetition starting there can still be found.
        note(at - 2);
        note(at - 1);
    }
    AppendRuns(stream, data.subspan(runStart));
}

} // namespace

// The stream is built apart and copied only if it fits; otherwise the buffer stays as it was.
std::size_t LZFCompress(ByteSpan data, std::span<std::uint8_t> buffer) {
    Bytes stream;
    AppendStream(stream, data);
    if (stream.size() > buffer.size()) return 0;
    std::ranges::copy(stream, buffer.begin());
    return stream.size();
}

std::size_t LZFDecompress(ByteSpan stream, std::span<std::uint8_t> buffer) {
    std::size_t made = 0;
    while (!stream.empty()) {
        const std::size_t first = stream[0];
        const bool isRun = first < 32, isLong = first / 32 == LongMatch;
        // A first byte of 4 is a run of 5 bytes and an item of 6. The size is checked before the
        // length byte or the distance is read.
        const std::size_t itemSize = isRun ? first + 2 : isLong ? 3 : 2;
        if (stream.size() < itemSize) return 0;
        const std::size_t length = isRun ? first + 1 : first / 32 + 2 + (isLong ? stream[1] : 0);
        // Written as a subtraction that cannot wrap, since made never exceeds the size of the
        // buffer.
        if (length > buffer.size() - made) return 0;
        if (isRun) {
            std::ranges::copy(stream.subspan(1, length), buffer.begin() + made);
            made += length;
        } else {
            const std::size_t distance = (first % 32 << 8 | stream[itemSize - 1]) + 1;
            if (distance > made) return 0;
            // Byte by byte, because a match may overlap what it is producing: after one "a",
            // distance 1 and length 5 give five more. A block copy would read bytes that are not
            // yet written.
            for (const std::size_t end = made + length; made < end; ++made) buffer[made] = buffer[made - distance];
        }
        stream = stream.subspan(itemSize);
    }
    return made;
}

} // namespace Vantor::LZF
