/*
 * Moves the sea map's chart and answers questions about its lands. Both scrolls take the same
 * path: HeightOnChart measures the building, ChartPosition turns that into a position within the
 * chart's bounds, and TakeChart ends older movement before the new position is set.
 */
#include "screens/map/map_view.h"

#include "base/text/format.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/helpers/ui_extensions.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void MapView::EnableUI(bool enableUI) { SetActive(_uiControls, enableUI); }

// The first match in list order counts, not the nearest number: a step with LevelNumber 5, if
// first, answers for missions 0 to 4. The pointer leads into the land's own list.
const MapStepLevel* MapView::GetStepLevel(int missionIndex) const {
    for (const Ref<MapLandView>& land : _lands) {
        for (const MapStepLevel& step : land->StepLevels)
            if (step.LevelNumber > missionIndex) return &step;
    }
    return nullptr;
}

void MapView::LateUpdate() {
    const float top = UIExtensions::GetWorldRect(*_lowestControl).Min.y;
    for (const Ref<MapLandView>& land : _lands) { // Buildings() would make a new list in each frame
        for (const Ref<MapBuildingView>& building : land->Buildings) building->InfoWidget().KeepBelow(top);
    }
}

void MapView::ScrollToCenter(const MapBuildingView& building) {
    TakeChart().SetAnchoredPosition(ChartPosition(building, _scrollView->Viewport().Size().y / 2));
}

Task<> MapView::ScrollToAsync(Ref<MapBuildingView> building, float seconds, CancellationToken token) {
    const Vec2 position = ChartPosition(*building, FocusHeight);
    if (seconds > 0)
        co_await Tweens::MoveAnchored(TakeChart(), position, seconds).Ease(Ease::Linear).RealTime().Wait(token);
    else
        TakeChart().SetAnchoredPosition(position);
}

void MapView::Check() const {
    constexpr float room = 700; // for the island's upper half and the controls over it
    for (const Ref<MapBuildingView>& building : Buildings()) {
        if (const float needed = HeightOnChart(*building) + room; needed > _scrollView->Content().Size().y)
            throw FormatError(Text::Format("_content must be {0} high for '{1}'", needed, building->Object().Name()));
    }
}

// From whatever moves it.
RectTransform& MapView::TakeChart() {
    // Leftover scroll speed or an earlier tween would go on writing to the same transform and
    // fight the new position.
    _scrollView->StopMovement();
    Tweens::KillTarget(_scrollView->Content());
    return _scrollView->Content();
}

// Not by way of the world, where a closed map has shrunk to nothing.
float MapView::HeightOnChart(const MapBuildingView& building) const {
    const RectTransform& chart = _scrollView->Content();
    float y = 0;
    for (const Transform* at = &building.Tm(); at && at != &chart; at = at->Parent()) y += at->LocalPosition().y;
    return y;
}

Vec2 MapView::ChartPosition(const MapBuildingView& building, float height) const {
    // With a chart of 5000 and a viewport of 2000, 3000 is hidden. A building at 2600 wanted at
    // 1000 gives -1600; one at 400 would give 600 and is held at 0. The max keeps clamp's bounds
    // in order when the chart is the smaller.
    const float hidden = std::max(_scrollView->Content().Size().y - _scrollView->Viewport().Size().y, 0.f);
    return {0, std::clamp(height - HeightOnChart(building), -hidden, 0.f)};
}

} // namespace Client
