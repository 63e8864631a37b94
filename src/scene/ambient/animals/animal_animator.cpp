/*
 * Plays by setting parameters on the animators and returns at once, without waiting for the motion
 * to end.
 */
#include "scene/ambient/animals/animal_animator.h"

#include "core/random_choice.h"

namespace Client {

using namespace Engine;

void AnimalAnimator::Show(Anim anim) const {
    for (const Ref<Animator>& animator : _animators) {
        if (!animator) continue;
        animator->SetInteger(Animator::Hash("Anim"), static_cast<int>(anim));
        animator->SetTrigger(Animator::Hash("Play"));
    }
}

Task<> AnimalAnimator::ActionAsync(CancellationToken) {
    if (_hasActions) Show(Anim::Action);
    return {};
}

Task<> AnimalAnimator::PlayIdle(CancellationToken token) {
    // Without an idle it falls back to the action, which in turn does nothing if there is none.
    if (!_hasIdle) return ActionAsync(std::move(token));
    // Each animator draws its own offset, before the trigger starts the idle.
    for (const Ref<Animator>& animator : _animators) {
        if (animator) animator->SetFloat(Animator::Hash("RandomOffset"), Random::Global().Float(0, 1));
    }
    Show(Anim::Idle);
    return {};
}

} // namespace Client
