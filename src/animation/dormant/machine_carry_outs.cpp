/*
 * Two timelines that prepare a box and end their cycle by carrying it out. Awaited steps follow
 * one another, while forgotten ones run beside what comes next. Actors that a cycle has moved are
 * reset on exit or just before they are used again.
 */
#include "animation/dormant/machine_carry_outs.h"

namespace Client {

using namespace Engine;

Task<> PreformsPostCycleBeforeUnload::Steps(CancellationToken token) {
    _goBox->SetActive(true);
    co_await _doorActor->Once(_doorOpenTrigger, token);
    co_await _moveActor->PlayAsync(_moveDuration, token);
    // The door is open and the move done by now; the turn and the closing accompany the carrying.
    _rotateActor->PlayAsync(_rotateDuration, token).Forget();
    _doorActor->Once(_doorCloseTrigger, token).Forget();
    co_await CarryOut(_goBox->Tm(), {}, token);
}

void PreformsPostCycleBeforeUnload::OnExit() {
    _rotateActor->ResetActor();
    _moveActor->ResetActor();
}

void BottlesPostCycleBeforeUnload::OnEnter() {
    CarryOutTimeline::OnEnter();
    // Steps broken off midway can leave the box shown and the farm bottles hidden, so both are set
    // anew.
    _goBox->SetActive(false);
    _farmBottleRoot->Object().SetActive(true);
}

Task<> BottlesPostCycleBeforeUnload::Steps(CancellationToken token) {
    constexpr Vec3 middleOfBox{0.5f, 0, 0.5f};
    _farmBottlesMoveActor->PlayAsync(_moveDuration, token).Forget();
    // Move and turn run together, but only the turn is awaited: its end decides when the bottles
    // are swapped for the box.
    co_await _farmBottlesRotateActor->PlayAsync(_rotateDuration, token);

    // OnExit resets only the farm bottles' actors. These are reset while the box is still hidden,
    // so that it does not appear where the last cycle left it.
    _resultBottlesRotateActor->ResetActor();
    _resultBottlesMoveActor->ResetActor();
    _goBox->SetActive(true);
    _farmBottleRoot->Object().SetActive(false);
    _resultBottlesMoveActor->PlayAsync(_moveDuration, token).Forget();
    _resultBottlesRotateActor->PlayAsync(_rotateDuration, token).Forget();
    co_await CarryOut(_goBox->Tm(), middleOfBox, token);

    _farmBottleRoot->SetLocalScale({1, 0, 1}); // flat, for the next cycle to grow it
    _farmBottleTransform->SetLocalPosition(_farmBottleStartPosition->LocalPosition());
    // Shown only once flattened and back in place, so the change is not seen.
    _farmBottleRoot->Object().SetActive(true);
}

void BottlesPostCycleBeforeUnload::OnExit() {
    _farmBottlesRotateActor->ResetActor();
    _farmBottlesMoveActor->ResetActor();
}

} // namespace Client
