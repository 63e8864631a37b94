#include "base/tasks/flow.h"

#include "base/log.h"

#include <algorithm>
#include <array>

namespace Vantor::Detail {

namespace {

constinit Ring<Flow> running; // all that have not ended, the oldest first

// Blocks of flows that are gone, by size: hundreds of waits come and go in every frame. The address sanitizer gets
// none, or it could not tell who uses what is gone.
constexpr std::size_t SizeStep = 64;
struct FreeBlock {
    FreeBlock* Next;
};
std::array<FreeBlock*, __has_feature(address_sanitizer) ? 0 : 16> freeBlocks;

} // namespace

void* Flow::Allocate(std::size_t blockSize) {
    const std::size_t kind = blockSize / SizeStep;
    if (kind >= freeBlocks.size() || !freeBlocks[kind]) return ::operator new((kind + 1) * SizeStep);
    return std::exchange(freeBlocks[kind], freeBlocks[kind]->Next);
}

void Flow::operator delete(Flow* flow, std::destroying_delete_t) {
    const std::size_t kind = flow->_blockSize / SizeStep;
    flow->~Flow();
    if (kind < freeBlocks.size())
        freeBlocks[kind] = new (flow) FreeBlock{freeBlocks[kind]};
    else
        ::operator delete(flow);
}

Flow::Flow(std::coroutine_handle<> coroutine, std::size_t blockSize) : _coroutine(coroutine), _blockSize(blockSize) {
    running.Add(*this);
}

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
    running.ForEach([&](Flow& flow) {
        if (flow.Waiters.IsEmpty()) names.push_back(flow.Name());
    });
    return names;
}

bool Flow::IsAnyRunningIn(const std::vector<FlowMemory::Object>& objects) {
    bool isAny = false;
    running.ForEach([&](const Flow& flow) {
        isAny = isAny || std::ranges::any_of(objects, [&](const auto& each) { return each.Contains(flow.Object); });
    });
    return isAny;
}

void Flow::DestroyAll() {
    while (!running.IsEmpty()) running.Last().Destroy();
}

} // namespace Vantor::Detail
