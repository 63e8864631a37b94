/*
 * Speaks either a series of lines, one per tap, or just the last line, which then stays. OnShow
 * sets the speaker and hands over to Restart, which can also be called while the screen is open.
 * In a series each click fires _clickEvent, for which TapThroughAsync waits before it goes on, and
 * after the last line it goes back.
 */
#include "guides/tooltips/tutorial_tooltip_screen.h"

#include "engine/input/first_sight.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "ui/locker/screen_locker.h"

namespace Client {

static const ScreenLockTag TooltipUnlockTag("TutorialTooltip");

void TutorialTooltipScreen::OnShow() {
    View().SetCharacter(_assets.GetSprite(ToSpriteName(Arguments().Character)));
    Listen(View().NextClick(), [this] { _clickEvent.FireEvent(); });
    Restart(Arguments());
}

// TapThroughAsync adds the unlocker but doesn't remove it, so this has to, even when the screen is
// hidden halfway through the lines.
void TutorialTooltipScreen::OnHide() { _locker.RemoveUnlocker(TooltipUnlockTag); }

void TutorialTooltipScreen::Restart(const Args& args) {
    _locker.RemoveUnlocker(TooltipUnlockTag);
    _series = CancellationSource::Linked(WhileShown(), {});
    View().SetTapToContinue(args.TapToContinue);

    // The first line is set at once, because the series begins only a frame later and would leave
    // the old text until then.
    if (args.Terms.empty())
        View().SetText("");
    else
        Say(args.TapToContinue ? args.Terms.front() : args.Terms.back());
    if (args.TapToContinue) TapThroughAsync(args.Terms, _series.Token()).Forget();
}

// The terms are taken by value, since the coroutine goes on after the caller's arguments may be
// gone.
Task<> TutorialTooltipScreen::TapThroughAsync(std::vector<std::string> terms, CancellationToken token) {
    co_await NextFrame(token);
    _locker.AddUnlocker(TooltipUnlockTag);
    for (const std::string& term : terms) {
        Say(term);
        // Reset for each line, so that a click from before doesn't count as the tap for this one.
        _clickEvent.Reset();
        co_await _clickEvent.WaitAsync(token);
    }
    GoBack();
}

void TutorialTooltipScreen::Say(const std::string& term) {
    View().SetText(LocalizationHelper::GetTranslation(term));
    Engine::FirstSight::Begin(View().Object()); // the second tap of a hasty player would take it away unread
}

} // namespace Client
