/*
 * Checks what the engine reports about the machine, how it opens links, starts other programs and
 * writes mail drafts. Much of this takes effect outside the program, so the results are read from
 * log lines, task results and files in a test folder. Many inputs try to break out of their place,
 * with shell signs in arguments and line breaks in addresses and headers.
 */
#include "base/files/files.h"
#include "engine/device/desktop.h"
#include "engine/device/device.h"
#include "engine/device/mail.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>

#include <fstream>
#include <thread>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using testing::SizeIs;

namespace {

TEST(Device, TellsWhatItKnows) {
    EXPECT_EQ(Device::Platform(), "Linux");
    EXPECT_THAT(Device::OperatingSystem(), testing::ContainsRegex("^[^\"]*[0-9][^\"]*$"));
    EXPECT_THAT(Device::NetworkAddresses(), testing::Contains("127.0.0.1"));
}

TEST(Desktop, OpensOnlyPagesOfTheWeb) {
    // Nine addresses go in: the two with a web scheme, in small or capital letters, are logged as
    // opened and the other seven as refused. A good beginning is not enough, since a space or a
    // line break further on is refused too.
    const LogLines opened(LogLevel::Info), refused;
    for (const char* address : {"https://example.org/a?b=c&d=$(e)", "HTTP://example.org", "", "file:///etc/passwd",
             "--help", "javascript:run()", "example.org", "https://example.org --flag", "https://example.org\nnext"})
        Desktop::OpenLink(address);
    EXPECT_THAT(opened.Lines, ElementsAre("Opening https://example.org/a?b=c&d=$(e)", "Opening HTTP://example.org"));
    EXPECT_THAT(refused.Lines, SizeIs(7));
}

TEST(Desktop, StartsProgramsWithoutAShellAndWithoutTheGamesFiles) {
    ManualFrames frames;
    const TestFolder folder;
    const auto start = [&](std::vector<std::string> command) {
        const Task<bool> started = Desktop::StartAsync(std::move(command));
        // Frames are run by hand here, so the wait has to keep running them; the pause gives the
        // other process real time to end.
        while (!started.HasEnded()) {
            std::this_thread::sleep_for(std::chrono::milliseconds(30));
            frames.Run();
        }
        return started.Result();
    };
    EXPECT_FALSE(start({"no-such-program"}));
    // This program does start, but ends with a failure, so the result tells how a program ended
    // and not just whether it was found.
    EXPECT_FALSE(start({"false"}));
    EXPECT_TRUE(start({"touch", folder / "a; b $HOME"}));
    EXPECT_TRUE(exists(folder / "a; b $HOME"));

    const std::ofstream lock(folder / "lock");
    // `$$` is the shell's own process number, so it lists its own open files. The grep would
    // succeed if the lock held open above had been passed on to it.
    EXPECT_FALSE(start({"sh", "-c", "ls -l /proc/$$/fd | grep -q /lock$"}));
}

TEST(Mail, BecomesADraftThatNoTextCanAddAHeaderTo) {
    const TestFolder folder;
    const Mail mail{"help@example.org\r\nBcc: spy@example.org", "Привет", "a\nb", Mail::File{"save\".bin", {0, 255}}};
    EXPECT_TRUE(ComposeAsync(mail, DataFolder(folder / "")).Result());

    const std::string draft = Files::ReadText(folder / "Mail/Letter.draft.eml").value();
    EXPECT_THAT(draft, Not(HasSubstr("\nBcc")));
    EXPECT_THAT(draft, HasSubstr("\r\nSubject: =?utf-8?B?0J/RgNC40LLQtdGC?=\r\n"));
    // The lone line break becomes CR LF before encoding: YQ0KYg== is "a\r\nb".
    EXPECT_THAT(draft, HasSubstr("\r\n\r\nYQ0KYg==\r\n--=_part\r\n"));
    EXPECT_THAT(draft, HasSubstr("filename=\"save.bin\""));
    EXPECT_THAT(draft, testing::EndsWith("\r\n\r\nAP8=\r\n--=_part--\r\n"));
}

} // namespace
