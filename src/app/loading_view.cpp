#include "app/loading_view.h"

#include "base/time/clock.h"
#include "engine/scene/behaviour_type.h"

#include <algorithm>
#include <cmath>

namespace Client {

void LoadingView::Describe(TypeRegistry& types) {
    Engine::BehaviourType<LoadingView>(types, "Vantor.Client.LoadingScreen.LoadingView")
        .Field("_camera", &LoadingView::_camera)
        .Field("_viewRoot", &LoadingView::_viewRoot)
        .Field("_slider", &LoadingView::_slider)
        .Field("_popupRoot", &LoadingView::_popupRoot)
        .Field("_lbVersion", &LoadingView::_lbVersion);
}

void LoadingView::SetProgress(float value) {
    _progress = std::clamp(value, 0.f, 1.f);
    _shown = std::min(_shown, _progress); // it only runs forward
}

void LoadingView::LateUpdate() {
    _camera->SetEnabled(IsVisible() || _popupRoot->ChildCount() > 0);
    _camera->Clears = IsVisible() || !Engine::Camera::Main(); // else the island is seen behind a dialog
    if (!IsVisible()) return;
    constexpr float quickness = 12, least = 0.05f; // so much of the bar is needed for its round ends
    _shown += (_progress - _shown) * (1 - std::exp(-quickness * Clock::RealDelta()));
    _slider->SetAnchors({0, 0}, {std::max(_shown, least), 1});
}

} // namespace Client
