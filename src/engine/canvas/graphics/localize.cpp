#include "engine/canvas/graphics/localize.h"

#include "base/error.h"
#include "engine/scene/behaviour_type.h"
#include "engine/text/texts.h"

namespace Engine {

void Localize::Describe(TypeRegistry& types) {
    BehaviourType<Localize>(types, "Engine.Localize").Field("_term", &Localize::_term).Check(&Localize::Check);
}

void Localize::Check() const {
    if (!Object().Find<Label>()) throw FormatError("there is no Label beside it");
    CheckTerm(_term);
}

void Localize::CheckTerm(const std::string& term) {
    if (term.empty()) return;
    for (const std::string& language : Texts::Languages())
        if (!Texts::Find(term, language)) throw FormatError("there is no '" + term + "' in " + language);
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
    if (IsEnabled() && !_term.empty()) Object().Find<Label>()->SetText(Texts::Get(_term));
}

} // namespace Engine
