#pragma once

#include "ui/animation/ui_animator_settings.h"
#include "ui/views/ui_view.h"

namespace Vantor {

// Lets the view on its object come and go with named animations. The view waits until all that were started have ended.
class UIViewAnimation : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    bool IsAnimating() const { return _windowPlay.IsPlaying(); }

protected:
    // What the window's animations move, and whose graphic the fades change.
    virtual Engine::Ref<Engine::Transform> Content() const { return Tm(); }
    virtual Engine::Ref<Engine::Transform> Fade() const { return {}; }

private:
    struct Step {
        std::shared_ptr<const IAnimation> Animation; // null for none
        bool IsSkipped;
    };

    void Check() const { UIAnimatorSettings::Check({_show, _hide, _fadeIn, _fadeOut}); }
    void OnCreate() override;
    void OnDestroy() override { Stop(); } // at the end of the program no frame comes that would end them
    void Stop();
    Task<> PlayAsync(Step window, Step fade, float endScale);

    std::string _show = UIAnimatorSettings::NoAnimation, _hide = UIAnimatorSettings::NoAnimation;
    std::string _fadeIn = UIAnimatorSettings::NoAnimation, _fadeOut = UIAnimatorSettings::NoAnimation;

    Subscription _shown, _hidden, _gone;
    UIAnimationInstance _windowPlay, _fadePlay;
    int _plays = 0;
};

// The same for a popup: its window moves, and its shade fades.
class UIPopupViewAnimation : public UIViewAnimation {
public:
    static void Describe(TypeRegistry& types);

private:
    Engine::Ref<Engine::Transform> Content() const override;
    Engine::Ref<Engine::Transform> Fade() const override;
};

} // namespace Vantor
