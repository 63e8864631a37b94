/*
 * Checks that a data folder can have only one lock at a time and that the next holder clears away
 * unfinished files. The first test asks for a second lock while the first is held; the other lets
 * a forked child die while writing and then takes the lock in the parent.
 */
#include "base/files/files.h"
#include "base/files/folder_lock.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

using namespace Vantor;
using testing::ElementsAre;
using testing::SizeIs;

TEST(FolderLock, KeepsASecondCopyOutUntilTheFirstHasEnded) {
    const TestFolder folder;
    const DataFolder data(folder / "new");
    {
        const FolderLock first(data);
        Files::Write(data / "Profile.save.7.draft", "on its way");
        // A refused lock must leave the draft alone, since the holder may still be writing it.
        EXPECT_THAT([&] { FolderLock{data}; }, testing::Throws<FolderInUseError>());
        EXPECT_TRUE(exists(data / "Profile.save.7.draft"));
    }
    EXPECT_NO_THROW(FolderLock{data});
}

TEST(FolderLock, SweepsUpAfterAKilledProgram) {
    const TestFolder folder;
    const DataFolder data(folder.Path);
    const auto save = data / "Data/Profile.save", copy = data / "Data/Profile.save.20260101";
    for (const auto& file : {save, copy}) Files::Write(file, "good");
    const pid_t program = fork();
    if (program == 0) {
        const FolderLock lock(data);
        std::signal(SIGXFSZ, [](int) { raise(SIGKILL); }); // in the middle of the write
        // Two bytes cannot hold "better", so the kernel sends SIGXFSZ and the child dies without
        // running a destructor.
        const rlimit limit{2, 2};
        setrlimit(RLIMIT_FSIZE, &limit);
        Files::Write(save, "better");
        _exit(0);
    }
    waitpid(program, nullptr, 0);
    // The third is the child's unfinished file; without it there would be nothing to sweep up.
    ASSERT_THAT(Files::List(data / "Data", "*"), SizeIs(3));

    const FolderLock lock(data);
    EXPECT_THAT(Files::List(data / "Data", "*"), ElementsAre(save, copy));
}
