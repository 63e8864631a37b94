/*
 * Keeps one set of tags that lock and one of tags that lift the lock, and passes the outcome to
 * the view after each change. Covering the screen happens at once, while opening it waits in a
 * task of its own.
 */
#include "ui/locker/screen_locker.h"

#include "base/tasks/waits.h"
#include "ui/locker/ui_screen_lock_view.h"

namespace Vantor {

void ScreenLocker::LockScreen(const ScreenLockTag& tag) {
    _lockers.insert(tag);
    Update();
}

void ScreenLocker::LockScreen(const ScreenLockTag& tag, const Engine::SceneObject& target) {
    _focus = tag;
    if (_view) _view->Focus(target, [this] { LockAreaClick.Raise(); });
    LockScreen(tag);
}

bool ScreenLocker::IsFocusOnScreen() const { return _view && _view->IsFocusOnScreen(); }

void ScreenLocker::UnlockScreen(const ScreenLockTag& tag) {
    _lockers.erase(tag);
    Update();
}

void ScreenLocker::UnlockAll() {
    _lockers.clear();
    Update();
}

void ScreenLocker::AddUnlocker(const ScreenLockTag& tag) {
    _unlockers.insert(tag);
    Update();
}

void ScreenLocker::RemoveUnlocker(const ScreenLockTag& tag) {
    _unlockers.erase(tag);
    Update();
}

void ScreenLocker::Dispose() {
    _opening.Cancel();
    DropFocus();
    _view = {}; // flows that end later still unlock it
}

void ScreenLocker::Update() {
    // After Dispose the sets still change, but nothing is shown and LockChanged is no longer
    // raised.
    if (!_view) return;
    _opening = {};
    if (IsLocked())
        _view->SetLockerVisible(true);
    else
        OpenSoonAsync(_opening.Token()).Forget();
    // The focus goes with its own tag: if A has the focus and B locks too, unlocking A drops the
    // target while the screen stays locked.
    if (_focus && !_lockers.contains(*_focus)) DropFocus();
    LockChanged.Raise();
}

Task<> ScreenLocker::OpenSoonAsync(CancellationToken token) {
    co_await RealDelay(0.1f, token);
    if (_view) _view->SetLockerVisible(false);
}

void ScreenLocker::DropFocus() {
    _focus.reset();
    if (_view) _view->DropFocus();
}

} // namespace Vantor
