#pragma once

#include "engine/canvas/input/scroll_view.h"
#include "screens/map/chart/map_boat.h"
#include "screens/map/chart/map_land_view.h"
#include "ui/views/closeable_widget.h"
#include "ui/views/ui_view.h"

namespace Client {

// The sea map, which fills the screen and scrolls up and down.
class MapView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    Event<>& CloseClick() const { return _closeableWidget->CloseClick; }
    void EnableUI(bool enableUI); // all that lies over the chart

    // Those of all lands, by the index of their mission.
    std::vector<Engine::Ref<MapBuildingView>> Buildings() const { return OfAllLands(&MapLandView::Buildings); }
    std::vector<Engine::Ref<MapPathView>> Roads() const { return OfAllLands(&MapLandView::Roads); }
    std::vector<Engine::Ref<CloudsAnimationObject>> Clouds() const { return OfAllLands(&MapLandView::Clouds); }
    const MapStepLevel* GetStepLevel(int missionIndex) const; // null where none goes so far
    MapBoat& Boat() const { return *_boat; }

    // As far as the chart goes: to the middle of the screen; to a little above that, in real time.
    void ScrollToCenter(const MapBuildingView& building);
    Task<> ScrollToAsync(Engine::Ref<MapBuildingView> building, float seconds, CancellationToken token);

private:
    void LateUpdate() override;

    static constexpr float FocusHeight = 1500; // over the lower edge

    template <class T> std::vector<T> OfAllLands(std::vector<T> MapLandView::* list) const {
        std::vector<T> all;
        for (const auto& land : _lands) all.insert(all.end(), ((*land).*list).begin(), ((*land).*list).end());
        return all;
    }
    void Check() const; // the chart reaches beyond every island
    Engine::RectTransform& TakeChart();
    float HeightOnChart(const MapBuildingView& building) const;
    Vec2 ChartPosition(const MapBuildingView& building, float height) const;

    std::vector<Engine::Ref<Engine::SceneObject>> _uiControls;
    Engine::Ref<CloseableWidget> _closeableWidget;
    Engine::Ref<Engine::RectTransform> _lowestControl; // of those at the top
    Engine::Ref<Engine::ScrollView> _scrollView;       // its content holds on to its lower edge
    std::vector<Engine::Ref<MapLandView>> _lands;
    Engine::Ref<MapBoat> _boat;
};

} // namespace Client
