#pragma once

#include "engine/canvas/graphics/label.h"

#include <algorithm>

namespace Vantor {

// A column that is as high as its value, within limits.
class UIVerticalProgressBar : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetBarValue(float value, std::string_view text) {
        _imgTm->SetSize({_imgTm->Size().x, std::max(_minHeight, std::min(_pbRoot->Size().y * value, _maxHeight))});
        _txtValue->SetText(text);
    }

private:
    Engine::Ref<Engine::RectTransform> _imgTm, _pbRoot; // the column and its track
    Engine::Ref<Engine::Label> _txtValue;
    float _minHeight = 0, _maxHeight = 0;
};

} // namespace Vantor
