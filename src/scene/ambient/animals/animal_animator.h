#pragma once

#include "engine/motion/animator.h"
#include "scene/ambient/animals/animal_actor.h"

namespace Client {

// Moves the limbs. Each animator on and below it gets the trigger "Play", with "Anim" 0 for the idle and 1 for the
// action; "RandomOffset" lets a flock idle out of step.
class AnimalAnimator : public AnimalActorBase {
public:
    static void Describe(TypeRegistry& types);

    bool HasIdle() const override { return _hasIdle; }
    bool HasActions() const override { return _hasActions; }

    void Setup() { _animators = Object().FindBelow<Engine::Animator>(); }

protected:
    enum class Anim { Idle, Action };
    void Show(Anim anim) const;

private:
    void OnCreate() override { Setup(); }
    Task<> ActionAsync(CancellationToken token) override;
    Task<> PlayIdle(CancellationToken token) override;

    bool _hasIdle = false;
    bool _hasActions = true;

    std::vector<Engine::Ref<Engine::Animator>> _animators;
};

} // namespace Client
