/*
 * Plays the change from time to coins in up to two stages. BeginsClosed decides whether ShowAsync
 * starts with the clock, which then waits for a tap, or goes straight to the coins. The animations
 * run unawaited under the token of WhileShown, and each ends by showing the next thing to tap,
 * unless that token has been cancelled.
 */
#include "bonuses/offline/time_skip/idle_time_screen.h"

#include "base/log.h"
#include "economy/finance/resources/game_resource_service.h"
#include "framework/text/time_extensions.h"
#include "ui/locker/screen_locker.h"

using namespace Engine;

namespace Client {

namespace {

const ScreenLockTag IdleTimeUnlocker("IdleTimeScreen");
constexpr float IdleTimeStepSeconds = 0.25f; // of real time

} // namespace

Task<> IdleTimeScreen::ShowAsync() {
    co_await UIWindow::ShowAsync();
    // The window may have been closed during the await above, and then no animation may start.
    if (WhileShown().IsCancelled()) co_return;
    (BeginsClosed() ? PlayAppearAnimationAsync(WhileShown()) : PlayOpenAnimationAsync(WhileShown())).Forget();
}

void IdleTimeScreen::OnShow() {
    _locker.AddUnlocker(IdleTimeUnlocker);
    View().SetCloseEnabled(false);
    View().SetTxtAmount(BeginsClosed() ? ToShortLocalizedTime(Arguments().Seconds) : AmountText());
    View().SetPreviewState(false);
    View().SetButtonEnabled(false);
    View().ViewRef().SetOpened(!BeginsClosed());
    // Starts at nothing so that the first growth is seen. When the window begins opened, the
    // shrinking in PlayOpenAnimationAsync goes from zero to zero and is just a short wait.
    View().ViewRef().AnimRoot().SetLocalScale(Vec3(0));
    Listen(View().BeginOpeningClick(), [this] { PlayOpenAnimationAsync(WhileShown()).Forget(); });
    Listen(View().ContinueClick(), [this] { GoBack(); });
}

void IdleTimeScreen::OnHide() { _locker.RemoveUnlocker(IdleTimeUnlocker); }

Task<> IdleTimeScreen::PlayAppearAnimationAsync(CancellationToken token) {
    try {
        View().ViewRef().SetAnimationState(Arguments().ViewId);
        co_await RealDelay(IdleTimeStepSeconds, token);
        co_await ScaleAsync(1, token);
        View().ViewRef().StartClock(static_cast<float>(Arguments().Seconds) / 3600);
    } catch (...) {
        Log::Exception("Showing a span of time"); // the player must get on all the same
    }
    // Stands after the catch, so that a failed animation still leads on to the tap.
    if (!token.IsCancelled()) View().SetPreviewState(true);
}

Task<> IdleTimeScreen::PlayOpenAnimationAsync(CancellationToken token) {
    View().SetTxtAmount(AmountText());
    View().SetPreviewState(false);
    try {
        co_await ScaleAsync(0, token);
        // Swapped while the scale is zero, so the change itself is not seen.
        View().ViewRef().SetOpened(true);
        View().PlayFx();
        co_await ScaleAsync(1, token);
    } catch (...) {
        Log::Exception("Turning time into coins");
    }
    if (!token.IsCancelled()) View().SetButtonEnabled(true);
}

std::string IdleTimeScreen::AmountText() const {
    return _resources.FormatLabel(GameResourceId::SoftCurrency, Arguments().Amount);
}

Task<> IdleTimeScreen::ScaleAsync(float size, CancellationToken token) {
    Transform& picture = View().ViewRef().AnimRoot();
    co_await Tweens::Scale(picture, Vec3(size), IdleTimeStepSeconds).Ease(Ease::OutCubic).RealTime().Wait(token);
    // Throws when the window has gone, so that the callers skip the rest of their steps.
    token.ThrowIfCancelled();
}

} // namespace Client
