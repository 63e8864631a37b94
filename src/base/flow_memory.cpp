#include "base/flow_memory.h"

#include <functional>
#include <map>

namespace Vantor {

namespace {

struct Block {
    const char* End;
    std::weak_ptr<const void> Owner;
};

std::map<const char*, Block>& Blocks() {
    static std::map<const char*, Block> blocks;
    return blocks;
}

} // namespace

void FlowMemory::Announce(const void* object, std::size_t size, std::weak_ptr<const void> owner) {
    const auto start = static_cast<const char*>(object);
    Blocks().insert_or_assign(start, Block{start + size, std::move(owner)});
}

void FlowMemory::Withdraw(const void* object) { Blocks().erase(static_cast<const char*>(object)); }

std::shared_ptr<const void> FlowMemory::Hold(const void* object) {
    const auto address = static_cast<const char*>(object);
    const auto next = Blocks().upper_bound(address);
    if (next == Blocks().begin()) return nullptr;
    const Block& block = std::prev(next)->second;
    return std::less<>()(address, block.End) ? block.Owner.lock() : nullptr;
}

} // namespace Vantor
