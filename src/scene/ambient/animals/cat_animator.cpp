/*
 * Plays one random gesture and then the idle; a cat without an idle does neither.
 */
#include "scene/ambient/animals/cat_animator.h"

#include "core/random_choice.h"

namespace Client {

Task<> CatAnimator::PlayIdle(CancellationToken token) {
    if (!HasIdle()) co_return;
    co_await _animatorActor->PlayAsync(
        {RandomItem(_animationTriggers), AnimatorActorAnimType::AllStatesWithExitTime}, token);
    Show(Anim::Idle);
}

} // namespace Client
