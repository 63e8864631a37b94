#include "tutorial/panorama/panorama_screen.h"

#include "base/log.h"
#include "engine/scene/camera.h"
#include "engine/text/texts.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "ui/layout/ui_root_view.h"
#include "ui/locker/screen_locker.h"

namespace Client {

static const ScreenLockTag PanoramaUnlockTag("PanoramaScreen");

Task<> PanoramaScreen::ShowAsync() {
    co_await UIWindow::ShowAsync();
    PlayAsync(WhileShown()).Forget();
}

void PanoramaScreen::OnShow() {
    constexpr float beyondTheEdges = 2.2f;
    View().HideCaption();
    Listen(View().TapAnywhere(), [this] { _calm.Cancel(); });
    MoveHud(beyondTheEdges);
}

void PanoramaScreen::OnHide() {
    _locker.RemoveUnlocker(PanoramaUnlockTag);
    MoveHud(1);
}

// Grown about its middle, the main layer leaves the screen on all sides.
void PanoramaScreen::MoveHud(float scale) {
    constexpr float seconds = 0.35f;
    _hudMove.Kill();
    _hudMove = Engine::Tweens::Scale(_root.MainLayer(), {scale, scale, 1}, seconds);
    _hudMove.Ease(Engine::Ease::InOutQuad).RealTime();
}

Task<> PanoramaScreen::PlayAsync(CancellationToken token) {
    constexpr float hurry = 0.4f;
    if (token.IsCancelled()) co_return;
    _locker.AddUnlocker(PanoramaUnlockTag);
    _calm = CancellationSource::Linked(token, {});
    try {
        co_await PassStopsAsync(_calm.Token());
    } catch (...) {
        Log::Exception("Showing a panorama");
    }
    token.ThrowIfCancelled();
    co_await GoToAsync(Arguments().Stops.back(), _calm.IsCancelled() ? hurry : 0, token);
    GoBack();
}

Task<> PanoramaScreen::PassStopsAsync(CancellationToken token) {
    for (const PanoramaStop& stop : Arguments().Stops) {
        if (!stop.TitleTerm.empty()) View().HideCaption();
        co_await GoToAsync(stop, stop.Seconds, token);
        token.ThrowIfCancelled(); // the flight itself ends normally
        if (!stop.TitleTerm.empty())
            View().ShowCaption(Engine::Texts::Get(stop.TitleTerm), Engine::Texts::Get(stop.TextTerm));
        co_await GameDelay(stop.Rest, token);
    }
}

Task<> PanoramaScreen::GoToAsync(const PanoramaStop& stop, float seconds, CancellationToken token) {
    if (!stop.Place) return GameDelay(seconds, std::move(token));
    _zoom.SetTargetZoom(stop.Width > 0 ? stop.Width / 2 / _lens.Aspect() : _zoom.StartZoom(), seconds);
    return _camera.TargetByPositionWithTimeAsync(
        _bounds.Tm().ToWorld({stop.Place->x, 0, stop.Place->y}), seconds, std::move(token));
}

} // namespace Client
