#pragma once

#include "engine/drawing/renderers/particle_system.h"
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

// Lets sparks fly at each pulse of a button that is held.
class UIButtonHolderPlayParticles : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override;

    Engine::Ref<HolderButtonSingle> _holderButton;
    std::vector<Engine::Ref<Engine::ParticleSystem>> _particleSystem;

    Subscription _pulsed;
};

} // namespace Vantor
