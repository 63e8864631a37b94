/*
 * Checks that preferences set in memory reach preferences.txt and come back from it. They are
 * written by Save, by Tick a second after a change, or when the container that owns them ends. The
 * tests change values through one object, then read the file or load a second object from the same
 * folder. The last three cover a damaged file, one that cannot be opened and a folder that cannot
 * be made.
 */
#include "base/files/data_folder.h"
#include "base/files/files.h"
#include "base/files/preferences.h"
#include "base/services/container.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Vantor;
using testing::HasSubstr;

TEST(Preferences, OutliveTheProgram) {
    const TestFolder folder;
    const DataFolder data(folder.Path);
    // Holds the characters that could break a file of key=value lines: the equals sign, backslash,
    // line feed and carriage return.
    const std::string odd = "a=b\\n\n=\\ \"Öl\"\r\n";
    {
        Preferences preferences(data);
        preferences.Set("Quality", -3);
        preferences.Set("SoundService._musicVolume", 0.1f + 0.2f);
        preferences.Set(odd, odd);
        preferences.Set("empty", "");
        preferences.Set("gone", 1);
        preferences.Delete("gone");
        preferences.Save();
    }
    const Preferences preferences(data);
    EXPECT_EQ(preferences.Int("Quality", 0), -3);
    EXPECT_EQ(preferences.Float("SoundService._musicVolume", 0), 0.1f + 0.2f);
    EXPECT_EQ(preferences.Text(odd, ""), odd);
    EXPECT_EQ(preferences.Text("empty", "x"), "");
    EXPECT_FALSE(preferences.Has("gone"));

    EXPECT_EQ(preferences.Int("gone", 5), 5);
    // The key exists but holds a fraction, which is no Int, so the fallback is given.
    EXPECT_EQ(preferences.Int("SoundService._musicVolume", 5), 5);
    EXPECT_EQ(preferences.Text("gone", "x"), "x");
}

TEST(Preferences, WriteThemselvesASecondAfterAChange) {
    const TestFolder folder;
    ManualFrames frames;
    for (const auto& [wait, isWritten] : {std::pair(0.9, false), {1.1, true}}) {
        {
            Preferences preferences{DataFolder(folder.Path)};
            const Subscription tick = frames.Loop.At(FrameStep::Tick).Subscribe([&] { preferences.Tick(); });
            preferences.Set("Quality", 1);
            frames.Run(10, wait / 10);
            // No frame follows, so this 2 is never written: after 0.9 s there is no file, after
            // 1.1 s it has the 1.
            preferences.Set("Quality", 2);
        } // a write that has begun comes to its end
        EXPECT_EQ(Files::ReadText(folder / "preferences.txt"), isWritten ? std::optional("Quality=1\n") : std::nullopt);
    }
}

TEST(Preferences, AreWrittenWhenTheirContainerEnds) {
    const TestFolder folder;
    const DataFolder data(folder.Path);
    Container::Owner services = Container::Create();
    services->BindInstance(data).AsSelf();
    services->Bind<Preferences>().AsSelf();
    services->Start();
    services->Get<Preferences>().Set("Quality", 1);
    // Ending the container saves, whereas the destructor alone does not, as the missing file after
    // 0.9 s shows above.
    services.reset();
    EXPECT_EQ(Preferences(data).Int("Quality", 0), 1);
}

TEST(Preferences, ADamagedFileIsSetAside) {
    // Only zeros, a line cut short, a last line without its line feed, and a first line without an
    // equals sign. One bad line spoils the whole file, even where Quality=1 could be read.
    for (const std::string& damaged : {std::string(100, '\0'), std::string("Quality=1\nuser"), std::string("user=17"),
             std::string("user\nQuality=1\n")}) {
        const TestFolder folder;
        Files::Write(folder / "preferences.txt", damaged);
        const LogLines errors;
        Preferences preferences{DataFolder(folder.Path)};
        EXPECT_FALSE(preferences.Has("Quality"));
        EXPECT_EQ(errors.Lines.size(), 1u);
        preferences.Set("Quality", 2);
        preferences.Save();
        EXPECT_EQ(Preferences{DataFolder(folder.Path)}.Int("Quality", 0), 2);
        EXPECT_EQ(Files::ReadText(folder / "preferences.txt.broken"), damaged);
    }
}

TEST(Preferences, AFileThatCannotBeOpenedStaysAsItIs) {
    const TestFolder folder;
    create_symlink("preferences.txt", folder / "preferences.txt"); // nobody can open this, whatever their rights
    const LogLines errors;
    Preferences preferences{DataFolder(folder.Path)};
    preferences.Set("Quality", 2);
    // What could not be read is not replaced, as its contents would be lost. Reading and saving
    // together report one error.
    EXPECT_FALSE(preferences.Save());
    EXPECT_EQ(preferences.Int("Quality", 0), 2);
    EXPECT_EQ(errors.Lines.size(), 1u);
    EXPECT_TRUE(is_symlink(folder / "preferences.txt"));
}

TEST(Preferences, AFailedWriteIsReportedAndMadeUpFor) {
    const TestFolder folder;
    const LogLines errors;
    Preferences preferences{DataFolder(folder / "player")};
    // Comes after the constructor, so it is the write and not the loading that meets a file where
    // the folder should be.
    Files::Write(folder / "player", "no folder");
    preferences.Set("Quality", 2);
    EXPECT_FALSE(preferences.Save());
    EXPECT_THAT(errors.Lines, testing::Contains(HasSubstr("Not a directory")));

    Files::Remove(folder / "player");
    // The change is still held after the failure, so Save writes it without another Set.
    EXPECT_TRUE(preferences.Save());
    EXPECT_EQ(Files::ReadText(folder / "player/preferences.txt"), "Quality=2\n");
}
