#include "scene/input/input_locker_system.h"

#include "ui/screens/main_screen_mark.h"

#include <algorithm>

namespace Client {

void InputLockerSystem::Initialize() {
    _subscriptions.push_back(_screens.AfterScreenShown.Subscribe([this](const UIScreen&) { Update(nullptr); }));
    _subscriptions.push_back(_screens.BeforeScreenHidden.Subscribe([this](const UIScreen& gone) { Update(&gone); }));
    _subscriptions.push_back(_locker.LockChanged.Subscribe([this] { Update(nullptr); }));
    Update(nullptr);
}

void InputLockerSystem::Update(const UIScreen* leaving) {
    const auto isWindow = [&](const UIScreen* screen) {
        return screen != leaving && !dynamic_cast<const IMainScreen*>(screen);
    };
    _zoom.SetActive(!_locker.IsLocked() && std::ranges::none_of(_screens.Stack(), isWindow));
}

} // namespace Client
