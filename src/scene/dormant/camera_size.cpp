#include "scene/dormant/camera_size.h"

#include "engine/scene/scenes.h"

namespace Client {

void CameraSize::Apply() {
    const Engine::Ref<Engine::Camera> camera = Object().Find<Engine::Camera>();
    camera->Size = CameraWidth / 2 / camera->Aspect();
}

// The zoom changes late in the frame, so this comes even later.
void LinkedCameraSize::OnEnable() {
    _frame = Engine::Scenes::At(FrameStep::LateTick).Subscribe([this] {
        Object().Find<Engine::Camera>()->Size = _masterCamera->Size;
    });
}

} // namespace Client
