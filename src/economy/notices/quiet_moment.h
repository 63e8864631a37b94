#pragma once

#include "base/services/lazy_binding.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Vantor {
class ITutorialStepController;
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
    QuietMoment(const ScreenManager& screens, const LazyBinding<ScreenLocker>& locker, const NoticeController& notices,
        const LazyBinding<ITutorialStepController>& tutorial)
        : _screens(screens), _locker(locker), _notices(notices), _tutorial(tutorial) {}

    // The island is free, no lesson runs and no notice is shown.
    bool IsNow() const;
    Task<> WaitAsync(CancellationToken token) const; // ends at once when it is now

    // No window is open, comes or goes, or is on its way: a quest's guide locks the screen until it has opened its own.
    bool IsIslandFree() const;

private:
    const ScreenManager& _screens;
    const LazyBinding<ScreenLocker>& _locker;
    const NoticeController& _notices;
    const LazyBinding<ITutorialStepController>& _tutorial;
};

} // namespace Client
