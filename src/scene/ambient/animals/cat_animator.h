#pragma once

#include "animation/actors/animator_actor.h"
#include "scene/ambient/animals/animal_animator.h"

namespace Client {

// An AnimalAnimator that begins each rest with any of a few gestures.
class CatAnimator : public AnimalAnimator {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> PlayIdle(CancellationToken token) override;

    Engine::Ref<AnimatorActor> _animatorActor;
    std::vector<std::string> _animationTriggers;
};

} // namespace Client
