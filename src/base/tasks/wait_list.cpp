/*
 * Parks suspended flows in lists and resumes them, either inside `ReleaseAtOnce` or, by way of the
 * shared `released` ring, at the next resume point. Cancelled waits take the second way, and
 * `await_resume` then throws in their flow.
 */
#include "base/tasks/wait_list.h"

#include "base/log.h"
#include "base/text/text.h"

#include <set>

namespace Vantor {

namespace {

std::int64_t lastNumber = 0;
constinit Ring<Wait> released; // those that go on at the next resume point

} // namespace

Wait::Wait(WaitList& list, const CancellationToken& token) : _number(++lastNumber) {
    list._waits.Add(*this);
    token.Add(*this);
}

void Wait::OnCancelled() {
    _isCancelled = true;
    released.AddInOrder(*this);
}

void Wait::Resume() {
    // Leaves its ring first, since the resumed flow may destroy this wait before `Resume` returns.
    Link<Wait>::Leave();
    _flow->Resume();
}

WaitList::~WaitList() {
    while (!_waits.IsEmpty()) _waits.First().OnCancelled();
}

void WaitList::Release() {
    while (!_waits.IsEmpty()) released.AddInOrder(_waits.First());
}

void WaitList::ReleaseAtOnce() {
    Ring<Wait> waits;
    Ring<Wait> staying;
    waits.TakeAll(_waits);
    while (!waits.IsEmpty()) {
        Wait& next = waits.First();
        staying.Add(next);
        if (next.IsOver()) next.Resume();
    }
    // Those who joined meanwhile are younger, so they go behind those who stayed.
    staying.TakeAll(_waits);
    _waits.TakeAll(staying);
}

void WaitList::LogRestless() {
    std::set<std::string> flows;
    released.ForEach([&](const Wait& wait) { flows.insert(wait._flow->Name()); });
    if (!flows.empty())
        Log::Error("Flows that never wait for a frame: {0}", Text::Join({flows.begin(), flows.end()}, "; "));
}

void WaitList::RunResumePoint(int& rounds) {
    while (!released.IsEmpty() && rounds > 0) {
        Ring<Wait> round;
        // What this round releases lands in `released` again and counts for the next round.
        round.TakeAll(released);
        while (!round.IsEmpty()) round.First().Resume();
        if (--rounds == 0) LogRestless();
    }
}

} // namespace Vantor
