/*
 * Writes and reads small texts through the storage locations and checks the names and contents of
 * the files left behind. A location picks a file by build number, offers its contents to a
 * callback, and moves on to an earlier file when the callback refuses them with a FormatError.
 * Writes go on beside the frames in their order, and their results arrive with a later frame,
 * which is why the fixture's Write flushes and then runs the frames before it asks for the result.
 * The rest covers the cipher of the release files and the storage in preferences.
 */
#include "base/files/data_folder.h"
#include "base/files/preferences.h"
#include "data/storage/file_storage_location.h"
#include "data/storage/player_prefs_storage_location.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/build_version.h"
#include "harness/surroundings/full_disk.h"
#include "harness/surroundings/manual_frames.h"

#include <gmock/gmock.h>

#include <thread>

using namespace Vantor;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Text files of a build whose version a test can change.
class SaveFiles : public testing::Test {
protected:
    void Put(const std::string& name, std::string_view contents) { Files::Write(_data / "Data" / name, contents); }

    std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (const auto& file : Files::List(_data / "Data", "*")) names.push_back(file.filename());
        return names;
    }

    bool Write(IStorageLocation& location, std::string contents) {
        const Task<bool> writing = location.Write("Profile", std::move(contents));
        // Flush waits for the file, and the frame after it ends the task; without both, the result
        // would not be there yet.
        location.Flush();
        _frames.Run();
        return writing.Result();
    }

    // What is read when everything that begins with "bad" is refused.
    static std::string Read(IStorageLocation& location) {
        // Stays as it is when there is no file or when each one offered has been refused.
        std::string taken = "nothing";
        location.Read("Profile", [&](std::string_view contents) {
            // A FormatError thrown from here tells the location that the contents are unusable and
            // that it should try an earlier file.
            if (contents.starts_with("bad")) throw FormatError("This is bad");
            taken = contents;
        });
        return taken;
    }

    IFileStorageOptions Options(VersionHandling versions = VersionHandling::Automatic) {
        return {_data / "Data", "save", std::make_shared<PlainFileStorage>(), versions};
    }

    ManualFrames _frames;
    BuildVersion _build{13};
    TestFolder _folder;
    DataFolder _data{_folder.Path};
};

} // namespace

TEST(VersionService, ReadsTheVersionOrFallsBack) {
    BuildVersion build(57);
    EXPECT_EQ(VersionService::FullVersionString(), "1.4.57 (57)");

    const LogLines errors;
    const TestFolder empty;
    ContentFolder() = empty.Path;
    // A version is already set, so this call changes nothing. Only with true is it read again, and
    // the empty folder then leads to version 0 and a logged error.
    VersionService::Initialize();
    EXPECT_EQ(VersionService::VersionCode(), 57);
    VersionService::Initialize(true);
    EXPECT_EQ(VersionService::FullVersionString(), "n/a (0)");
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("Error loading version from version: ")));
}

TEST_F(SaveFiles, EachBuildWritesItsOwnAndReadsTheNewestThatItKnows) {
    struct Case {
        int Build;
        std::vector<std::string> Files;
        std::string Read;
    };
    // Files of newer builds are passed over: build 13 takes 012 although 014 is there. A file
    // without a number serves only when no numbered one fits. Numbers are compared as numbers, so
    // build 1001 prefers 1000 to 999, which an order by name would turn round.
    for (const auto& [build, files, read] : std::vector<Case>{
             {13, {"Profile-011.save", "Profile-012.save", "Profile-014.save", "Profile.save"}, "Profile-012.save"},
             {13, {"Profile-014.save", "Profile.save", "Profile-x.save", "Profile-2-001.save"}, "Profile.save"},
             {1000, {"Profile-0999.save", "Profile-1000.save", "Profile-1001.save"}, "Profile-1000.save"},
             {1001, {"Profile-999.save", "Profile-1000.save"}, "Profile-1000.save"},
             {13, {"Profile-012.devsave", "Other-013.save"}, "nothing"},
             {13, {"Profile-011.save", "Profile-012.save.last"}, "Profile-012.save.last"}, // its file is gone
         }) {
        _build.Set(build);
        for (const std::string& name : files) Put(name, name);
        FileStorageLocation location(Options());
        EXPECT_EQ(Read(location), read) << build;
        EXPECT_TRUE(Write(location, "new"));
        // The number has at least three digits, so build 13 writes Profile-013.save and build 1000
        // writes Profile-1000.save.
        EXPECT_EQ(Files::ReadText(_data / "Data" / Text::Format("Profile-{0:000}.save", build)), "new");
        std::filesystem::remove_all(_data / "Data");
    }
}

TEST_F(SaveFiles, WhatCannotBeUsedMakesWayForWhatCameBefore) {
    Put("Profile-011.save", "of an older build");
    FileStorageLocation location(Options());
    // The second write moves "good" into the ".last" file. Reading then refuses "bad 1", sets it
    // aside and puts "good" back in its place.
    for (const char* contents : {"good", "bad 1"}) EXPECT_TRUE(Write(location, contents));

    const LogLines errors;
    EXPECT_EQ(Read(location), "good");
    EXPECT_THAT(errors.Lines, ElementsAre(AllOf(HasSubstr("File Profile at path "), HasSubstr("This is bad"))));
    EXPECT_THAT(Names(), ElementsAre("Profile-011.save", "Profile-013.save", "Profile-013.save.broken1"));

    // Two bad writes push "good" out altogether: "bad 3" is the current file and "bad 2" the last
    // one. Both are refused, so reading goes back to the file of build 11.
    for (const char* contents : {"bad 2", "bad 3"}) EXPECT_TRUE(Write(location, contents));
    EXPECT_EQ(Read(location), "of an older build");
    Put("Profile-011.save", "bad 4");
    EXPECT_EQ(Read(location), "nothing");
    // Broken files are numbered separately for each name, in the order in which they were refused.
    // The current file is tried before the last one, so "bad 3" got number 2 and "bad 2" number 3.
    EXPECT_THAT(Names(), ElementsAre("Profile-011.save.broken1", "Profile-013.save.broken1", "Profile-013.save.broken2",
                             "Profile-013.save.broken3"));
    EXPECT_EQ(Files::ReadText(_data / "Data/Profile-013.save.broken2"), "bad 3");

    EXPECT_TRUE(Write(location, "new"));
    // Begins with the same letters but belongs to another name, so deleting must spare it, while
    // the broken files of Profile go too.
    Put("Profiles-013.save", "");
    location.DeleteAllVersions("Profile");
    EXPECT_THAT(Names(), ElementsAre("Profiles-013.save"));
}

// A disk that is out of order.
class UnreadableStorage : public PlainFileStorage {
public:
    // A FileError and not a FormatError: it says nothing about the contents, which may be good
    // once the disk works again.
    std::optional<std::string> Read(const std::filesystem::path& file) const override {
        throw FileError("Cannot read " + file.native() + ": Input/output error");
    }
};

TEST_F(SaveFiles, WhatCannotBeOpenedIsNeitherSetAsideNorReplaced) {
    for (const char* name : {"Profile-012.save", "Profile-013.save", "Profile-013.save.last"}) Put(name, "good");
    const auto before = Names();
    IFileStorageOptions options = Options();
    options.Storage = std::make_shared<UnreadableStorage>();
    FileStorageLocation location(options);
    // The error goes to the caller instead of leading to an older file, which would let a later
    // save replace the unread one. Writing is refused too, and the names stay as they were.
    EXPECT_THAT([&] { Read(location); }, testing::ThrowsMessage<FileError>(HasSubstr("013.save: Input/output error")));
    EXPECT_FALSE(Write(location, "new"));
    EXPECT_EQ(Names(), before);
}

TEST_F(SaveFiles, AFaultyCipherIsRefused) {
    const std::string sound = Resource::Text("cipher");
    const auto changed = [&](std::string_view member, std::size_t offset) {
        std::string text = sound;
        // Flips the lowest bit of one character. An offset of 3 lies within the word "password"
        // itself, while 15 lies beyond each of the three words.
        text[text.find(member) + offset] ^= 1;
        return text;
    };
    for (const std::string& text : {changed("password", 3), changed("password", 15), changed("saltKey", 15),
             changed("viKey", 15), sound.substr(0, 40), std::string("{}")}) {
        Files::Write(ContentFolder() / "cipher.json", text);
        // A cipher that differs by one bit would write files that other builds cannot read, so it
        // has to fail when the options are made and not at the first save.
        EXPECT_THAT([&] { ReleaseStorageOptions{_data}; }, testing::ThrowsMessage<Error>(HasSubstr("cipher.json: ")));
    }
}

TEST_F(SaveFiles, AFailedWriteIsToldAndLeavesTheFile) {
    FileStorageLocation location(Options());
    EXPECT_TRUE(Write(location, "good"));
    const LogLines errors;
    {
        const FullDisk disk(100'000);
        // Twice the room that there is. The write ends with false and a logged error, and the file
        // from before is still whole.
        EXPECT_FALSE(Write(location, std::string(200'000, 'x')));
    }
    EXPECT_THAT(errors.Lines, ElementsAre(AllOf(HasSubstr("File Profile at path "), HasSubstr("File too large"))));
    EXPECT_EQ(Read(location), "good");

    // A location with writing switched off answers false and leaves the file alone, but can still
    // be read.
    location.SetWriteEnabled(false);
    EXPECT_FALSE(Write(location, "lost"));
    EXPECT_EQ(Read(location), "good");
}

// A disk that takes its time.
class SlowStorage : public PlainFileStorage {
public:
    void Write(const std::filesystem::path& file, std::string_view contents) const override {
        // Long enough that the first write is still under way when the test has run a frame.
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        PlainFileStorage::Write(file, contents);
    }
};

TEST_F(SaveFiles, WritesGoOnBesideTheFramesInTheirOrder) {
    IFileStorageOptions options = Options();
    options.Storage = std::make_shared<SlowStorage>();
    FileStorageLocation location(options);
    const Task<bool> first = location.Write("Profile", "first");
    const Task<bool> second = location.Write("Profile", "second");
    _frames.Run();
    EXPECT_FALSE(first.HasEnded());
    // Reading waits for the writes begun before it, so it finds the second text and not the first
    // or a missing file. The tasks themselves end only with the next frame.
    EXPECT_EQ(Read(location), "second");
    _frames.Run();
    EXPECT_TRUE(first.Result() && second.Result());

    // Nobody waits for this result, so Dispose has to finish the write, or the last save before
    // the end would be lost.
    location.Write("Profile", "third").Forget();
    location.Dispose(); // as its container does in the end
    EXPECT_EQ(Files::ReadText(_data / "Data/Profile-013.save"), "third");
    EXPECT_EQ(Files::ReadText(_data / "Data/Profile-013.save.last"), "second");
}

TEST_F(SaveFiles, OtherHandlingsOfVersions) {
    Put("Profile-012.save", "twelve");
    Put("Extra-012.save", "extra");
    FileStorageLocation plain(Options(VersionHandling::ExplicitFileName));
    // The name is used without a number, so the file of build 12 does not count, and the text
    // written next goes to Profile.save.
    EXPECT_EQ(Read(plain), "nothing");
    EXPECT_TRUE(Write(plain, "explicit"));
    EXPECT_EQ(Files::ReadText(_data / "Data/Profile.save"), "explicit");
    EXPECT_THAT(plain.GetAllVersions("Profile"), ElementsAre(_data / "Data/Profile.save"));

    IFileStorageOptions options = Options(VersionHandling::SaveGameInfo);
    // Collects the files that carry the number 12, whatever their name: Profile and Extra make the
    // two. A location over such a set can be read but not written.
    options.SaveGameInfo = plain.GetVersionFiles(12);
    EXPECT_EQ(ToText(options.SaveGameInfo), "Save v12 (2 files(s))");
    FileStorageLocation old(options);
    EXPECT_EQ(Read(old), "twelve");
    EXPECT_THROW(old.Write("Profile", "").Result(), ArgumentError);
    Put("Profile-012.save", "bad");
    EXPECT_EQ(Read(old), "nothing");
    // Unlike the automatic handling, this one leaves a refused file under its own name.
    EXPECT_EQ(Files::ReadText(_data / "Data/Profile-012.save"), "bad");
}

TEST(EncryptedFileStorage, HasAFormThatNeverChanges) {
    const TestFolder folder;
    const auto file = folder / "save";
    const EncryptedFileStorage storage(
        {.Password = "driftwood-and-oil", .SaltKey = "salt of the sea!", .VIKey = "first-wave-at-sea"});
    // worked out with other programs: 1,000 rounds of PBKDF2 with SHA-1, then AES-128-CFB over whole blocks
    const std::vector<std::uint8_t> known = {
        1, 0, 0, 0, 0x57, 0x6f, 0xad, 0x65, 0xb7, 0x65, 0x4f, 0xda, 0x68, 0x31, 0xc3, 0x6e, 0x54, 0x8f, 0x8b, 0x24};
    // The text has 14 bytes and is filled up with two zeros to one block of 16. With four bytes of
    // format version before it the file has 20. The zeros are still there after reading.
    storage.Write(file, R"({"version":12})");
    EXPECT_EQ(Files::Read(file), known);
    EXPECT_EQ(storage.Read(file), std::string("{\"version\":12}\0\0", 16));

    // Four bytes plus whole blocks: nothing gives 4, 32 bytes give 32 + 4 = 36, and 33 need a
    // third block, 48 + 4 = 52.
    for (const auto& [length, size] : {std::pair(0, 4), {32, 36}, {33, 52}}) {
        storage.Write(file, std::string(static_cast<std::size_t>(length), 'x'));
        EXPECT_EQ(file_size(file), static_cast<std::uintmax_t>(size));
    }
    EXPECT_EQ(storage.Read(folder / "none"), std::nullopt);
    // The length is given because the text contains zeros and would otherwise end after the first
    // byte. The version is stored with its lowest byte first, so this is version 2.
    Files::Write(file, std::string("\2\0\0\0abc", 7));
    EXPECT_THAT([&] { storage.Read(file); }, testing::ThrowsMessage<FormatError>(HasSubstr(
                                                 "/save: File version mismatch: loadedVersion=2, currentVersion=1")));
    // Too short to hold the four bytes of the version.
    Files::Write(file, "\1");
    EXPECT_THROW(storage.Read(file), FormatError);
    EXPECT_THROW(AES({.Password = "", .SaltKey = "", .VIKey = "short"}), ArgumentError);
}

TEST_F(SaveFiles, PlayersGetEncipheredFiles) {
    // The inner brackets are needed: without them the line would declare a function with a
    // parameter called _data.
    FileStorageLocation location((ReleaseStorageOptions(_data)));
    EXPECT_TRUE(Write(location, R"({"version":1})"));
    // With other texts in content/cipher.json the game could not read the saves that players have.
    const std::vector<std::uint8_t> known = {
        1, 0, 0, 0, 0xb1, 0x6d, 0xfc, 0x8a, 0x38, 0x90, 0xf3, 0xf3, 0xb2, 0x1a, 0xe9, 0xda, 0xb2, 0xa4, 0x3a, 0xbe};
    EXPECT_EQ(Files::Read(_data / "Data/Profile-013.save"), known);
    // The 13 bytes of text come back with three zeros behind them, so only a part can be compared.
    EXPECT_THAT(Read(location), HasSubstr(R"({"version":1})"));
}

TEST_F(SaveFiles, SmallFilesFitIntoThePreferences) {
    Preferences preferences(_data);
    PlayerPrefsStorageLocation small(preferences);
    EXPECT_EQ(Read(small), "nothing");
    EXPECT_TRUE(Write(small, "{\"_quantity\":2}"));
    // Preferences hold text, so the contents are stored in Base64: 15 bytes become 20 characters,
    // without padding. The name of the file becomes part of the key.
    EXPECT_EQ(preferences.Text("Storage_Profile", ""), "eyJfcXVhbnRpdHkiOjJ9");
    EXPECT_EQ(Read(small), "{\"_quantity\":2}");
    // There are no numbered versions here, so the list is the bare name.
    EXPECT_THAT(small.GetAllVersions("Profile"), ElementsAre("Profile"));
    small.DeleteAllVersions("Profile");
    EXPECT_EQ(Read(small), "nothing");
}
