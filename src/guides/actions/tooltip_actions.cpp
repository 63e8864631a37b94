/*
 * Opens the two tutorial tooltips, renews the text of one that is open, and hides them. Single
 * lines and dialogs share one screen through SpeakAsync, while the text without a speaker has its
 * own, so each is looked for in the stack separately.
 */
#include "guides/actions/tooltip_actions.h"

#include "guides/tooltips/tutorial_tooltip_info_screen.h"
#include "guides/tooltips/tutorial_tooltip_screen.h"

namespace Client {

// Tooltips come when all windows are at rest: then they see where there is room.

static Task<> SpeakAsync(ScreenManager& screens, TutorialTooltipArgs args, CancellationToken token) {
    // An open tooltip is changed at once. Only a new one waits for the windows to come to rest.
    if (screens.IsInStack<TutorialTooltipScreen>())
        co_return screens.GetFromStack<TutorialTooltipScreen>()->Restart(args);
    co_await screens.WaitForAllAnimAsync(token);
    co_await screens.ShowAsync<TutorialTooltipScreen>(args);
}

Task<> ShowTooltipAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    // The line becomes a list of one, and false tells it from a dialog, which passes true.
    return SpeakAsync(mission.Get<ScreenManager>(), {{_term}, false, _character}, token);
}

Task<> ShowTooltipDialogAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    auto& screens = mission.Get<ScreenManager>();
    co_await SpeakAsync(screens, {_terms, true, _character}, token);
    // Steps after a dialog wait for its closing, while those after a single line run with the line
    // still on screen.
    co_await screens.WaitForScreenHiddenAsync<TutorialTooltipScreen>(token);
}

Task<> ShowTooltipInfoAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    auto& screens = mission.Get<ScreenManager>();
    if (screens.IsInStack<TutorialTooltipInfoScreen>())
        co_return screens.GetFromStack<TutorialTooltipInfoScreen>()->SetTerm(_term);
    co_await screens.WaitForAllAnimAsync(token);
    co_await screens.ShowAsync<TutorialTooltipInfoScreen>({_term});
}

Task<> HideTooltipAction::ExecuteAsync(Container& mission, CancellationToken) const {
    auto& screens = mission.Get<ScreenManager>();
    // Forget lets the hiding run on by itself, so the next step may begin while a tooltip is still
    // closing.
    if (screens.IsInStack<TutorialTooltipScreen>()) screens.HideAsync<TutorialTooltipScreen>(true).Forget();
    if (screens.IsInStack<TutorialTooltipInfoScreen>()) screens.HideAsync<TutorialTooltipInfoScreen>(true).Forget();
    return {};
}

} // namespace Client
