#include "guides/tooltips/tutorial_tooltip_screen.h"

#include "base/time/clock.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "ui/input/first_sight.h"
#include "ui/locker/screen_locker.h"

namespace Client {

static const ScreenLockTag TooltipUnlockTag("TutorialTooltip");

void TutorialTooltipScreen::OnShow() {
    View().SetCharacter(_assets.GetSprite(ToSpriteName(Arguments().Character)));
    Listen(View().NextClick(), [this] { Tap(); });
    Restart(Arguments());
}

void TutorialTooltipScreen::OnHide() { _locker.RemoveUnlocker(TooltipUnlockTag); }

void TutorialTooltipScreen::Restart(const Args& args) {
    _locker.RemoveUnlocker(TooltipUnlockTag);
    _series = CancellationSource::Linked(WhileShown(), {});
    View().SetTapToContinue(args.TapToContinue);
    FirstSight::Begin(View().Object());

    if (args.Terms.empty())
        View().SetText("");
    else
        Say(args.TapToContinue ? args.Terms.front() : args.Terms.back());
    if (args.TapToContinue) TapThroughAsync(args.Terms, _series.Token()).Forget();
}

Task<> TutorialTooltipScreen::TapThroughAsync(std::vector<std::string> terms, CancellationToken token) {
    co_await NextFrame(token);
    _locker.AddUnlocker(TooltipUnlockTag);
    for (const std::string& term : terms) {
        Say(term);
        _clickEvent.Reset();
        co_await _clickEvent.WaitAsync(token);
    }
    GoBack();
}

void TutorialTooltipScreen::Tap() {
    if (Clock::Real() - _lastPhraseTime >= MinDelayForAllowTap) _clickEvent.FireEvent();
}

void TutorialTooltipScreen::Say(const std::string& term) {
    _lastPhraseTime = Clock::Real();
    View().SetText(LocalizationHelper::GetTranslation(term));
}

} // namespace Client
