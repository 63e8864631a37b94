#include "screens/map/map_view.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void MapView::EnableUI(bool enableUI) {
    for (const Ref<SceneObject>& control : _uiControls) control->SetActive(enableUI);
}

const MapStepLevel* MapView::GetStepLevel(int missionIndex) const {
    for (const Ref<MapLandView>& land : _lands) {
        for (const MapStepLevel& step : land->StepLevels)
            if (step.LevelNumber > missionIndex) return &step;
    }
    return nullptr;
}

void MapView::ScrollToCenter(const MapBuildingView& building) {
    TakeChart().SetAnchoredPosition(ChartPosition(building, _scrollView->Viewport().Size().y / 2));
}

Task<> MapView::ScrollToAsync(Ref<MapBuildingView> building, float seconds, CancellationToken token) {
    const Vec2 position = ChartPosition(*building, FocusHeight);
    if (seconds > 0)
        co_await Tweens::MoveAnchored(TakeChart(), position, seconds).Ease(_scrollEase).RealTime().Wait(token);
    else
        TakeChart().SetAnchoredPosition(position);
}

// From whatever moves it.
RectTransform& MapView::TakeChart() {
    _scrollView->StopMovement();
    Tweens::KillTarget(_scrollView->Content());
    return _scrollView->Content();
}

// Not by way of the world, where a closed map has shrunk to nothing.
Vec2 MapView::ChartPosition(const MapBuildingView& building, float height) const {
    const RectTransform& chart = _scrollView->Content();
    float y = 0;
    for (const Transform* at = &building.Tm(); at && at != &chart; at = at->Parent()) y += at->LocalPosition().y;
    const float hidden = std::max(chart.Size().y - _scrollView->Viewport().Size().y, 0.f);
    return {0, std::clamp(height - y, -hidden, 0.f)};
}

} // namespace Client
