#include "base/flow.h"

#include "base/error.h"
#include "base/log.h"

namespace Vantor::Detail {

namespace {

constinit Ring<Flow> running; // all that have not ended, the oldest first

} // namespace

Flow::Flow(std::coroutine_handle<> coroutine) : _coroutine(coroutine) { running.Add(*this); }

Flow::~Flow() {
    if (Failure && !_isFailureKnown) Log::Exception({Place.function_name(), Place}, Failure);
}

void Flow::End() noexcept {
    HasEnded = true;
    Ring<Waiter> waiters;
    waiters.TakeAll(Waiters);
    Destroy();
    while (!waiters.IsEmpty()) {
        Waiter& next = waiters.First();
        next.Leave();
        next.Waiting->Resume();
    }
}

void Flow::Destroy() {
    Leave();
    const std::shared_ptr<const void> owner = std::move(Owner);
    _coroutine.destroy(); // and this flow with it, if nobody else holds it
}

void Flow::ThrowFailure() {
    if (!Failure) return;
    _isFailureKnown = true;
    std::rethrow_exception(Failure);
}

std::string Flow::Name() { return Waiters.IsEmpty() ? Place.function_name() : Waiters.First().Waiting->Name(); }

std::vector<std::string> Flow::OpenFlows() {
    std::vector<std::string> names;
    Ring<Flow> flows;
    flows.TakeAll(running);
    while (!flows.IsEmpty()) {
        Flow& flow = flows.First();
        if (flow.Waiters.IsEmpty()) names.push_back(flow.Name());
        running.Add(flow);
    }
    return names;
}

void Flow::DestroyAll() {
    while (!running.IsEmpty()) running.Last().Destroy();
}

} // namespace Vantor::Detail
