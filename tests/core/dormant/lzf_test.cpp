/*
 * Checks the LZF block format and its limits in memory. A block has a header of five bytes, the
 * size of the data with the highest byte first and a mark for stored (0) or compressed (1), and
 * then the body. Exact bytes fix this format, random data goes there and back, and damaged blocks
 * must end in a FormatError. The last test uses the overloads that write into buffers of the
 * caller.
 */
#include "base/error.h"
#include "core/dormant/encoding/lzf.h"

#include <gmock/gmock.h>

#include <random>

using namespace Vantor;
using testing::ElementsAre;
using Bytes = std::vector<std::uint8_t>;

namespace {

// Shared by the tests below, so the data one of them gets depends on which ran before it.
std::mt19937 dice(1);

// Bytes with repetitions near and far, long and short.
Bytes RandomBytes(std::size_t size, unsigned differentBytes) {
    Bytes data;
    while (data.size() < size) {
        if (data.size() > 3 && dice() % 4 == 0) {
            const std::size_t from = dice() % data.size();
            // The copy may run into bytes it has just added, which makes short patterns repeat.
            // The index stays valid because the data grows by one with each step.
            for (std::size_t i = 0, length = dice() % 400; i < length; ++i) data.push_back(data[from + i]);
        } else {
            data.push_back(static_cast<std::uint8_t>(dice() % differentBytes));
        }
    }
    // The last copy can overshoot the wanted size.
    data.resize(size);
    return data;
}

} // namespace

TEST(Lzf, BlocksHaveTheirFormat) {
    // After the header, 1 announces two plain bytes. 224 starts a long match of 7 + 87 + 2 = 96
    // bytes, and the 0 after 87 means a distance of 1. Two more plain bytes make 2 + 96 + 2 = 100.
    EXPECT_THAT(LZF::CompressBytes(Bytes(100, 7)), ElementsAre(0, 0, 0, 100, 1, 1, 7, 7, 224, 87, 0, 1, 7, 7));

    const Bytes stored = LZF::CompressBytes(Bytes(40, 7));
    // Up to 40 bytes are stored as they are, here 5 + 40 = 45; from 41 on these equal bytes are
    // compressed.
    EXPECT_EQ(stored.size(), 45u);
    EXPECT_EQ(stored[4], 0);
    EXPECT_EQ(LZF::CompressBytes(Bytes(41, 7))[4], 1);

    const Bytes block = LZF::CompressBytes(Bytes(300, 7));
    // 300 is 1 * 256 + 44.
    EXPECT_THAT(std::span(block).first(4), ElementsAre(0, 0, 1, 44));
}

TEST(Lzf, AnyDataComesBack) {
    for (const std::size_t size : {0, 1, 40, 41, 42, 43, 44, 45, 500, 9000, 100'000}) {
        for (const unsigned differentBytes : {1, 2, 20, 256}) {
            const Bytes data = RandomBytes(size, differentBytes);
            const Bytes block = LZF::CompressBytes(data);
            ASSERT_EQ(LZF::DecompressBytes(block), data) << size << " of " << differentBytes;
            // Data that does not shrink may cost the header, but nothing more.
            ASSERT_LE(block.size(), data.size() + 5);
        }
    }
    const std::string text = "Ж, or any other text";
    EXPECT_EQ(LZF::DecompressString(LZF::CompressString(text)), text);
}

TEST(Lzf, TooMuchDataIsRefused) {
    const Bytes most = RandomBytes(10 * 1024 * 1024 - 1, 3);
    EXPECT_EQ(LZF::DecompressBytes(LZF::CompressBytes(most)), most);
    EXPECT_THROW(LZF::CompressBytes(Bytes(10 * 1024 * 1024)), OutOfRangeError);
    // The header announces 160 * 65536 bytes, which is exactly 10 MiB.
    EXPECT_THROW(LZF::DecompressBytes(Bytes{0, 160, 0, 0, 0}), FormatError);
}

TEST(Lzf, DamagedBlocksAreRefused) {
    // In these blocks 32 starts a match of 3 bytes. With 2 after it the distance is 3, though just
    // two bytes exist so far; with 0 it fits, but 2 + 3 = 5 bytes exceed the announced 4.
    const Bytes blocks[] = {
        {0, 0, 0, 1},                      // no whole header
        {0, 0, 0, 3, 0, 7, 7},             // too little stored
        {0, 0, 0, 3, 1, 1, 7, 7},          // another size
        {0, 0, 0, 3, 1, 3, 7, 7},          // a run beyond the end
        {0, 0, 0, 5, 1, 1, 7, 7, 32},      // half a match
        {0, 0, 0, 5, 1, 1, 7, 7, 32, 2},   // a match before the beginning
        {0, 0, 0, 4, 1, 1, 7, 7, 32, 0},   // a match beyond the size
        {0, 0, 0, 99, 1, 1, 7, 7, 224, 9}, // half a long match
    };
    for (const Bytes& block : blocks) EXPECT_THROW(LZF::DecompressBytes(block), FormatError);

    const Bytes block = LZF::CompressBytes(RandomBytes(600, 4));
    for (int i = 0; i < 20'000; ++i) {
        Bytes damaged = block;
        for (auto changes = dice() % 4; changes > 0; --changes)
            damaged[dice() % damaged.size()] = static_cast<std::uint8_t>(dice());
        if (dice() % 4 == 0) damaged.resize(dice() % damaged.size());
        try {
            // Some changes leave a readable block, so success is fine as well. Any exception but
            // FormatError leaves the loop and fails the test.
            LZF::DecompressBytes(damaged);
        } catch (const FormatError&) {
        }
    }
}

TEST(Lzf, FillsTheBuffersOfOthers) {
    const std::vector<std::uint8_t> data(100, 7);
    // 14 is the exact size of this block, as the format test shows. The spare byte in back proves
    // that the returned 100 counts the data and not the buffer.
    std::vector<std::uint8_t> block(14), back(101);
    EXPECT_EQ(LZF::CompressBytes(data, block), 14);
    EXPECT_EQ(LZF::DecompressBytes(block, back), 100);
    EXPECT_TRUE(std::ranges::equal(std::span(back).first(100), data));

    EXPECT_THROW(LZF::CompressBytes(data, std::span(block).first(13)), OutOfRangeError);
    EXPECT_THROW(LZF::DecompressBytes(block, std::span(back).first(99)), OutOfRangeError);
    // A forced stored body skips compression: 5 + 100 bytes.
    EXPECT_EQ(LZF::CompressBytes(data, LZF::Body::Stored).size(), 105);
}
