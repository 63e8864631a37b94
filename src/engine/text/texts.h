#pragma once

#include "base/event.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Vantor {
class Preferences;
}

namespace Engine {

// What the game says to the player. Code names texts by their terms, and content/texts has a file for every language:
//
//     "Window/Order/AcceptOrder": "Deal!"
//
//     label.SetText(Texts::Get("Window/Order/AcceptOrder"));
//
// The words in a language's "Language/BindingWords" stay in one line with the next one.
class Texts {
public:
    // For a term that the language lacks it is empty, and a warning is logged. The empty term has the empty text.
    static std::string Get(std::string_view term);

    // Nothing when the language lacks the term.
    static std::optional<std::string> Find(std::string_view term);
    static std::optional<std::string> Find(std::string_view term, std::string_view language);

    static const std::string& Language(); // "English" until another one is chosen
    static void SetLanguage(const std::string& language);
    static std::vector<std::string> Languages();
    static inline Event<> LanguageChanged;
};

// Keeps the language that the player has chosen for the next time. A new player has that of the system, if there are
// texts in it: the term "Language/Code" tells which one a file is for.
class LanguageChoice {
public:
    explicit LanguageChoice(Preferences& preferences);

private:
    Subscription _changed;
};

} // namespace Engine
