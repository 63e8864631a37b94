/*
 * Works out afresh, at each change of screen or lock, whether zooming is allowed, so no event has
 * to say what changed.
 */
#include "scene/input/input_locker_system.h"

#include "ui/screens/main_screen_mark.h"

namespace Client {

void InputLockerSystem::Initialize() {
    _subscriptions.push_back(_screens.AfterScreenShown.Subscribe([this](const UIScreen&) { Update(); }));
    _subscriptions.push_back(_screens.BeforeScreenHidden.Subscribe([this](const UIScreen&) { Update(); }));
    _subscriptions.push_back(_locker.LockChanged.Subscribe([this] { Update(); }));
    // The events only tell of changes; the state at the start must be read once.
    Update();
}

void InputLockerSystem::Update() { _zoom.SetActive(_screens.IsOnTop<IMainScreen>() && !_locker.IsLocked()); }

} // namespace Client
