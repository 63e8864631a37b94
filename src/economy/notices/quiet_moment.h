#pragma once

#include "base/services/lazy_binding.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Vantor {
class ScreenLocker;
class ScreenManager;
} // namespace Vantor

namespace Client {

class NoticeController;

// When a window may open that the player has not asked for, such as an offer, a gift or a warning: while they look at
// the island, and nothing else has its turn.
//
//     co_await _quiet.WaitAsync(token);
//     co_await _screens.ShowAndWaitAsync<GiftScreen>(token);
class QuietMoment {
public:
    QuietMoment(const ScreenManager& screens, const LazyBinding<ScreenLocker>& locker, const NoticeController& notices)
        : _screens(screens), _locker(locker), _notices(notices) {}

    // No window is open, comes or goes, or is on its way: a quest's guide locks the screen until it has opened its own.
    // No notice is shown, and no lesson runs, unless it lets others go first (ForceShowNoticeAction).
    bool IsNow() const;
    Task<> WaitAsync(CancellationToken token) const; // ends at once when it is now

private:
    const ScreenManager& _screens;
    const LazyBinding<ScreenLocker>& _locker;
    const NoticeController& _notices;
};

} // namespace Client
