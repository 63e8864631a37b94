#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/tasks/task.h"
#include "engine/scene/scene_object.h"
#include "ui/locker/screen_lock_tag.h"

#include <optional>
#include <set>

namespace Vantor {

class UIScreenLockView;

// Keeps the player's fingers off the screen while anybody wants that. A mission has one; services of the project reach
// it through a LazyBinding. Flows hold it by a ScreenLock.
class ScreenLocker : public IDisposable {
public:
    explicit ScreenLocker(Engine::Ref<UIScreenLockView> view) : _view(view) {}

    bool IsLocked() const { return !_lockers.empty() && _unlockers.empty(); }

    // Tags are not counted: one unlock undoes any number of locks. Touches are swallowed at once, and for a tenth of a
    // second longer than the lock lasts, so that none slips through between two locks.
    void LockScreen(const ScreenLockTag& tag);
    void UnlockScreen(const ScreenLockTag& tag);
    void UnlockAll(); // the unlockers stay

    // The focus lock: one target stays in reach, on a canvas or, with a box collider, on the island. That lasts until
    // the tag is unlocked or another target is chosen.
    void LockScreen(const ScreenLockTag& tag, const Engine::SceneObject& target);
    bool IsFocusOnScreen() const; // whether there is such a target, and was in sight when it was chosen

    // While there is an unlocker, no lock holds: for windows that a locked flow opens.
    void AddUnlocker(const ScreenLockTag& tag);
    void RemoveUnlocker(const ScreenLockTag& tag);

    Event<> LockChanged;   // after each of these calls, whether or not IsLocked is another
    Event<> LockAreaClick; // after the target has had its click

    void Dispose() override;

private:
    void Update();
    Task<> OpenSoonAsync(CancellationToken token);
    void DropFocus();

    Engine::Ref<UIScreenLockView> _view;
    std::set<ScreenLockTag> _lockers, _unlockers;
    std::optional<ScreenLockTag> _focus;
    CancellationSource _opening;
};

} // namespace Vantor
