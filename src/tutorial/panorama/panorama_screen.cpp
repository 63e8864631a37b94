/*
 * Flies the camera along a list of stops, returns to the last one and closes the screen. Each stop
 * gets a fresh _stay source linked to the screen's token, so a tap ends only the current stop,
 * while closing the screen ends the whole flight. UntilTapped swallows both kinds of cancellation,
 * which is why the outer token is checked again after each such wait.
 */
#include "tutorial/panorama/panorama_screen.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "engine/scene/camera.h"
#include "engine/text/texts.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "tutorial/panorama/hud_mover.h"
#include "ui/input/first_sight.h"
#include "ui/locker/screen_locker.h"

namespace Client {

static const ScreenLockTag PanoramaUnlocker("PanoramaScreen");

// Seconds
static constexpr float LastTapsOfTalk = 2; // through what was said before it; they mean no stop
static constexpr float Hurry = 0.4f;
static constexpr float ReadingTime = 1;

Task<> PanoramaScreen::ShowAsync() {
    // The list needs at least one stop, since front() here and back() in PlayAsync are read
    // unchecked. If the first stop cuts, the main layer leaves at once too.
    _hud.SendAwayAsync(Arguments().Stops.front().Seconds > 0 ? HudMover::Seconds : 0).Forget();
    co_await UIWindow::ShowAsync();
    _locker.AddUnlocker(PanoramaUnlocker);
    PlayAsync(WhileShown()).Forget();
}

void PanoramaScreen::OnShow() {
    View().HideCaption();
    _isReadAt = 0;
    FirstSight::Begin(View().Object(), LastTapsOfTalk);
    Listen(View().TapAnywhere(), [this] { _stay.Cancel(); });
}

void PanoramaScreen::OnHide() {
    _locker.RemoveUnlocker(PanoramaUnlocker);
    _hud.FetchBack();
}

Task<> PanoramaScreen::PlayAsync(CancellationToken token) {
    if (token.IsCancelled()) co_return;
    try {
        for (const PanoramaStop& stop : Arguments().Stops) co_await PassAsync(stop, token);
    } catch (...) {
        Log::Exception("Showing a panorama");
    }
    token.ThrowIfCancelled();
    // Reached after a failed stop as well, so the camera still ends at the last place.
    co_await GoToAsync(Arguments().Stops.back(), _stay.IsCancelled() ? Hurry : 0, token);
    GoBack();
}

static Task<> UntilTapped(Task<> part) {
    try {
        co_await part;
    } catch (const Cancelled&) {
    }
}

Task<> PanoramaScreen::PassAsync(PanoramaStop stop, CancellationToken token) {
    _stay = CancellationSource::Linked(token, {});
    const bool hasCaption = !stop.TitleTerm.empty();
    if (hasCaption) View().HideCaption();
    co_await UntilTapped(GoToAsync(stop, stop.Seconds, _stay.Token()));
    token.ThrowIfCancelled();

    if (hasCaption) {
        // A tap may have ended the flight halfway, and the caption belongs to the place itself.
        if (_stay.IsCancelled()) co_await GoToAsync(stop, Hurry, token);
        token.ThrowIfCancelled(); // a flight itself ends normally
        View().ShowCaption(Engine::Texts::Get(stop.TitleTerm), Engine::Texts::Get(stop.TextTerm));
        _isReadAt = Clock::Real() + ReadingTime;
    }
    co_await UntilTapped(GameDelay(stop.Rest, _stay.Token()));
    token.ThrowIfCancelled();
    // With a caption shown at 10.0, a tap at 10.3 holds the stop until 11.0, and one at 11.5 goes
    // on at once.
    if (_stay.IsCancelled()) co_await WaitUntil([this] { return Clock::Real() >= _isReadAt; }, token);
}

Task<> PanoramaScreen::GoToAsync(const PanoramaStop& stop, float seconds, CancellationToken token) {
    if (!stop.Place) return GameDelay(seconds, std::move(token));
    _zoom.SetTargetZoom(stop.Width > 0 ? stop.Width / 2 / _lens.Aspect() : _zoom.StartZoom(), seconds);
    return _camera.TargetByPositionWithTimeAsync(
        _bounds.Tm().ToWorld({stop.Place->x, 0, stop.Place->y}), seconds, std::move(token));
}

} // namespace Client
