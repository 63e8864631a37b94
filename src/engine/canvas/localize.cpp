/*
 * Shows the text of a term in the label on the same object, anew whenever it is enabled or the
 * term or language changes.
 */
#include "engine/canvas/localize.h"

#include "engine/scene/behaviour_type.h"
#include "engine/text/texts.h"

namespace Engine {

void Localize::Describe(TypeRegistry& types) {
    BehaviourType<Localize>(types, "Engine.Localize").Field("_term", &Localize::_term);
}

void Localize::SetTerm(std::string term) {
    _term = std::move(term);
    Translate();
}

void Localize::OnEnable() {
    Translate();
    _languageChanged = Texts::LanguageChanged.Subscribe([this] { Translate(); });
}

void Localize::Translate() const {
    // An unknown term empties the label; an empty one leaves its text alone.
    if (IsEnabled() && !_term.empty()) Object().Find<Label>()->SetText(Texts::Find(_term).value_or(""));
}

} // namespace Engine
