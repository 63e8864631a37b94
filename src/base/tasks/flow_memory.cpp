#include "base/tasks/flow_memory.h"

#include "base/tasks/flow.h"

#include <algorithm>
#include <functional>

namespace Vantor {

namespace {

struct Released {
    std::shared_ptr<const void> Memory;
    std::vector<FlowMemory::Object> Objects;

    bool IsUsed() const { return Memory.use_count() > 1 || Detail::Flow::IsAnyRunningIn(Objects); }
};

std::vector<Released> waiting; // until they are not used any more

} // namespace

bool FlowMemory::Object::Contains(const void* address) const {
    const std::less<> before;
    return !before(address, Start) && before(address, static_cast<const char*>(Start) + Size);
}

void FlowMemory::Release(std::shared_ptr<const void> memory, std::vector<Object> objects) {
    Released released{std::move(memory), std::move(objects)};
    if (released.IsUsed()) waiting.push_back(std::move(released));
}

void FlowMemory::FreeUnused() {
    for (;;) {
        const auto unused = std::ranges::find_if_not(waiting, &Released::IsUsed);
        if (unused == waiting.end()) return;
        const Released freed = std::move(*unused); // what it held may go next, and its destructors may release more
        waiting.erase(unused);
    }
}

} // namespace Vantor
