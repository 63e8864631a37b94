#pragma once

#include "engine/canvas/graphics/label.h"
#include "engine/scene/camera.h"
#include "framework/flow/loading_screen.h"
#include "ui/controls/ui_progress_bar.h"
#include "ui/views/loading_screen_root.h"

#include <algorithm>

namespace Client {

// The picture of the harbour that the player sees while the game loads. It is made with the program's services, and
// stands apart from all scenes, with a camera of its own.
class LoadingView : public Engine::Behaviour, public ILoadingView, public ILoadingScreenRoot {
public:
    static void Describe(TypeRegistry& types);

    bool IsVisible() const override { return _viewRoot->IsActiveSelf(); }
    void SetVisible(bool isVisible) override;
    void SetVersion(const std::string& text) override { _lbVersion->SetText(text); }
    // Never empty, so that the skiff on its end has something to stand on and sets off without a leap.
    void SetProgress(float value) override { _slider->SetValue(std::max(value, 0.01f)); }

    Engine::Transform& LoadingScreenLayer() const override { return *_popupRoot; }

private:
    void OnCreate() override { _camera->SetEnabled(false); }
    void LateUpdate() override { UpdateCamera(); }
    void UpdateCamera() const;

    Engine::Ref<Engine::Camera> _camera;
    Engine::Ref<Engine::SceneObject> _viewRoot;
    Engine::Ref<UIProgressBar> _slider;
    Engine::Ref<Engine::Transform> _popupRoot;
    Engine::Ref<Engine::Label> _lbVersion;
};

} // namespace Client
