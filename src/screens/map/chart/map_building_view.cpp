#include "screens/map/chart/map_building_view.h"

#include "engine/motion/tween.h"
#include "framework/helpers/ui_extensions.h"

using namespace Engine;

namespace Client {

static void SetAllActive(const std::vector<Ref<SceneObject>>& objects, bool isActive) {
    for (const Ref<SceneObject>& object : objects) object->SetActive(isActive);
}

void MapBuildingView::SetIcon(Asset<Sprite> icon) { UIExtensions::SetSprite(*_icon, std::move(icon)); }

void MapBuildingView::SetName(std::string_view name) {
    _txtName->SetText(name);
    _plate->SetActive(!name.empty());
}

void MapBuildingView::SetState(MapBuildingState state) {
    using enum MapBuildingState;
    Object().SetActive(state != Inactive);
    SetAllActive(_closed, state == Closed);
    SetAllActive(_active, state == Active);
    SetAllActive(_completed, state == Completed);
    SetAllActive(_withinReach, false);
    _icon->SetMaterial({});
    SetAlpha(state == Completed ? 0.7f : 1);
}

void MapBuildingView::SetIsEnough(bool isEnough) {
    _icon->SetMaterial(isEnough ? Asset<Material>() : _closedMatNotEnough);
    SetAllActive(_closed, !isEnough);
    SetAllActive(_withinReach, isEnough);
}

void MapBuildingView::SetAlpha(float alpha) {
    Tweens::KillTarget(*_icon);
    Tweens::Fade(*_icon, alpha, 1).Ease(Ease::Linear).RealTime();
}

} // namespace Client
