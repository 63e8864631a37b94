/*
 * Files are written, read, listed and removed in temporary folders, and the paths of player data
 * and content are checked against names that lead out of them. A write must replace a file as a
 * whole or leave it alone, even on a full disk or with several threads. With KeepLast the previous
 * content moves to a neighbour ending in ".last". Tests that change the environment or the content
 * folder put the old values back.
 */
#include "base/files/data_folder.h"
#include "base/files/files.h"
#include "base/files/resource.h"
#include "harness/surroundings/full_disk.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

using namespace Vantor;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Optional;

TEST(Files, ReadingTellsMissingFromFailed) {
    const TestFolder folder;
    EXPECT_EQ(Files::Read(folder / "none"), std::nullopt);
    EXPECT_EQ(Files::ReadText(folder / "no/where"), std::nullopt);
    Files::Write(folder / "empty", "");
    EXPECT_THAT(Files::ReadText(folder / "empty"), Optional(std::string()));
    EXPECT_THAT([&] { Files::Read(folder.Path); },
        testing::ThrowsMessage<FileError>(AllOf(HasSubstr(folder.Path.native()), HasSubstr("Is a directory"))));
}

TEST(Files, WritingReplacesAndKeepsTheLastOnRequest) {
    const TestFolder folder;
    const auto file = folder / "Data/Profile-012.save";
    // Zero, line feed, carriage return and 255 would be damaged if the bytes were handled as text.
    const std::vector<std::uint8_t> bytes = {0, 10, 13, 255};
    Files::Write(file, bytes, Files::KeepLast);
    EXPECT_THAT(Files::Read(file), Optional(bytes));
    EXPECT_THAT(Files::List(folder / "Data", "*"), ElementsAre(file));

    Files::Write(file, "second", Files::KeepLast);
    Files::Write(file, "third", Files::KeepLast);
    // Without KeepLast the neighbour is left as it was, so it still holds "second" and not
    // "third".
    Files::Write(file, "fourth");
    EXPECT_THAT(Files::ReadText(file), Optional(std::string("fourth")));
    EXPECT_THAT(Files::ReadText(folder / "Data/Profile-012.save.last"), Optional(std::string("second")));
    EXPECT_EQ(Files::List(folder / "Data", "*").size(), 2u);

    Files::Remove(file);
    // Removing a missing file is no error. The first call took the ".last" file along.
    Files::Remove(file);
    EXPECT_THAT(Files::List(folder / "Data", "*"), ElementsAre());
}

TEST(Files, AFullDiskLeavesTheOldFileWhole) {
    const TestFolder folder;
    Files::Write(folder / "save", "first");
    Files::Write(folder / "save", "second", Files::KeepLast);
    {
        // The limit lies below the 200,000 bytes to be written, so the write fails partway. The
        // block lifts it again before the checks.
        const FullDisk disk(100'000);
        EXPECT_THAT([&] { Files::Write(folder / "save", std::string(200'000, 'x'), Files::KeepLast); },
            testing::ThrowsMessage<FileError>(AllOf(HasSubstr("/save: "), HasSubstr("File too large"))));
    }
    EXPECT_THAT(Files::ReadText(folder / "save"), Optional(std::string("second")));
    EXPECT_THAT(Files::ReadText(folder / "save.last"), Optional(std::string("first")));
    // Just the file and its ".last": the failed write leaves no partial file behind.
    EXPECT_EQ(Files::List(folder.Path, "*").size(), 2u);

    EXPECT_THROW(Files::Write(folder / "save/below", ""), FileError);
    EXPECT_THROW(Files::Write(folder.Path, ""), FileError);
    EXPECT_THROW(Files::Remove(folder.Path), FileError);
}

TEST(Files, ThreadsNeverMixTheirContents) {
    const TestFolder folder;
    const auto file = folder / "save";
    Files::Write(file, "");
    {
        const auto writeOften = [&](char character) {
            for (int i = 0; i < 20; ++i) Files::Write(file, std::string(100'000, character), Files::KeepLast);
        };
        // Both threads are joined at the end of the block, so the loop below reads while they
        // write, and the final count sees a finished folder.
        const std::jthread first(writeOften, 'a'), second(writeOften, 'b');
        for (int i = 0; i < 200; ++i) {
            // value() throws if the file is missing, so there may be no moment without it during a
            // replacement.
            const std::string content = Files::ReadText(file).value();
            ASSERT_TRUE(content.empty() || content == std::string(100'000, content.front()));
        }
    }
    EXPECT_EQ(Files::List(folder.Path, "*").size(), 2u);
}

TEST(Files, ListsByPatternInOrderOfNames) {
    const TestFolder folder;
    // The last name creates a folder that fits the pattern, which List must leave out.
    for (const char* name : {"profile-013.SAVE", "Profile-012.save", "Profile-1000.save", "Profile-011.save.last",
             "Profile.save", "Profile-014.save/file"})
        Files::Write(folder / name, "");
    // Each ? stands for exactly one character, so 1000 does not fit. Matching and sorting ignore
    // case; otherwise the lower-case name would come last in the next list.
    EXPECT_THAT(Files::List(folder.Path, "Profile-???.save"),
        ElementsAre(folder / "Profile-012.save", folder / "profile-013.SAVE"));
    EXPECT_THAT(Files::List(folder.Path, "*e-*0*.s*e"),
        ElementsAre(folder / "Profile-012.save", folder / "profile-013.SAVE", folder / "Profile-1000.save"));
    EXPECT_THAT(Files::List(folder / "none", "*"), ElementsAre());
    EXPECT_THROW(Files::List(folder / "Profile.save", "*"), FileError);
}

TEST(DataFolder, LetsNoNameLeadOut) {
    const DataFolder data("/player");
    EXPECT_EQ(data / "Data/../Data/Profile.save", "/player/Data/Profile.save");
    // A name may begin with two dots; what counts is whether a whole part of the path is "..".
    EXPECT_EQ(data / "..events", "/player/..events");
    for (const char* name : {"..", "../other", "Data/../../other", "/other"}) EXPECT_THROW(data / name, ArgumentError);
}

TEST(DataFolder, LiesWhereTheSystemKeepsThePlayersFiles) {
    const char* const names[] = {"HOME", "XDG_DATA_HOME"};
    // Optional keeps an unset variable apart from an empty one, so both can be restored exactly.
    std::optional<std::string> before[2];
    for (int i = 0; i < 2; ++i)
        if (const char* value = std::getenv(names[i])) before[i] = value;

    setenv("HOME", "/home-of-player", 1);
    setenv("XDG_DATA_HOME", "/data", 1);
    EXPECT_EQ(DataFolder::OfPlayer() / "x", "/data/driftmill/x");
    // A relative XDG_DATA_HOME is ignored, and the folder under HOME is used.
    setenv("XDG_DATA_HOME", "not/absolute", 1);
    EXPECT_EQ(DataFolder::OfPlayer() / "x", "/home-of-player/.local/share/driftmill/x");

    for (int i = 0; i < 2; ++i) before[i] ? setenv(names[i], before[i]->c_str(), 1) : unsetenv(names[i]);
}

TEST(Resource, ReadsTextsRightInTheContentFolder) {
    const TestFolder folder;
    Files::Write(folder / "content/version.json", "{}");
    // Really exists beside the content folder, so "../secret" has to be refused for its name and
    // not because the file is missing.
    Files::Write(folder / "secret.txt", "");
    // ContentFolder returns a reference to a shared setting, so it has to be put back for the
    // tests that follow.
    const auto before = std::exchange(ContentFolder(), folder / "content");
    EXPECT_EQ(Resource::Text("version"), "{}");
    for (const char* name : {"vers", "version.json", "../secret", ""})
        EXPECT_THROW(Resource::Text(name), KeyNotFoundError) << name;
    ContentFolder() = before;
}
