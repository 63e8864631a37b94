#pragma once

#include "base/error.h"
#include "base/tasks/flow.h"

namespace Vantor {

namespace Detail {
template <class T> class Coroutine;
template <class T> class CoroutineBase;
template <class T> class Awaiter;
} // namespace Detail

// What a coroutine returns: something that ends later, perhaps with a result. The coroutine runs at the call, up to its
// first real wait, and goes on by itself from there.
//
//     Task<int> Orders::Sell(Ware ware) {
//         co_await _ship.Load(ware);            // an error in there arrives here
//         co_return ware.Price;
//     }
//
// Any number of flows may `co_await` a task; one that has ended already costs them no frame. They go on inside the call
// that ends it, in the order they came, when the locals and parameters of the coroutine are gone. A result that cannot
// be copied goes to the first of them. A failure that reaches nobody is logged, a cancellation is not.
//
// Coroutines take their parameters by value, since references may be gone after a wait. A member function of a service
// or behaviour keeps its object in memory by itself, but a lambda does not keep its captures: those that wait should
// have none.
template <class T = void> class [[nodiscard]] Task {
public:
    using promise_type = Detail::Coroutine<T>;

    // A task that has ended: what an operation without anything to do returns.
    Task()
        requires std::is_void_v<T>
    = default;

    // A task with a result can stand among those without.
    template <class Other>
        requires(std::is_void_v<T> && !std::is_void_v<Other>)
    Task(const Task<Other>& other) : _flow(other._flow) {}

    bool HasEnded() const { return !_flow || _flow->HasEnded; }

    // For callers that are no coroutines: the result of a task that has ended. Throws what it failed with.
    T Result() const;

    // Says that nobody waits for this flow.
    void Forget() const {}

    Detail::Awaiter<T> operator co_await() const& { return Detail::Awaiter<T>(_flow); }
    Detail::Awaiter<T> operator co_await() && { return Detail::Awaiter<T>(std::move(_flow)); }

private:
    template <class> friend class Task;
    friend Detail::CoroutineBase<T>;
    explicit Task(Shared<Detail::Flow> flow) : _flow(std::move(flow)) {}

    Shared<Detail::Flow> _flow;
};

namespace Detail {

template <class T> T ResultOf(const Shared<Flow>& flow, bool isLast) {
    if (flow) flow->ThrowFailure();
    if constexpr (!std::is_void_v<T>) return Take(static_cast<FlowWith<T>&>(*flow).Result, isLast);
}

// A flow in the act of waiting for another.
template <class T> class Awaiter {
public:
    explicit Awaiter(Shared<Flow> flow) : _flow(std::move(flow)) {}

    bool await_ready() const { return !_flow || _flow->HasEnded; }
    template <class Caller> void await_suspend(std::coroutine_handle<Caller> caller) {
        _place.Waiting = &caller.promise().Own();
        _flow->Waiters.Add(_place);
    }
    T await_resume() const { return ResultOf<T>(_flow, _flow && _flow->Holders == 1); }

private:
    Shared<Flow> _flow;
    Waiter _place;
};

// The language's side of a coroutine. Its flow stands in front of it, in the same block of memory.
template <class T> class CoroutineBase {
public:
    static void* operator new(std::size_t size) {
        char* block = static_cast<char*>(Flow::Allocate(FlowSize + size));
        new (block) FlowWith<T>(std::coroutine_handle<>::from_address(block + FlowSize), FlowSize + size);
        return block + FlowSize;
    }
    static void operator delete(void* frame) { Shared<Flow>::Release(FlowOf(frame)); }

    CoroutineBase() : _own(FlowOf(std::coroutine_handle<CoroutineBase>::from_promise(*this).address())) {}
    FlowWith<T>& Own() const { return *_own; }

    Task<T> get_return_object(std::source_location place = std::source_location::current()) {
        _own->Place = place;
        return Task<T>(Shared<Flow>(_own));
    }
    std::suspend_never initial_suspend() const noexcept { return {}; }
    auto final_suspend() noexcept {
        struct End : std::suspend_always {
            Flow& Own;
            void await_suspend(std::coroutine_handle<>) const noexcept { Own.End(); }
        };
        return End{{}, *_own};
    }
    void unhandled_exception() noexcept { _own->Failure = std::current_exception(); }

private:
    static constexpr std::size_t Alignment = __STDCPP_DEFAULT_NEW_ALIGNMENT__;
    static constexpr std::size_t FlowSize = (sizeof(FlowWith<T>) + Alignment - 1) / Alignment * Alignment;

    static FlowWith<T>* FlowOf(void* frame) {
        // While a coroutine is being compiled its promise is a mere local, with nothing in front of it. So the compiler
        // must not see where this address comes from.
        asm("" : "+r"(frame));
        return std::launder(reinterpret_cast<FlowWith<T>*>(static_cast<char*>(frame) - FlowSize));
    }

    FlowWith<T>* const _own;
};

template <class T> class Coroutine : public CoroutineBase<T> {
public:
    void return_value(T value) { this->Own().Result.emplace(std::move(value)); }
};
template <> class Coroutine<void> : public CoroutineBase<void> {
public:
    void return_void() const {}
};

// The language hands over the object of a member function, and all parameters.
template <class T> class MemberCoroutine : public Coroutine<T> {
public:
    template <class Object, class... Parameters> explicit MemberCoroutine(const Object& object, const Parameters&...) {
        this->Own().Object = std::addressof(object);
    }
};

} // namespace Detail

template <class T> T Task<T>::Result() const {
    if (!HasEnded()) throw InvalidOperationError("The task has not ended");
    return Detail::ResultOf<T>(_flow, false);
}

} // namespace Vantor

template <class T, class Object, class... Parameters>
struct std::coroutine_traits<Vantor::Task<T>, Object&, Parameters...> {
    using promise_type = Vantor::Detail::MemberCoroutine<T>;
};
