/*
 * Registers the map's behaviours, pairing the text names of types and fields with C++ classes and
 * members. DescribeMap is the way in and calls each class's Describe in turn. Two of the classes,
 * MapLandView and MapView, also hand over a Check of their own. The functions keep no state:
 * whatever they learn goes into the registry passed along.
 */
#include "engine/scene/behaviour_type.h"
#include "screens/floor.h"
#include "screens/map/chart/map_sway.h"
#include "screens/map/map_view.h"

using namespace Engine;

namespace Client {

// The text name and the member pointer are independent. Renaming a member changes only the pointer
// here, while the text must go on matching whatever refers to it. The field's type comes from the
// pointer, so it is not written out.
void MapSway::Describe(TypeRegistry& types) {
    BehaviourType<MapSway>(types, "Client.Mission.UI.Map.MapSway")
        .Field("_swing", &MapSway::_swing)
        .Field("_tilt", &MapSway::_tilt)
        .Field("_period", &MapSway::_period);
}

void SailWidget::Describe(TypeRegistry& types) {
    BehaviourType<SailWidget>(types, "Client.Mission.UI.Map.SailWidget")
        .Field("_cloth", &SailWidget::_cloth)
        .Field("_gusts", &SailWidget::_gusts);
}

void MapBoat::Describe(TypeRegistry& types) {
    BehaviourType<MapBoat>(types, "Client.Mission.UI.Map.MapBoat")
        .Field("_sail", &MapBoat::_sail)
        .Field("_castOffSound", &MapBoat::_castOffSound)
        .Field("_landSound", &MapBoat::_landSound);
}

void CloudsAnimationObject::Describe(TypeRegistry& types) {
    BehaviourType<CloudsAnimationObject>(types, "Client.Mission.UI.Map.CloudsAnimationObject")
        .Field("_cloudsTransforms", &CloudsAnimationObject::_cloudsTransforms)
        .Field("_durationSec", &CloudsAnimationObject::_durationSec)
        .Field("_delay", &CloudsAnimationObject::_delay)
        .Field("_endPos", &CloudsAnimationObject::_endPos);
}

// The registered name has a Land part that the C++ namespace lacks. The text stands on its own, so
// moving the class in C++ does not call for changing it.
void MapPathView::Describe(TypeRegistry& types) {
    BehaviourType<MapPathView>(types, "Client.Mission.UI.Map.Land.MapPathView")
        .Field("_course", &MapPathView::_course)
        .Field("_gap", &MapPathView::_gap)
        .Field("_animTile", &MapPathView::_animTile)
        .Field("_yellowPointTile", &MapPathView::_yellowPointTile)
        .Field("_bluePointTile", &MapPathView::_bluePointTile)
        .Field("_openFadeTime", &MapPathView::_openFadeTime)
        .Field("_animTime", &MapPathView::_animTime)
        .Field("_animScale", &MapPathView::_animScale)
        .Field("_animHeight", &MapPathView::_animHeight)
        .Field("_animEase", &MapPathView::_animEase);
}

// The alias only shortens the member pointers; the registered name is still spelled out.
void MapBuildingInfoViewWidget::Describe(TypeRegistry& types) {
    using Widget = MapBuildingInfoViewWidget;
    BehaviourType<Widget>(types, "Client.Mission.UI.Map.Land.MapBuildingInfoViewWidget")
        .Field("_txtLabel", &Widget::_txtLabel)
        .Field("_txtIncomeLabel", &Widget::_txtIncomeLabel)
        .Field("_goNewBadge", &Widget::_goNewBadge)
        .Field("_imChestReward", &Widget::_imChestReward)
        .Field("_goNewParent", &Widget::_goNewParent)
        .Field("_newBuildings", &Widget::_newBuildings)
        .Field("_managerItemView", &Widget::_managerItemView)
        .Field("_matInactive", &Widget::_matInactive)
        .Field("_btBuy", &Widget::_btBuy);
}

void MapBuildingView::Describe(TypeRegistry& types) {
    BehaviourType<MapBuildingView>(types, "Client.Mission.UI.Map.Land.MapBuildingView")
        .Field("_infoWidget", &MapBuildingView::_infoWidget)
        .Field("_icon", &MapBuildingView::_icon)
        .Field("_closed", &MapBuildingView::_closed)
        .Field("_active", &MapBuildingView::_active)
        .Field("_completed", &MapBuildingView::_completed)
        .Field("_withinReach", &MapBuildingView::_withinReach)
        .Field("_closedMatNotEnough", &MapBuildingView::_closedMatNotEnough)
        .Field("_inactiveMat", &MapBuildingView::_inactiveMat);
}

void MapLandView::Describe(TypeRegistry& types) {
    // A step level is a plain struct and not a behaviour, so it is described directly on the
    // registry, with Member in place of Field. It belongs here because the _stepLevels of a land
    // are made of it.
    types.Describe<MapStepLevel>("Client.Mission.UI.Map.MapStepLevel")
        .Member("_levelNumber", &MapStepLevel::LevelNumber)
        .Member("_cloudStep", &MapStepLevel::CloudStep);
    // These members are public and have no underscore, as MapView reads them directly, but their
    // text names keep one: "_buildings" leads to Buildings.
    BehaviourType<MapLandView>(types, "Client.Mission.UI.Map.Land.MapLandView")
        .Field("_buildings", &MapLandView::Buildings)
        .Field("_roads", &MapLandView::Roads)
        .Field("_clouds", &MapLandView::Clouds)
        .Field("_stepLevels", &MapLandView::StepLevels)
        .Check(&MapLandView::Check);
}

// Being a static member lets this take the addresses of MapView's private fields and of its
// private Check.
void MapView::Describe(TypeRegistry& types) {
    // UIView is named as well because MapView derives from it; the other behaviours here name no
    // base.
    BehaviourType<MapView, UIView>(types, "Client.Mission.UI.Map.MapView")
        .Field("_uiControls", &MapView::_uiControls)
        .Field("_closeableWidget", &MapView::_closeableWidget)
        .Field("_lowestControl", &MapView::_lowestControl)
        .Field("_scrollView", &MapView::_scrollView)
        .Field("_lands", &MapView::_lands)
        .Field("_boat", &MapView::_boat)
        .Check(&MapView::Check);
}

// A new behaviour of the map needs both its own Describe and a call in this list; without the call
// nothing here would register it.
void DescribeMap(TypeRegistry& types) {
    MapSway::Describe(types);
    SailWidget::Describe(types);
    MapBoat::Describe(types);
    CloudsAnimationObject::Describe(types);
    MapPathView::Describe(types);
    MapBuildingInfoViewWidget::Describe(types);
    MapBuildingView::Describe(types);
    MapLandView::Describe(types);
    MapView::Describe(types);
}

} // namespace Client
