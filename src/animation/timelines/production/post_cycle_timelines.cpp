/*
 * Brings a finished product from the machine to the store in two phases. The first walks the
 * worker to the load point and leaves him at the store with the box in his hands; the second
 * starts in that pose and puts the box away. The steps only wait for gestures: triggers raised
 * during them switch the box's SyncTransform, on at the load trigger and off at the unload
 * trigger.
 */
#include "animation/timelines/production/post_cycle_timelines.h"

#include "animation/timelines/production/cycle_progress.h"
#include "engine/components/sync_transform.h"
#include "framework/helpers/game_object_extensions.h"

namespace Client {

using namespace Engine;

void CarryOutTimeline::Check() const { GetExistingComponent<SyncTransform>(_goBox); }

void CarryOutTimeline::OnEnter() {
    StandAt(*_startPoint, _idleAnim);
    // Until the load trigger the box has to keep its own place instead of following his hands.
    GetExistingComponent<SyncTransform>(_goBox)->SetEnabled(false);
}

Task<> CarryOutTimeline::CarryOut(Ref<Transform> spot, Vec3 offset, CancellationToken token) {
    co_await WalkTo(_loadPoint, _walkAnim, token);
    co_await Face(spot->Position() + offset, QuickTurn, token);
    co_await _animatorActor->Once(_loadAnim, token);
    co_await WalkTo(_endPoint, _walkBoxAnim, token);
    co_await Face(_lookAtUnloadRef->Position(), _lookAtUnloadDuration, token);
    _animatorActor->Loop(_idleBoxAnim);
}

void CarryOutTimeline::OnTrigger(std::string_view name) {
    if (name == _loadTriggerName) GetExistingComponent<SyncTransform>(_goBox)->SetEnabled(true);
}

Task<> CommonPostCycleBeforeUnload::Steps(CancellationToken token) {
    if (_buildingActor && !_endTrigger.empty()) {
        co_await _buildingActor->Once(_endTrigger, token);
        if (_spawnBox && _animationBox) _spawnBox->SetPosition(_animationBox->Position());
        _goBox->SetActive(true);
        if (const Ref<IMover> mover = Object().Find<IMover>()) mover->DoMoveImmediately();
        // The machine idles while the worker is still walking, not just from the exit on.
        _buildingActor->Loop(_idleTrigger);
    }
    co_await CarryOut(_lookAtLoadRef, {}, token);
}

void CommonPostCycleBeforeUnload::OnExit() {
    // This also covers an exit during the end gesture, when Steps is cancelled before its own
    // Loop.
    if (_buildingActor && !_idleTrigger.empty()) _buildingActor->Loop(_idleTrigger);
}

void CommonPostCycleAfterUnloadTimeline::Check() const { GetExistingComponent<SyncTransform>(_goBox); }

void CommonPostCycleAfterUnloadTimeline::OnEnter() {
    StandAt(*_startPoint, _idleBoxAnim);
    Face(_lookAtUnloadRef->Position(), 0).Forget();
    GetExistingComponent<SyncTransform>(_goBox)->SetEnabled(true);
    _goBox->SetActive(true);
}

Task<> CommonPostCycleAfterUnloadTimeline::Steps(CancellationToken token) {
    co_await _animatorActor->Once(_unloadAnim, token);
    WalkBack(_endPoint, _lookAtIdleRef, _lookAtIdleDuration).Forget();
}

void CommonPostCycleAfterUnloadTimeline::OnTrigger(std::string_view name) {
    if (name != _unLoadTriggerName) return;
    if (!_showOnExit) _goBox->SetActive(false);
    // Following is switched off before the local position and rotation are zeroed, or the hands
    // would go on moving the box.
    GetExistingComponent<SyncTransform>(_goBox)->SetEnabled(false);
    _goBox->Tm().SetLocalPosition({});
    _goBox->Tm().SetLocalRotation({});
    if (_goBoxPivot) _goBoxPivot->SetLocalAngles(_goBoxPivotInitialValue);
    if (_goBoxForScale) _goBoxForScale->SetLocalScale(_goBoxScale);
    if (_goBoxFill) _goBoxFill->SetPosition(_goBoxFillStartPos->Position());
}

} // namespace Client
