#pragma once

#include "engine/canvas/graphics/label.h"
#include "ui/controls/fill_image_utility.h"

#include <optional>

namespace Vantor {

// A bar that fills from the left, perhaps with a text on it. A filled image shows more or less of itself; any other
// gets wider, and so keeps its round ends.
class UIProgressBar : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // From 0 to 1. Unless told otherwise, it runs up and jumps back.
    void SetValue(float value, AnimDirection anim = AnimDirection::Default) {
        SetValue(value, FillImageUtility::DefaultDuration, anim);
    }
    void SetValue(float value, bool animate) {
        SetValue(value, animate ? AnimDirection::Forward : AnimDirection::None);
    }
    void SetValue(float value, float duration, AnimDirection anim = AnimDirection::Default);

    void SetText(std::string_view text);

    // Whether it goes by width.
    bool IsNotFilled() const { return _imgFill && _imgFill->Type() != Engine::Image::Types::Filled; }

private:
    void LateUpdate() override;
    const Engine::RectTransform& Track() const { return _pbRoot ? *_pbRoot : Engine::RectTransform::Of(Object()); }

    Engine::Ref<Engine::Image> _imgFill;
    Engine::Ref<Engine::RectTransform> _pbRoot; // the track; by default its own rectangle
    Engine::Ref<Engine::Label> _txtValue;
    float _minProgressWidth = 0;

    // What was set last, for a bar that gets its size only afterwards: in a row, for instance.
    struct Shown {
        float Value, TrackWidth;
    };
    std::optional<Shown> _shown;
};

} // namespace Vantor
