#pragma once

#include "base/error.h"
#include "base/ring.h"
#include "base/shared.h"

namespace Vantor {

namespace Detail {

// Something that a token calls off: an open wait, or a source that is linked to the token.
class Cancellable : public Link<Cancellable> {
public:
    virtual void OnCancelled() = 0;

protected:
    ~Cancellable() = default;
};

// What a source has in common with its tokens.
struct Cancellation {
    virtual ~Cancellation() = default;
    void Cancel();

    int Holders = 0;
    bool IsCancelled = false;
    Ring<Cancellable> Open;
};

} // namespace Detail

// Tells a flow that it is no longer wanted: every wait that was given the token ends in `Cancelled`. One made by itself
// never does.
class CancellationToken {
public:
    CancellationToken() = default;

    bool IsCancelled() const { return _state && _state->IsCancelled; }
    void ThrowIfCancelled() const {
        if (IsCancelled()) throw Cancelled();
    }

    // For waits: has `open` called off with this token, at once when that has been cancelled already.
    void Add(Detail::Cancellable& open) const {
        if (IsCancelled())
            open.OnCancelled();
        else if (_state)
            _state->Open.Add(open);
    }

private:
    friend class CancellationSource;
    explicit CancellationToken(Shared<Detail::Cancellation> state) : _state(std::move(state)) {}

    Shared<Detail::Cancellation> _state;
};

// Whoever starts a flow keeps one of these to call the flow off, at the latest when the source itself dies.
//
//     _flow = {};                                   // ends what an earlier call has started
//     ShowLines(_flow.Token()).Forget();
class CancellationSource {
public:
    CancellationSource();
    CancellationSource(CancellationSource&&) noexcept = default;
    CancellationSource& operator=(CancellationSource&& other) noexcept;
    ~CancellationSource() { Cancel(); }

    // One that is cancelled with either token, and by itself.
    static CancellationSource Linked(const CancellationToken& a, const CancellationToken& b);

    CancellationToken Token() const { return CancellationToken(_state); }
    bool IsCancelled() const { return _state && _state->IsCancelled; }

    // Nobody else's code runs in here: the flows go on, and end, at the next resume point of the frame.
    void Cancel();

private:
    explicit CancellationSource(Shared<Detail::Cancellation> state) : _state(std::move(state)) {}

    Shared<Detail::Cancellation> _state;
};

} // namespace Vantor
