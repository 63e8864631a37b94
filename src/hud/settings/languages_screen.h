#pragma once

#include "hud/settings/languages_view.h"
#include "ui/screens/ui_window.h"

namespace Client {

struct LanguagesArgs {
    std::string ActiveLang;
    std::string NewLang = {}; // the answer; empty when the window was closed without one
};

// Asks which language the player wants.
class LanguagesScreen : public UIWindow<LanguagesView, LanguagesArgs> {
    void OnShow() override {
        View().SetActiveLanguage(Arguments().ActiveLang);
        Arguments().NewLang.clear();
        Listen(View().LanguageClick, [this](const std::string& language) {
            Arguments().NewLang = language;
            GoBack();
        });
    }
};

} // namespace Client
