/*
 * Checks LZF compression on real files inside a test folder. One part compresses and restores a
 * single file in place and makes sure that a failure leaves its content as it was. The other packs
 * several files into an archive, compares its first bytes and feeds in archives that contradict
 * themselves or carry unfit names.
 */
#include "base/files/files.h"
#include "core/dormant/encoding/lzf_files.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::Optional;
using testing::StartsWith;
using namespace std::literals;
using Bytes = std::vector<std::uint8_t>;

TEST(LzfFiles, AFileIsCompressedInPlaceOrLeftAlone) {
    const TestFolder folder;
    const auto file = folder / "Notes.txt";
    const std::string text(1000, 'a');
    Files::Write(file, text);
    LZF::CompressFile(file);
    EXPECT_LT(file_size(file), 50u);
    LZF::DecompressFile(file);
    EXPECT_THAT(Files::ReadText(file), Optional(text));

    // The file is plain text again. Its first four letters, taken as a block's size, give
    // 0x61616161, far above the limit.
    EXPECT_THROW(LZF::DecompressFile(file), FormatError);
    EXPECT_THAT(Files::ReadText(file), Optional(text));
    // Exactly 10 MiB is already one byte too many.
    const std::string tooMuch(10 * 1024 * 1024, 'a');
    Files::Write(file, tooMuch);
    EXPECT_THROW(LZF::CompressFile(file), OutOfRangeError);
    EXPECT_EQ(file_size(file), tooMuch.size());
    EXPECT_THROW(LZF::CompressFile(folder / "None"), FileError);
}

TEST(LzfFiles, AnArchiveHoldsSeveralFiles) {
    const TestFolder folder;
    const std::string longName(200, 'n');
    const std::vector files = {folder / "b", folder / "Empty", folder / longName};
    Files::Write(files[0], "abc");
    Files::Write(files[1], "");
    Files::Write(files[2], std::string(300, 'x'));
    const auto archive = folder / "Archive";
    LZF::CompressFiles(archive, files);

    EXPECT_THAT(
        LZF::DecompressFiles(archive), ElementsAre(FieldsAre("b", ElementsAre('a', 'b', 'c')),
                                           FieldsAre("Empty", ElementsAre()), FieldsAre(longName, Bytes(300, 'x'))));
    // The count 3 comes first, lowest byte first. Then follow the name's length, the name, the
    // block's length (octal 10 is 8: a header of 5 and 3 letters) and the block. The empty file
    // has length 0 and no block. The name of 200 letters needs two length bytes: 0xC8 holds 72 and
    // a mark that more follows, and 1 adds 128. Without the sv suffix the text would end at its
    // first zero byte.
    constexpr std::string_view start = "\3\0\0\0\1b\10\0\0\0\0\0\0\3\0abc\5Empty\0\0\0\0\xC8\1n"sv;
    EXPECT_THAT(Files::ReadText(archive), Optional(StartsWith(std::string(start))));
}

TEST(LzfFiles, DamagedArchivesAreRefused) {
    const Bytes archives[] = {
        {1, 0, 0},                                          // no whole count
        {2, 0, 0, 0, 1, 'a', 0, 0, 0, 0},                   // a file too few
        {1, 0, 0, 0, 255, 255, 255, 255, 255, 'a'},         // a name without end
        {1, 0, 0, 0, 1, 'a', 255, 255, 255, 255, 1},        // a block beyond the end
        {1, 0, 0, 0, 4, '.', '.', '/', 'a', 0, 0, 0, 0, 0}, // a file somewhere else
    };
    for (const Bytes& archive : archives) EXPECT_THROW(LZF::DecompressFiles(archive), FormatError);
}

TEST(LzfFiles, NoNameLeadsOutOfTheFolder) {
    // Count and lengths are in order here and below, so the name alone, ".." or empty, is the
    // reason for the refusal.
    EXPECT_THROW(LZF::DecompressFiles(Bytes{1, 0, 0, 0, 2, '.', '.', 0, 0, 0, 0}), FormatError);
    EXPECT_THROW(LZF::DecompressFiles(Bytes{1, 0, 0, 0, 0, 0, 0, 0, 0}), FormatError);
}
