#pragma once

#include "base/services/service_hooks.h"
#include "engine/scene/camera.h"

namespace Vantor {

class UIRootView;
class UIScreenLockView;

// The first installer of a mission. It brings the canvas with its camera and layers, the lock and the tooltips, and
// registers every screen that the other installers bind, before any of their services starts.
class UIModuleInstaller : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types);

    void Install(Container& mission) override;
    void Initialize() override;
    void Dispose() override { Lend(nullptr); }

private:
    void Lend(Container* mission) const; // to the services of the project

    Engine::Ref<Engine::UICamera> _uiCamera;
    Engine::Ref<UIRootView> _rootView;
    Engine::Ref<UIScreenLockView> _screenLockView;
    Engine::Ref<Engine::Transform> _tooltipRoot;
    Container* _mission = nullptr;
};

} // namespace Vantor
