/*
 * Empties the world camera's list of layers while a visible screen in the stack asks for it, and
 * otherwise puts the saved list back.
 */
#include "scene/camera/disable_camera_system.h"

#include <algorithm>

namespace Client {

void DisableCameraSystem::Initialize() {
    // Saved only while there is nothing saved yet, so a repeated Initialize does not replace the
    // list with the empty one of a covered camera.
    if (_layers.empty()) _layers = _camera->Layers;
    _subscriptions.push_back(_screens.AfterScreenShown.Subscribe([this](const UIScreen&) { Update(); }));
    _subscriptions.push_back(_screens.BeforeScreenHidden.Subscribe([this](const UIScreen&) { Update(); }));
}

void DisableCameraSystem::Update() {
    const auto covers = [](const UIScreen* screen) {
        return screen->State() == ScreenState::Visible && // or the island would be gone before the window is there
               Enums::Has(screen->Style(), ScreenStyle::DisableWorldCamera);
    };
    _camera->Layers = std::ranges::any_of(_screens.Stack(), covers) ? std::vector<Engine::Layer>() : _layers;
}

} // namespace Client
