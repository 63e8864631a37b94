/*
 * Follows the progress of an animator's state as a share of its length and raises the named points
 * it passes. Entering resets the visit, updates raise what is due, and leaving raises the rest.
 */
#include "animation/actors/animator_custom_events.h"

namespace Client {

using namespace Engine;

void AnimatorCustomEvents::OnStateEnter(Animator&, float share) {
    for (AnimatorEventTrigger& point : _eventTriggers) point.IsInvoked = false;
    _isTriggerActive = true;
    _isStopUpdate = false;
    OnStart.Raise();
    Reach(share);
}

void AnimatorCustomEvents::OnStateUpdate(Animator& animator, float share) {
    if (_isStopUpdate) return;
    // A full length takes the exit path early; the flag set there silences later updates of this
    // visit.
    if (share >= 1) return OnStateExit(animator, share);
    Reach(share);
}

void AnimatorCustomEvents::OnStateExit(Animator&, float) {
    Reach(1);
    _isStopUpdate = true;
    OnComplete.Raise();
}

void AnimatorCustomEvents::ForceComplete() {
    _isTriggerActive = false;
    OnComplete.Raise();
}

void AnimatorCustomEvents::Reach(float share) {
    for (AnimatorEventTrigger& point : _eventTriggers) {
        // A point at 0.6 is skipped at share 0.55 and raised at 0.62. Points due together come in
        // list order.
        if (!_isTriggerActive || point.IsInvoked || share < point.NormalizedTime) continue;
        point.IsInvoked = true;
        OnTriggerEvent.Raise(point.TriggerId);
    }
}

} // namespace Client
