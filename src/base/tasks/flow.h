#pragma once

#include "base/ring.h"
#include "base/shared.h"
#include "base/tasks/flow_memory.h"

#include <coroutine>
#include <cstddef>
#include <exception>
#include <optional>
#include <source_location>
#include <string>
#include <type_traits>
#include <vector>

// What lies behind a Task.
namespace Vantor::Detail {

class Flow;

// The place of a flow among those that wait for the same task.
struct Waiter : Link<Waiter> {
    Flow* Waiting = nullptr;
};

// One call of a coroutine. The coroutine's own memory, with its locals and parameters, follows this object in the same
// block and goes when the coroutine ends. This object stays for as long as somebody holds the task.
class Flow : public Link<Flow> {
public:
    Flow(std::coroutine_handle<> coroutine, std::size_t blockSize);
    Flow(const Flow&) = delete;
    Flow& operator=(const Flow&) = delete;
    virtual ~Flow();

    // The memory of a block. The deletion of a flow frees its whole block.
    static void* Allocate(std::size_t blockSize);
    static void operator delete(Flow* flow, std::destroying_delete_t);

    void Resume() { _coroutine.resume(); }
    void End() noexcept; // called by the coroutine at its very end: it goes, and those who wait for it go on
    void ThrowFailure();

    // Where the flow was written, for the log. That of the flow that waits for it, and so on, tells more than its own.
    std::string Name();

    // The names of all flows that have not ended, without those that others wait for.
    static std::vector<std::string> OpenFlows();
    static bool IsAnyRunningIn(const std::vector<FlowMemory::Object>& objects);
    // Ends the memory of all flows where they stand, the youngest first, since it may use what an older one keeps.
    static void DestroyAll();

    int Holders = 1; // the coroutine itself
    bool HasEnded = false;
    std::exception_ptr Failure;
    std::source_location Place;
    const void* Object = nullptr; // whose member the coroutine is
    Ring<Waiter> Waiters;

private:
    void Destroy();

    std::coroutine_handle<> _coroutine;
    std::size_t _blockSize;
    bool _isFailureKnown = false;
};

// A flow with room for its result.
template <class T> class FlowWith : public Flow {
public:
    using Flow::Flow;
    std::optional<T> Result;
};
template <> class FlowWith<void> : public Flow {
public:
    using Flow::Flow;
};

// Collections claim that they can be copied whatever is in them.
template <class T> constexpr bool IsCopyable = std::is_copy_constructible_v<T>;
template <class T>
    requires(!std::is_same_v<T, typename T::value_type>)
constexpr bool IsCopyable<T> = std::is_copy_constructible_v<T> && IsCopyable<typename T::value_type>;

// A result for one of several receivers: the last one, or the first if it cannot be copied, gets the original.
template <class T> T Take(std::optional<T>& result, bool isLast) {
    if constexpr (IsCopyable<T>)
        if (!isLast) return *result;
    return std::move(*result);
}

} // namespace Vantor::Detail
