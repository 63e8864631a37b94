#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"
#include "ui/animation/ui_animator_settings.h"

namespace Vantor {

// How the button on its object gives way under a finger and comes back.
class UIButtonAnimation : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void PlayDown();
    void PlayUp(); // once the press has played to its end, so that the shortest tap is seen
    void Stop();   // the button is up at once

    bool IsAnimating() const { return _currentAnim.IsPlaying(); }

private:
    void Check() const { UIAnimatorSettings::Check({_press, _release}); }
    void OnCreate() override;
    void OnDisable() override { Stop(); }
    void Update() override;
    void Play(const IAnimation& animation);

    std::string _press = UIAnimatorSettings::NoAnimation, _release = UIAnimatorSettings::NoAnimation;
    Engine::Ref<Engine::RectTransform> _content; // what moves: by default the UIButton's content, else the whole object

    std::shared_ptr<const IAnimation> _animDown, _animUp;
    UIAnimationInstance _currentAnim;
    enum { Up, Down, DueUp } _state = Up;
};

} // namespace Vantor
