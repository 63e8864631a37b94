#include "ui/screens/ui_screen.h"

#include "base/log.h"
#include "ui/screens/screen_manager.h"

namespace Vantor {

Task<> UIScreen::GoBackAsync() { return _manager ? _manager->HideAsync(*this) : Task<>(); }

ScreenManager& UIScreen::Screens() const {
    if (_manager) return *_manager;
    _lastAsked.Token().ThrowIfCancelled();
    throw InvalidOperationError("The screen is not registered yet");
}

void UIScreen::Dispose() {
    _listening.clear();
    if (_manager) _manager->Unregister(*this);
}

void UIScreen::Take(const ScreenArgs& args) {
    if (args) throw InvalidCastError("Screen " + ToText(*this) + " cannot be shown with " + args.ClassName() + "!");
}

Task<> UIScreen::ShowScreenAsync(ScreenArgs args) {
    Log::Info("[UI][{0}] Show", *this);
    const CancellationToken token = _lastAsked.Token();
    const AsyncMutex::Guard turn = co_await _transition.Lock();
    if (!_manager) throw Cancelled();

    Take(args);
    _whileShown = token;
    if (_state == ScreenState::Visible) co_return; // its last hide has failed
    _state = ScreenState::Showing;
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
    _state = ScreenState::Visible;
}

Task<> UIScreen::HideScreenAsync() {
    Log::Info("[UI][{0}] Hide", *this);
    const AsyncMutex::Guard turn = co_await _transition.Lock();
    if (!_manager) throw Cancelled();

    if (_state == ScreenState::Hidden) co_return;
    _state = ScreenState::Hiding;
    _listening.clear();
    try {
        co_await HideAsync();
    } catch (...) {
        _state = ScreenState::Visible;
        throw;
    }
    _state = ScreenState::Hidden;
}

} // namespace Vantor
