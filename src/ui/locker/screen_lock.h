#pragma once

#include "base/services/lazy_binding.h"
#include "ui/locker/screen_locker.h"

#include <functional>

namespace Vantor {

// Keeps the screen locked as long as it lives, however the flow ends.
//
//     const ScreenLock lock(_locker, ScreenLockTag("WelcomeBack"));
//     co_await _camera.FlyToAsync(harbour, token);
class [[nodiscard]] ScreenLock {
public:
    ScreenLock(ScreenLocker& locker, ScreenLockTag tag)
        : ScreenLock([locker = &locker] { return locker; }, std::move(tag)) {}

    // For a service of the project, which may outlive the mission. Without one there is nothing to lock.
    ScreenLock(const LazyBinding<ScreenLocker>& locker, ScreenLockTag tag)
        : ScreenLock([locker = &locker] { return locker->Get(); }, std::move(tag)) {}

    ~ScreenLock() {
        if (ScreenLocker* locker = _locker()) locker->UnlockScreen(_tag);
    }
    ScreenLock(const ScreenLock&) = delete;
    ScreenLock& operator=(const ScreenLock&) = delete;

private:
    ScreenLock(std::function<ScreenLocker*()> locker, ScreenLockTag tag)
        : _locker(std::move(locker)), _tag(std::move(tag)) {
        if (ScreenLocker* own = _locker()) own->LockScreen(_tag);
    }

    const std::function<ScreenLocker*()> _locker;
    const ScreenLockTag _tag;
};

} // namespace Vantor
