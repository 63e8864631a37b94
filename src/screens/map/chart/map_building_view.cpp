/*
 * Switches an island's marks and material to fit its state. SetState resets both, so SetIsEnough
 * and SetInactiveMaterial have to come after it, or what they set is lost.
 */
#include "screens/map/chart/map_building_view.h"

#include "engine/motion/tween.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/helpers/ui_extensions.h"

using namespace Engine;

namespace Client {

void MapBuildingView::SetIcon(Asset<Sprite> icon) { UIExtensions::SetSprite(*_icon, std::move(icon)); }

void MapBuildingView::SetState(MapBuildingState state) {
    using enum MapBuildingState;
    Object().SetActive(state != Inactive);
    SetActive(_closed, state == Closed);
    SetActive(_active, state == Active);
    SetActive(_completed, state == Completed);
    SetActive(_withinReach, false);
    _icon->SetMaterial({});
    SetAlpha(state == Completed ? 0.7f : 1);
}

void MapBuildingView::SetIsEnough(bool isEnough) {
    _icon->SetMaterial(isEnough ? Asset<Material>() : _closedMatNotEnough);
    SetActive(_closed, !isEnough);
    SetActive(_withinReach, isEnough);
}

void MapBuildingView::SetAlpha(float alpha) {
    // A fade still running from an earlier state would pull the alpha towards its own goal, so it
    // has to end first.
    Tweens::KillTarget(*_icon);
    Tweens::Fade(*_icon, alpha, 1).Ease(Ease::Linear).RealTime();
}

} // namespace Client
