#pragma once

#include "base/tasks/async_event.h"
#include "guides/tooltips/tutorial_tooltip_character.h"
#include "guides/tooltips/tutorial_tooltip_view.h"
#include "ui/screens/speech_mark.h"
#include "ui/screens/ui_window.h"

namespace Client {

struct TutorialTooltipArgs {
    std::vector<std::string> Terms;
    bool TapToContinue = false;
    TutorialTooltipCharacter Character = TutorialTooltipCharacter::Ostrel;
};

// Somebody speaks over the running game. Lines that are tapped through lift every lock, and it closes after the last.
// Otherwise the last line stays until it is hidden, and locks hold.
class TutorialTooltipScreen : public UIWindow<TutorialTooltipView, TutorialTooltipArgs>, public ISpeech {
public:
    TutorialTooltipScreen(ScreenLocker& locker, const AssetProvider& assets) : _locker(locker), _assets(assets) {}

    ScreenStyle Style() const override { return ScreenStyle::PauseInput | ScreenStyle::PauseGame; }

    void Restart(const Args& args); // other lines while it is open; the speaker stays

private:
    void OnShow() override;
    void OnHide() override;
    Task<> TapThroughAsync(std::vector<std::string> terms, CancellationToken token);
    void Say(const std::string& term);

    ScreenLocker& _locker;
    const AssetProvider& _assets;

    CancellationSource _series;
    AsyncEvent _clickEvent;
};

} // namespace Client
