#pragma once

#include "engine/canvas/graphics/label.h"

#include <string>
#include <string_view>
#include <vector>

namespace Vantor {

// Writes into the Label on its object, with pictures in the place of some characters: drawn digits and signs.
//
//     { "type": "UISpriteText", "_symbols": [{ "ch": "x", "symbol": "times" }] }
class UISpriteText : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Throws ArgumentError when a character has two pictures.
    const std::string& Text() const { return _text; }
    void SetText(std::string_view text);

    struct CharMap {
        std::string Character;
        std::string Symbol; // one of the label's sprites
    };

private:
    void OnCreate() override {
        if (!_text.empty()) UpdateView();
    }
    void UpdateView() const;

    std::string _text;
    std::vector<CharMap> _symbols;
};

// One text in several layers, such as a number and its shade.
class UIMultiSpriteText : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetText(std::string_view text) {
        for (const auto& layer : _texts) layer->SetText(text);
    }
    void SetAlignment(Engine::TextAlignment alignment) {
        for (const auto& label : _labels) label->SetAlignment(alignment);
    }

private:
    std::vector<Engine::Ref<UISpriteText>> _texts;
    std::vector<Engine::Ref<Engine::Label>> _labels;
};

} // namespace Vantor
