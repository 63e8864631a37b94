/*
 * Makes one button per language from a template in the scene and raises LanguageClick with the
 * language whose button was clicked.
 */
#include "hud/settings/languages_view.h"

#include "engine/canvas/graphics/localize.h"
#include "engine/scene/template.h"
#include "engine/text/texts.h"

using namespace Engine;

namespace Client {

void LanguagesView::Check() const {
    for (const std::string& language : Texts::Languages()) Localize::CheckTerm(LanguageTerm(language));
}

void LanguagesView::InitializeView() {
    for (const std::string& language : Texts::Languages()) {
        const auto button = Copy(_template->Object(), _template->Tm().Parent())->Find<TwoStatesButtonWidget>();
        // SetActiveLanguage() compares this name with the language, so it must stay the bare
        // language, without the prefix of the term.
        button->Object().SetName(language);
        button->SetTitleTerm(LanguageTerm(language));
        _clicked.push_back(button->Click.Subscribe([this, language] { LanguageClick.Raise(language); }));
        _btsLanguages.push_back(button);
    }
    // The template sits beside its copies and would otherwise show as one more button, without a
    // language.
    _template->Object().SetActive(false);
}

void LanguagesView::SetActiveLanguage(const std::string& language) {
    for (const auto& button : _btsLanguages) button->SetActiveState(button->Object().Name() == language);
}

} // namespace Client
