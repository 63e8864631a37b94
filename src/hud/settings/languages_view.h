#pragma once

#include "hud/settings/two_states_button_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// Every language has the same text here: the name that this one has for itself.
inline std::string LanguageTerm(const std::string& language) { return "Language/" + language; }

// A button for each language that the game has texts in.
class LanguagesView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    Event<const std::string&> LanguageClick;

    void SetActiveLanguage(const std::string& language);

private:
    void Check() const; // every language has its name
    void InitializeView() override;

    Engine::Ref<TwoStatesButtonWidget> _template;
    std::vector<Engine::Ref<TwoStatesButtonWidget>> _btsLanguages; // each named after its language
    std::vector<Subscription> _clicked;
};

} // namespace Client
