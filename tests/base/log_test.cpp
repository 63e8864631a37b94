/*
 * Checks what the log prints to stderr and what it hands to its listeners. LogLines collects lines
 * of a level as a listener, while Printed catches the stderr output of one function. Repetition
 * and the filter hold back the printing only, so the tests for them compare both sides.
 */
#include "base/error.h"
#include "harness/checks/log_lines.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Vantor;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

// Its ToText throws, so that formatting fails inside the log call.
struct Mute {};
std::string ToText(const Mute&) { throw Error("says nothing"); }

// What the program prints meanwhile.
template <class Function> std::string Printed(const Function& function) {
    testing::internal::CaptureStderr();
    function();
    return testing::internal::GetCapturedStderr();
}

// An error that was not printed within the last second, even when the tests are repeated.
std::string Fresh(std::string_view error) {
    // Shared by all calls, so "broken record 1" may be followed by "deaf 2", and no text comes
    // twice in one process.
    static int count = 0;
    return Text::Format("{0} {1}", error, ++count);
}

} // namespace

TEST(Log, NeverThrows) {
    const LogLines lines(LogLevel::Info);
    Log::Info("{0} of {1}", 1, 2);
    // When formatting fails, the line is the bare format text.
    Log::Info("{0} of {1}", 1);
    Log::Info("{0}", Mute());
    EXPECT_THAT(lines.Lines, ElementsAre("1 of 2", "{0} of {1}", "{0}"));
}

TEST(Log, PrintsNoColourTags) {
    EXPECT_EQ(Printed([] { Log::Warning("[<color=#FF00FF>Root</color>] 1 < 2 <color="); }),
        "Warning: [Root] 1 < 2 <color=\n");
}

TEST(Log, NamesAnErrorWithItsCausesAndPlace) {
    const LogLines errors;
    try {
        try {
            throw KeyNotFoundError("no id 5");
        } catch (const Error&) {
            throw FormatError("Bad order", std::current_exception());
        }
    } catch (const Error&) {
        Log::Exception("Loading orders");
    }
    // A Cancelled is not logged: the list below still holds only the line from before.
    Log::Exception("Loading orders", std::make_exception_ptr(Cancelled()));
    EXPECT_THAT(errors.Lines,
        ElementsAre(AllOf(StartsWith("Loading orders: FormatError: Bad order, because: KeyNotFoundError: no id 5 ["),
            HasSubstr("log_test.cpp:"))));
}

TEST(Log, PrintsARepeatedErrorOnceButListenersHearAll) {
    const LogLines errors;
    const std::string broken = Fresh("broken record");
    const std::string printed = Printed([&] {
        // The 60 equal errors are printed once, the different text after them is printed too, and
        // listeners get 60 + 1 = 61 lines.
        for (int i = 0; i < 60; ++i) Log::Error(broken);
        Log::Error("{0}, another too", broken);
    });
    EXPECT_EQ(printed, "Error: " + broken + "\nError: " + broken + ", another too\n");
    EXPECT_EQ(errors.Lines.size(), 61u);
}

TEST(Log, PrintsFromTheFilterOn) {
    const LogLines infos(LogLevel::Info);
    Log::SetFilter(LogLevel::Warning);
    const std::string printed = Printed([] {
        Log::Info("high tide");
        Log::Warning("low tide");
    });
    Log::SetFilter(LogLevel::Info);
    EXPECT_EQ(printed, "Warning: low tide\n");
    EXPECT_THAT(infos.Lines, ElementsAre("high tide"));
}

TEST(Log, AListenerMayWriteAndFail) {
    const Subscription listener = Log::Written().Subscribe([](const LogLine& line) {
        // If this line came back to the same listener, it would call itself without end.
        Log::Info("heard: {0}", line.Text);
        throw Error(Fresh("deaf"));
    });
    EXPECT_THAT(Printed([] { Log::Info("hello"); }), AllOf(StartsWith("hello\nheard: hello\n"), HasSubstr("deaf")));
}
