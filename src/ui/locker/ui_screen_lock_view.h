#pragma once

#include "engine/scene/scene_object.h"

namespace Vantor {

class UIRaycastRedirect;

// The ScreenLocker's part on the canvas, none of it visible: a sheet over everything that swallows touches, and on top
// of that a rectangle that hands them on to one target.
class UIScreenLockView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetLockerVisible(bool isVisible) {
        if (_locker) _locker->SetActive(isVisible);
    }

    // Lays the rectangle where the target is seen now. A target that cannot be found there, or pressed, is logged.
    void Focus(const Engine::SceneObject& target, std::function<void()> clicked);
    void DropFocus();
    bool IsFocusOnScreen() const; // enough of the rectangle for a finger

private:
    void OnCreate() override;
    void PlaceOver(const Engine::SceneObject& target);

    Engine::Ref<Engine::SceneObject> _locker;
    Engine::Ref<UIRaycastRedirect> _redirect;
};

} // namespace Vantor
