#include "tutorial/panorama/panorama_screen.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "engine/components/face_to_camera.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"
#include "engine/text/texts.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "ui/layout/ui_root_view.h"
#include "ui/locker/screen_locker.h"

namespace Client {

static const ScreenLockTag PanoramaUnlockTag("PanoramaScreen");
static constexpr float HudSeconds = 0.35f;

Task<> PanoramaScreen::ShowAsync() {
    constexpr float beyondTheEdges = 2.2f;
    co_await UIWindow::ShowAsync();
    MoveHud(beyondTheEdges, Arguments().Stops.front().Seconds > 0 ? HudSeconds : 0);
    HideSigns();
    PlayAsync(WhileShown()).Forget();
}

void PanoramaScreen::OnShow() {
    constexpr double deafSeconds = 2; // to the last taps through the talk before it
    View().HideCaption();
    Listen(View().TapAnywhere(), [this, end = Clock::Real() + deafSeconds] {
        if (Clock::Real() >= end) _stay.Cancel();
    });
}

void PanoramaScreen::OnHide() {
    _locker.RemoveUnlocker(PanoramaUnlockTag);
    MoveHud(1, HudSeconds);
    for (const auto& [sign, scale] : _signs)
        if (sign) sign->SetLocalScale(scale);
    _signs.clear();
}

// Grown about its middle, the main layer leaves the screen on all sides.
void PanoramaScreen::MoveHud(float scale, float seconds) {
    _hudMove.Kill();
    _hudMove = Engine::Tweens::Scale(_root.MainLayer(), {scale, scale, 1}, seconds);
    _hudMove.Ease(Engine::Ease::InOutQuad).RealTime();
}

// Made small, since the works go on showing and hiding them.
void PanoramaScreen::HideSigns() {
    for (const auto& sign : Engine::Scenes::FindAll<Engine::FaceToCamera>()) {
        _signs.emplace_back(sign->Tm(), sign->Tm().LocalScale());
        sign->Tm().SetLocalScale(Vec3(0));
    }
}

Task<> PanoramaScreen::PlayAsync(CancellationToken token) {
    constexpr float hurry = 0.4f;
    if (token.IsCancelled()) co_return;
    _locker.AddUnlocker(PanoramaUnlockTag);
    for (const PanoramaStop& stop : Arguments().Stops) {
        _stay = CancellationSource::Linked(token, {});
        try {
            co_await PassAsync(stop, _stay.Token());
        } catch (...) {
            Log::Exception("Showing a panorama");
        }
        token.ThrowIfCancelled();
    }
    co_await GoToAsync(Arguments().Stops.back(), _stay.IsCancelled() ? hurry : 0, token);
    GoBack();
}

Task<> PanoramaScreen::PassAsync(PanoramaStop stop, CancellationToken token) {
    if (!stop.TitleTerm.empty()) View().HideCaption();
    co_await GoToAsync(stop, stop.Seconds, token);
    token.ThrowIfCancelled(); // the flight itself ends normally
    if (!stop.TitleTerm.empty())
        View().ShowCaption(Engine::Texts::Get(stop.TitleTerm), Engine::Texts::Get(stop.TextTerm));
    co_await GameDelay(stop.Rest, token);
}

Task<> PanoramaScreen::GoToAsync(const PanoramaStop& stop, float seconds, CancellationToken token) {
    if (!stop.Place) return GameDelay(seconds, std::move(token));
    _zoom.SetTargetZoom(stop.Width > 0 ? stop.Width / 2 / _lens.Aspect() : _zoom.StartZoom(), seconds);
    return _camera.TargetByPositionWithTimeAsync(
        _bounds.Tm().ToWorld({stop.Place->x, 0, stop.Place->y}), seconds, std::move(token));
}

} // namespace Client
