/*
 * Handlers subscribe, end, clear, destroy and throw while an event is being raised. A raise calls
 * the handlers that were there when it began, except those whose subscription ends before their
 * turn.
 */
#include "base/error.h"
#include "base/event.h"
#include "harness/checks/log_lines.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <memory>

using namespace Vantor;
using testing::ElementsAre;
using testing::HasSubstr;

TEST(Event, CallsThoseWhoWereThereAndStillAre) {
    Event<int> event;
    std::vector<int> called;
    // Declared ahead of the handlers that change them from inside a call.
    Subscription second, third, added;
    const Subscription first = event.Subscribe([&](int value) {
        called.push_back(value + 1);
        second.End();
        added = event.Subscribe([&](int) { called.push_back(99); });
    });
    second = event.Subscribe([&](int value) { called.push_back(value + 2); });
    third = event.Subscribe([&](int value) {
        called.push_back(value + 3);
        third = {}; // its own function must survive this call
        called.push_back(value + 4);
    });
    event.Raise(10);
    EXPECT_THAT(called, ElementsAre(11, 13, 14));
    called.clear();
    // The first handler subscribes anew and assigns over added, which ends the earlier
    // subscription before its turn. So 99 is missing here too.
    event.Raise(20);
    EXPECT_THAT(called, ElementsAre(21));
}

TEST(Event, MayBeClearedOrDestroyedInACall) {
    auto event = std::make_unique<Event<>>();
    int calls = 0;
    const auto handler = [&] { ++calls; };
    const Subscription first = event->Subscribe([&] { event.reset(); });
    const Subscription second = event->Subscribe(handler);
    const Subscription again = event->Subscribe(handler);
    event->Raise();
    EXPECT_EQ(calls, 2);

    Event<> cleared;
    // Unlike End, Clear does not stop the raise in progress: the fourth handler still runs once,
    // and the second Raise calls nobody.
    const Subscription third = cleared.Subscribe([&] { cleared.Clear(); });
    const Subscription fourth = cleared.Subscribe(handler);
    cleared.Raise();
    cleared.Raise();
    EXPECT_EQ(calls, 3);
}

TEST(Event, AHandlerThatFailsIsNamedAndTheOthersStillRun) {
    const LogLines errors;
    Event<> event;
    int calls = 0;
    const Subscription first = event.Subscribe([] { throw Error("broken handler"); });
    // Cancelled counts as a normal way to stop, so it leaves no line in the log.
    const Subscription second = event.Subscribe([] { throw Cancelled(); });
    const Subscription third = event.Subscribe([&] { ++calls; });
    event.Raise();
    EXPECT_EQ(calls, 1);
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("AHandlerThatFailsIsNamed")));
}
