#include "base/event.h"

#include "base/log.h"

namespace Vantor {

namespace {

constinit Ring<Detail::Handler> subscribed; // those whose subscribers have not left

} // namespace

namespace Detail {

Handler::Handler(std::source_location place) : Place(place) { subscribed.Add(*this); }

void HandlerList::Add(Shared<Handler> handler) {
    // Those who left without another call since are tidied away here, so a list cannot grow without end.
    if (Handlers.size() == Handlers.capacity() && Calls == 0) RemoveGone();
    Handlers.push_back(std::move(handler));
}

void HandlerList::RemoveGone() {
    std::erase_if(Handlers, [](const Shared<Handler>& handler) { return handler->Gone; });
}

void Handler::LogError() const { Log::Exception({Place.function_name(), Place}); }

} // namespace Detail

Subscription& Subscription::operator=(Subscription&& other) noexcept {
    End();
    _handler = std::move(other._handler);
    return *this;
}

std::vector<std::string> Subscription::Places() {
    std::vector<std::string> places;
    subscribed.ForEach([&](const Detail::Handler& handler) { places.emplace_back(handler.Place.function_name()); });
    return places;
}

void Subscription::End() {
    if (!_handler) return;
    const auto handler = std::exchange(_handler, {});
    handler->Gone = true;
    handler->Leave();
    if (handler->Running == 0) handler->ForgetFunction();
}

} // namespace Vantor
