#pragma once

#include "base/services/lazy_binding.h"
#include "ui/locker/screen_locker.h"

namespace Vantor {

// Keeps the screen locked as long as it lives, however the flow ends. Without a mission there is nothing to lock.
//
//     const ScreenLock lock(_locker, ScreenLockTag("WelcomeBack"));
//     co_await _camera.FlyToAsync(harbour, token);
class [[nodiscard]] ScreenLock {
public:
    ScreenLock(const LazyBinding<ScreenLocker>& locker, ScreenLockTag tag) : _locker(locker), _tag(std::move(tag)) {
        if (_locker.Get()) _locker.Get()->LockScreen(_tag);
    }
    ~ScreenLock() {
        if (_locker.Get()) _locker.Get()->UnlockScreen(_tag);
    }
    ScreenLock(const ScreenLock&) = delete;
    ScreenLock& operator=(const ScreenLock&) = delete;

private:
    const LazyBinding<ScreenLocker>& _locker;
    const ScreenLockTag _tag;
};

} // namespace Vantor
