#include "tutorial/panorama/hud_mover.h"

#include "engine/components/face_to_camera.h"
#include "engine/scene/scenes.h"
#include "scene/views/production/income_vfx.h"
#include "scene/views/sectors/gathering_point_view.h"
#include "ui/layout/ui_root_view.h"

#include <utility>

namespace Client {

Task<> HudMover::SendAwayAsync(float seconds) {
    constexpr float beyondTheEdges = 2.2f;
    if (co_await Move(beyondTheEdges, seconds).Wait(_lifetime)) HideSigns();
}

void HudMover::FetchBack() {
    constexpr float moment = 0.2f;
    Move(1, Seconds).Delay(moment).OnEnd([this] { ShowSigns(); });
}

// Grown about its middle, the main layer leaves the screen on all sides.
Engine::Tween& HudMover::Move(float scale, float seconds) {
    _move.Kill();
    _move = Engine::Tweens::Scale(_root.MainLayer(), {scale, scale, 1}, seconds);
    return _move.Ease(Engine::Ease::InOutQuad).RealTime();
}

static void ShowCatch(bool isShown) {
    for (const auto& trap : Engine::Scenes::FindAll<GatheringPointViewEcsComponent>()) trap->ShowCatch(isShown);
}

void HudMover::HideSigns() {
    for (const auto& sign : Engine::Scenes::FindAll<Engine::FaceToCamera>()) Hide(sign->Tm());
    for (const auto& income : Engine::Scenes::FindAll<IncomeVfxEcsComponent>()) Hide(income->Tm());
    for (const auto& rising : Engine::Scenes::FindAll<IncomeTextViewObject>(Engine::Hidden::Skip)) rising->Recycle();
    ShowCatch(false);
}

// Made small, since the works go on showing and hiding them.
void HudMover::Hide(Engine::Transform& sign) {
    const Vec3 scale = sign.LocalScale();
    if (scale == Vec3(0)) return; // hidden before, by what was shown just now
    _signs.emplace_back(sign, scale);
    sign.SetLocalScale(Vec3(0));
}

void HudMover::ShowSigns() {
    for (const auto& [sign, scale] : std::exchange(_signs, {}))
        if (sign) sign->SetLocalScale(scale);
    ShowCatch(true);
}

} // namespace Client
