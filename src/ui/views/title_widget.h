#pragma once

#include "engine/canvas/graphics/localize.h"
#include "engine/scene/scene_object.h"

namespace Vantor {

// The title of a window: a term, which follows the player's language, or a text as it stands.
class TitleWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetTitleTerm(std::string term) {
        _term = std::move(term);
        ApplyTerm();
    }
    void SetTitleText(std::string_view text) {
        Localizer().SetEnabled(false);
        _lbTitle->SetText(text);
    }

    // Back to the last term.
    void ApplyTerm() {
        Localizer().SetEnabled(true);
        Localizer().SetTerm(_term);
    }

private:
    Engine::Localize& Localizer() const { return *_lbTitle->Object().Find<Engine::Localize>(); }
    void Check() const {
        if (_lbTitle) Localizer();
        Engine::Localize::CheckTerm(_term);
    }
    void OnCreate() override {
        if (!_term.empty()) ApplyTerm();
    }

    Engine::Ref<Engine::Label> _lbTitle; // with a Localize beside it
    std::string _term;
};

} // namespace Vantor
