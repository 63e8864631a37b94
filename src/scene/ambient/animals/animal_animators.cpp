/*
 * Turns the plays of an animal into animator parameters. The plain animator returns as soon as
 * they are set, while the cat first waits for a gesture.
 */
#include "scene/ambient/animals/animal_animators.h"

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
    // A missing idle is replaced by the action, if there is one.
    if (!_hasIdle) return ActionAsync(std::move(token));
    for (const Ref<Animator>& animator : _animators) {
        if (animator) animator->SetFloat(Animator::Hash("RandomOffset"), Random::Global().Float(0, 1));
    }
    Show(Anim::Idle);
    return {};
}

Task<> CatAnimator::PlayIdle(CancellationToken token) {
    // Unlike the plain animator, a cat without an idle does not fall back to the action.
    if (!HasIdle()) co_return;
    co_await _animatorActor->PlayAsync(
        {RandomItem(_animationTriggers), AnimatorActorAnimType::AllStatesWithExitTime}, token);
    // Set only after the gesture, so that the idle follows it.
    Show(Anim::Idle);
}

} // namespace Client
