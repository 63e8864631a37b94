#include "tutorial/panorama/panorama_screen.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "engine/scene/camera.h"
#include "engine/text/texts.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "tutorial/panorama/hud_mover.h"
#include "ui/locker/screen_lock.h"

namespace Client {

static const ScreenLockTag PanoramaLockTag("PanoramaScreen");

Task<> PanoramaScreen::ShowAsync() {
    _hud.SendAwayAsync(Arguments().Stops.front().Seconds > 0 ? HudMover::Seconds : 0).Forget();
    co_await UIWindow::ShowAsync();
    HearTapsAsync(WhileShown()).Forget();
    PlayAsync(WhileShown()).Forget();
}

void PanoramaScreen::OnShow() {
    View().HideCaption();
    Listen(View().TapAnywhere(), [this] { _stay.Cancel(); });
}

void PanoramaScreen::OnHide() {
    _locker.RemoveUnlocker(PanoramaLockTag);
    _hud.FetchBack();
}

Task<> PanoramaScreen::HearTapsAsync(CancellationToken token) {
    constexpr float deafSeconds = 2; // to the last taps through the talk before it
    const ScreenLock lock(_locker, PanoramaLockTag);
    co_await RealDelay(deafSeconds, token);
    _locker.AddUnlocker(PanoramaLockTag);
}

Task<> PanoramaScreen::PlayAsync(CancellationToken token) {
    constexpr float hurry = 0.4f;
    if (token.IsCancelled()) co_return;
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
