/*
 * Lets a worker supply his machine in two phases: the first brings him to the store, the second
 * takes the unit and may carry it on to the machine. The box in his hands is shown and hidden by
 * the gestures' triggers, not by the steps.
 */
#include "animation/timelines/production/pre_cycle_timelines.h"

namespace Client {

using namespace Engine;

Task<> CommonPreCycleBeforeLoadTimeline::Steps(CancellationToken token) {
    co_await WalkTo(_loadPoint, _walkAnim, token);
    _animatorActor->Loop(_idleAnim); // he may have to wait here for a unit
    co_await Face(_lookAtLoadRef->Position(), _lookAtDuration, token);
}

void CommonPreCycleAfterLoadTimeline::OnEnter() {
    if (_goBoxFill) _goBoxFill->SetPosition(_goBoxFillStartPos->Position());
    _animatorActor->Loop(_idleAnim);
    Face(_lookAtLoadRef->Position(), 0).Forget();
}

Task<> CommonPreCycleAfterLoadTimeline::Steps(CancellationToken token) {
    co_await _animatorActor->Once(_loadAnim, token);
    if (!_unloadPoint) co_return;
    co_await WalkTo(_unloadPoint, _walkBoxAnim, token);
    co_await Face(_lookAtUnloadRef->Position(), _lookAtUnloadDuration, token);
    co_await _animatorActor->Once(_unloadAnim, token);
    // Awaited, so the start gesture has ended before Steps returns and the phase is reported
    // complete.
    if (_buildingActor && !_startTrigger.empty()) co_await _buildingActor->Once(_startTrigger, token);
    // Not awaited, so his way back does not hold up that report.
    WalkBack(_idlePoint, _lookAtRef, _lookAtDuration).Forget();
}

void CommonPreCycleAfterLoadTimeline::OnTrigger(std::string_view name) {
    if (name == _unloadTriggerName)
        _goBox->SetActive(false);
    else if (name == _loadTriggerName)
        _goBox->SetActive(true);
}

} // namespace Client
