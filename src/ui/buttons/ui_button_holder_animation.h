#pragma once

#include "ui/animation/ui_animator_settings.h"
#include "ui/buttons/holder_button.h"

namespace Vantor {

// Plays an animation at each pulse of a button that is held.
class UIButtonHolderAnimation : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Check() const { UIAnimatorSettings::Check({_pulse}); }
    void OnCreate() override;
    void Pulse();

    Engine::Ref<HolderButtonSingle> _holderButton;
    Engine::Ref<Engine::RectTransform> _content;
    std::string _pulse = UIAnimatorSettings::NoAnimation;

    std::shared_ptr<const IAnimation> _animPulse;
    UIAnimationInstance _currentAnim;
    Subscription _pulsed;
};

} // namespace Vantor
