#pragma once

#include "engine/scene/behaviour.h"
#include "ui/animation/ui_animator_settings.h"

namespace Vantor {

// Plays an animation on its object whenever that is shown: a badge pops up.
class UIPlayOnEnable : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Check() const { UIAnimatorSettings::Check({_animation}); }
    void OnCreate() override { _found = UIAnimatorSettings::Find(_animation); }
    void OnEnable() override {
        if (_found) _current = _found->CreateAnimation(Tm());
    }
    void OnDisable() override { _current.Finish(); }

    std::string _animation = UIAnimatorSettings::NoAnimation;

    std::shared_ptr<const IAnimation> _found;
    UIAnimationInstance _current;
};

} // namespace Vantor
