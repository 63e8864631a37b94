/*
 * Cancelling marks the state that a source shares with its tokens, then calls off what is open
 * there; linked states follow two tokens.
 */
#include "base/tasks/cancellation.h"

namespace Vantor {

namespace {

// The state of a source that follows two tokens.
struct LinkedCancellation : Detail::Cancellation {
    struct Follower final : Detail::Cancellable {
        explicit Follower(LinkedCancellation& own) : Own(own) {}
        void OnCancelled() override { Own.Cancel(); }
        LinkedCancellation& Own;
    };
    Follower A{*this};
    Follower B{*this};
};

} // namespace

void Detail::Cancellation::Cancel() {
    // Set first, so that Add calls newcomers off at once instead of refilling the ring during this
    // loop.
    IsCancelled = true;
    while (!Open.IsEmpty()) {
        Cancellable& open = Open.First();
        open.Leave();
        open.OnCancelled();
    }
}

CancellationSource::CancellationSource() : _state(new Detail::Cancellation()) {}

CancellationSource& CancellationSource::operator=(CancellationSource&& other) noexcept {
    Cancel();
    _state = std::move(other._state);
    return *this;
}

void CancellationSource::Cancel() {
    if (_state) _state->Cancel(); // there is none in a source that was moved away
}

CancellationSource CancellationSource::Linked(const CancellationToken& a, const CancellationToken& b) {
    const Shared linked(new LinkedCancellation());
    a.Add(linked->A);
    b.Add(linked->B);
    // The object itself holds the count, so a second Shared from the raw pointer is fine: 2
    // holders here, 1 after the return.
    return CancellationSource(Shared<Detail::Cancellation>(linked.Get()));
}

} // namespace Vantor
