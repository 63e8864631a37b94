#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "ui/animation/ui_animator_settings.h"
#include "ui/buttons/ui_button_audio.h"

namespace Vantor {

// Answers a press on the grey button on its object with a sound and a shake. It stands before a button that is held,
// which may turn grey by that very press.
class UIButtonRefusal : public UIButtonSound, public Engine::IPointerDown {
public:
    static void Describe(TypeRegistry& types);

    void OnPointerDown(const Engine::Finger&) override;

private:
    void Check() const { UIAnimatorSettings::Check({_shake}); }
    void OnDisable() override { _current.Finish(); }
    bool IsGrey() const;

    Engine::Ref<Engine::RectTransform> _content; // what shakes
    std::string _shake = UIAnimatorSettings::NoAnimation;

    UIAnimationInstance _current;
};

} // namespace Vantor
