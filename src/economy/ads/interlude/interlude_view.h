#pragma once

#include "economy/ads/interlude/interlude_motion.h"
#include "ui/buttons/ui_button.h"
#include "ui/controls/ui_progress_bar.h"

#include <vector>

namespace Client {

// The moving picture of the interlude. It has a camera of its own above all others, and takes every touch and the back
// key.
class InterludeView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void ShowMoment(float seconds, float length);
    bool IsCloseAsked() const { return _isCloseAsked; } // with the cross or the back key

private:
    void OnCreate() override;
    void Update() override;

    Engine::Ref<UIProgressBar> _bar; // its text counts the seconds down
    Engine::Ref<UIButton> _btClose;

    std::vector<Engine::Ref<IInterludeMotion>> _motions;
    Subscription _closeClicked;
    bool _isCloseAsked = false;
};

} // namespace Client
