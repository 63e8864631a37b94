#include "app/views/loading_view.h"

#include "engine/scene/behaviour_type.h"

namespace Client {

void LoadingView::Describe(TypeRegistry& types) {
    Engine::BehaviourType<LoadingView>(types, "Vantor.Client.LoadingScreen.LoadingView")
        .Field("_camera", &LoadingView::_camera)
        .Field("_viewRoot", &LoadingView::_viewRoot)
        .Field("_slider", &LoadingView::_slider)
        .Field("_popupRoot", &LoadingView::_popupRoot)
        .Field("_lbVersion", &LoadingView::_lbVersion);
}

void LoadingView::SetVisible(bool isVisible) {
    _viewRoot->SetActive(isVisible);
    UpdateCamera(); // at once, for a dialog that takes the picture for its backdrop in this frame
}

void LoadingView::UpdateCamera() const {
    _camera->SetEnabled(IsVisible() || _popupRoot->ChildCount() > 0);
    _camera->Clears = IsVisible() || !Engine::Camera::Main(); // else the island is seen behind a dialog
}

} // namespace Client
