#pragma once

#include "engine/canvas/graphics/label.h"
#include "framework/text/localization_helper.h"
#include "ui/screens/speech_mark.h"
#include "ui/screens/ui_window.h"

namespace Client {

class TutorialInfoView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    void SetText(std::string_view text) { _infoText->SetText(text); }

private:
    Engine::Ref<Engine::Label> _infoText;
};

struct TutorialInfoArgs {
    std::string Term;
};

// A text over the running game that nobody speaks. It takes no taps, and stays until it is hidden.
class TutorialTooltipInfoScreen : public UIWindow<TutorialInfoView, TutorialInfoArgs>, public ISpeech {
public:
    ScreenStyle Style() const override { return ScreenStyle::PauseInput | ScreenStyle::PauseGame; }

    // Another text while it is open.
    void SetTerm(const std::string& term) { View().SetText(LocalizationHelper::GetTranslation(term)); }

private:
    void OnShow() override { SetTerm(Arguments().Term); }
};

} // namespace Client
