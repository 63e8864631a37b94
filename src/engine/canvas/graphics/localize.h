#pragma once

#include "base/event.h"
#include "engine/canvas/graphics/label.h"

#include <string>

namespace Engine {

// Keeps the label of its object on a term, in whatever language the player chooses. Switch it off to write something
// else there.
class Localize : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    const std::string& Term() const { return _term; }
    void SetTerm(std::string term);

    // For the checks of behaviours that hold a term: throws FormatError when a language lacks it. An empty one passes.
    static void CheckTerm(const std::string& term);

private:
    void OnCreate() override { Translate(); }
    void OnEnable() override;
    void OnDisable() override { _languageChanged = {}; }
    void Translate() const;
    void Check() const;

    std::string _term;
    Subscription _languageChanged;
};

} // namespace Engine
