#include "guides/actions/tooltip_actions.h"

#include "guides/tooltips/tutorial_tooltip_info_screen.h"
#include "guides/tooltips/tutorial_tooltip_screen.h"

namespace Client {

static Task<> SpeakAsync(ScreenManager& screens, const TutorialTooltipArgs& args) {
    if (!screens.IsInStack<TutorialTooltipScreen>()) return screens.ShowAsync<TutorialTooltipScreen>(args);
    screens.GetFromStack<TutorialTooltipScreen>()->Restart(args);
    return {};
}

Task<> ShowTooltipAction::ExecuteAsync(CancellationToken) {
    return SpeakAsync(Service<ScreenManager>(), {{_term}, false, _character});
}

Task<> ShowTooltipDialogAction::ExecuteAsync(CancellationToken token) {
    auto& screens = Service<ScreenManager>();
    co_await SpeakAsync(screens, {_terms, true, _character});
    co_await screens.WaitForScreenHiddenAsync<TutorialTooltipScreen>(token);
}

Task<> ShowTooltipInfoAction::ExecuteAsync(CancellationToken) {
    auto& screens = Service<ScreenManager>();
    if (!screens.IsInStack<TutorialTooltipInfoScreen>()) return screens.ShowAsync<TutorialTooltipInfoScreen>({_term});
    screens.GetFromStack<TutorialTooltipInfoScreen>()->SetTerm(_term);
    return {};
}

Task<> HideTooltipAction::ExecuteAsync(CancellationToken) {
    auto& screens = Service<ScreenManager>();
    if (screens.IsInStack<TutorialTooltipScreen>()) screens.HideAsync<TutorialTooltipScreen>(true).Forget();
    if (screens.IsInStack<TutorialTooltipInfoScreen>()) screens.HideAsync<TutorialTooltipInfoScreen>(true).Forget();
    return {};
}

} // namespace Client
