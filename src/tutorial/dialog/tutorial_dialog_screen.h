#pragma once

#include "base/tasks/async_event.h"
#include "engine/motion/tween.h"
#include "tutorial/dialog/tutorial_dialog_view.h"
#include "ui/screens/speech_mark.h"
#include "ui/screens/ui_window.h"

#include <map>

namespace Vantor {
class IDbContext;
}

namespace Client {

struct TutorialDialogArgs {
    DbEntityId DialogId;
};

// Plays a dialog phrase by phrase, and closes itself after the last. A tap completes the phrase that is being written,
// the next one goes on. No lock holds meanwhile. A character whose template cannot be loaded is left out.
class TutorialDialogScreen : public UIWindow<TutorialDialogView, TutorialDialogArgs>, public ISpeech {
public:
    static constexpr float LettersPerSecond = 80;
    static constexpr float MinDelayForAllowTap = 0.1f; // from the first letter of a phrase

    TutorialDialogScreen(const IDbContext& configs, ScreenLocker& locker) : _configs(configs), _locker(locker) {}

    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, false);
    }

private:
    Task<> ShowAsync() override;
    void OnShow() override;
    void OnHide() override;
    Engine::Ref<DialogCharacterView> MakeFigure(const DialogCharacterDefinition& character) const;

    Task<> PlayDialogAsync(CancellationToken token);
    Task<> PlayPhraseAsync(std::size_t phrase, CancellationToken token);
    Task<> ArrangeAsync(DialogCharacterSide side, std::size_t phrase, CancellationToken token);
    Task<> ShowAnimatedTextAsync(std::string term, CancellationToken token);
    void ButtonClick();

    const IDbContext& _configs;
    ScreenLocker& _locker;

    const DialogDefinition* _dialog = nullptr;
    std::map<const DialogCharacterDefinition*, Engine::Ref<DialogCharacterView>> _figures; // they go with the view
    Engine::Tween _textAnimation;
    AsyncEvent _nextTap;
};

} // namespace Client
