/*
 * Runs the shows and hides of one screen singly, each waiting for its turn at the _transition
 * mutex, and keeps _state in step with them. The manager starts both. If the screen has been
 * unregistered by the time the turn comes, they end with Cancelled.
 */
#include "ui/screens/ui_screen.h"

#include "base/log.h"
#include "ui/screens/screen_manager.h"

namespace Vantor {

bool UIScreen::IsAnimating() const {
    // A hide that waits for its turn counts too, though the state may still be Visible.
    return _state == ScreenState::Showing || _state == ScreenState::Hiding || _waitingHides > 0;
}

Task<> UIScreen::GoBackAsync() { return _manager ? _manager->HideAsync(*this) : Task<>(); }

ScreenManager& UIScreen::Screens() const {
    if (_manager) return *_manager;
    // Unregistering cancels the token, so a flow still running in such a screen ends quietly as
    // cancelled. The error below is for a screen that was never registered.
    _lastAsked.Token().ThrowIfCancelled();
    throw InvalidOperationError("The screen is not registered yet");
}

void UIScreen::Dispose() {
    if (_manager) _manager->Unregister(*this);
}

Task<> UIScreen::ShowScreenAsync(ScreenArgs args) {
    Log::Info("[UI][{0}] Show", *this);
    // Taken before the wait, during which a later show may replace the source.
    const CancellationToken token = _lastAsked.Token();
    const AsyncMutex::Guard turn = co_await _transition.Lock();
    if (!_manager) throw Cancelled();

    if (!TryTake(args)) {
        if (!args) throw InvalidCastError(Text::Format("Type {0} must be instance of IUIScreen", *this));
        throw InvalidCastError(Text::Format("Screen {0} must be instance of IUIScreen<{1}>!", *this, args.ClassName()));
    }
    _whileShown = token;
    _state = ScreenState::Showing;
    // The bare throw passes on the exception being handled, so this may be called only from within
    // a catch.
    const auto fail = [this] {
        _state = ScreenState::Hidden;
        _listening.clear();
        throw;
    };
    try {
        co_await ShowAsync();
    } catch (const Cancelled&) {
        // A show that was cut short by its hide has not failed: that hide comes next, and takes away what is there.
        if (!token.IsCancelled() || !_manager) fail();
    } catch (...) {
        fail();
    }
    // A show that was cut short gets here too. Were it Hidden, the hide that follows would return
    // early and leave its remains standing.
    _state = ScreenState::Visible;
}

Task<> UIScreen::HideScreenAsync() {
    Log::Info("[UI][{0}] Hide", *this);
    ++_waitingHides;
    const AsyncMutex::Guard turn = co_await _transition.Lock();
    --_waitingHides;
    if (!_manager) throw Cancelled();

    if (_state == ScreenState::Hidden) co_return;
    _state = ScreenState::Hiding;
    _listening.clear(); // what a show has subscribed to after the hide was asked for
    try {
        co_await HideAsync();
    } catch (...) {
        _state = ScreenState::Visible;
        throw;
    }
    _state = ScreenState::Hidden;
}

} // namespace Vantor
