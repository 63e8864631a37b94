#pragma once

#include "base/ring.h"
#include "base/shared.h"

#include <cstddef>
#include <functional>
#include <source_location>
#include <string>
#include <utility>
#include <vector>

namespace Vantor {

namespace Detail {

// A subscribed function, held by the event and by the subscriber's token.
struct Handler : Link<Handler> {
    explicit Handler(std::source_location place);
    virtual ~Handler() = default;
    virtual void ForgetFunction() = 0;
    void LogError() const; // the one just caught

    const std::source_location Place; // where it was subscribed
    int Holders = 0;
    int Running = 0;   // calls in progress
    bool Gone = false; // the subscriber has left
};

// The handlers of an event. A call in progress holds on to the list that it began with.
struct HandlerList {
    void Add(Shared<Handler> handler);
    void RemoveGone();

    std::vector<Shared<Handler>> Handlers;
    int Holders = 0;
    int Calls = 0;
};

} // namespace Detail

// What a subscriber holds on to: the handler is called for as long as this lives. An empty one stands for nothing.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    explicit Subscription(Shared<Detail::Handler> handler) : _handler(std::move(handler)) {}
    Subscription(Subscription&&) noexcept = default;
    Subscription& operator=(Subscription&& other) noexcept;
    ~Subscription() { End(); }

    void End();

    // Where those that live were made, for tests that look for what was left behind.
    static std::vector<std::string> Places();

private:
    Shared<Detail::Handler> _handler;
};

// Something that happens, and those who want to hear of it. Handlers are called in order of subscription, over the list
// as it was when the call began; one whose subscriber has left meanwhile is skipped. A handler that throws is logged,
// and the others still run.
template <class... Arguments> class Event {
public:
    using Function = std::function<void(Arguments...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    Subscription Subscribe(Function function, std::source_location place = std::source_location::current()) {
        if (!_list) _list = Shared(new Detail::HandlerList());
        Shared<Detail::Handler> handler(new Handler(std::move(function), place));
        _list->Add(handler);
        return Subscription(std::move(handler));
    }

    void Raise(Arguments... arguments) const {
        if (!_list) return;
        const Shared<Detail::HandlerList> list = _list;
        const std::size_t count = list->Handlers.size();
        bool hasGone = false;
        ++list->Calls;
        for (std::size_t i = 0; i < count; ++i) {
            auto& handler = static_cast<Handler&>(*list->Handlers[i]);
            if (handler.Gone) {
                hasGone = true;
                continue;
            }
            ++handler.Running;
            try {
                handler.Called(arguments...);
            } catch (...) {
                handler.LogError();
            }
            if (--handler.Running == 0 && handler.Gone) handler.ForgetFunction();
        }
        if (--list->Calls == 0 && hasGone) list->RemoveGone();
    }

    // Forgets all handlers for later calls. A call in progress still reaches everybody it began with.
    void Clear() { _list = {}; }

private:
    struct Handler : Detail::Handler {
        Handler(Function function, std::source_location place) : Detail::Handler(place), Called(std::move(function)) {}
        void ForgetFunction() override { Called = nullptr; }
        Function Called;
    };

    Shared<Detail::HandlerList> _list;
};

} // namespace Vantor
