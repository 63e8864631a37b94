#include "animation/timeline_anim_ecs_component.h"

#include "base/tasks/waits.h"
#include "buildings/model/production_components.h"
#include "ecs/entities/entity.h"
#include "engine/motion/animator.h"
#include "engine/motion/spline.h"

#include <algorithm>
#include <utility>

namespace Client {

using namespace Engine;

void TimelineAnimEcsComponent::OnCreate() {
    for (const Ref<SplineWalker>& legs : Object().FindBelow<SplineWalker>()) {
        if (const Ref<Animator> figure = legs->Object().Find<Animator>())
            _workers.push_back({legs, figure, legs->Speed, figure->Speed});
    }
}

void TimelineAnimEcsComponent::AddToEntity(QEcs::Entity& visual) { _logicEntity = visual.GetValue<QEcs::VLogicERef>(); }

// Switching slots

void TimelineAnimEcsComponent::Approach(Ref<TimelineBase> slot) {
    Leave();
    if (!slot) return ReportArrival();
    _curr = slot;
    _currEvents = slot->OnEvent.Subscribe([this](ActorEventId id, std::string_view) {
        if (id == ActorEventId::Complete) ReportArrival();
    });
    slot->Enter();
}

void TimelineAnimEcsComponent::HandOver(Ref<TimelineBase> slot, const std::string& gesture) {
    Leave();
    if (!slot) return ReportEnd();
    _curr = slot;
    _currEvents = slot->OnEvent.Subscribe([this, &gesture](ActorEventId id, std::string_view trigger) {
        if (id == ActorEventId::Trigger && trigger == gesture) ReportGesture();
        if (id == ActorEventId::Complete) ReportEnd();
    });
    slot->Enter();
}

void TimelineAnimEcsComponent::BeginProduction(float totalSec, float leftSec) {
    Leave();
    _curr = _cycle;
    if (_cycle) _cycle->Enter(totalSec, leftSec);
    _fetching = {};
    _isFetching = false;
    if (_fetchSec <= 0 || totalSec <= 0 || !_postCycleBeforeUnLoad) return;
    constexpr float roundTrip = 1.5; // fetches: he comes back with empty hands
    const float pace = std::max(1.f, roundTrip * _fetchSec / totalSec);
    for (const Worker& worker : _workers) {
        worker.Legs->Speed = worker.FirstStride * pace;
        worker.Figure->Speed = worker.FirstTempo * pace;
    }
    FetchAhead(leftSec - _fetchSec / pace, _fetching.Token()).Forget();
}

Task<> TimelineAnimEcsComponent::FetchAhead(float seconds, CancellationToken token) {
    if (seconds > 0) co_await GameDelay(seconds, token);
    _isFetching = true;
    _isFetched = false;
    _fetchEvents = _postCycleBeforeUnLoad->OnEvent.Subscribe([this](ActorEventId id, std::string_view) {
        if (id != ActorEventId::Complete) return;
        _isFetched = true;
        if (_curr == _postCycleBeforeUnLoad) ReportArrival();
    });
    _postCycleBeforeUnLoad->Enter();
}

void TimelineAnimEcsComponent::BeginPostCycleBeforeUnload() {
    _fetching.Cancel();
    if (!_isFetching) return Approach(_postCycleBeforeUnLoad);
    _isFetching = false;
    Leave();
    _curr = _postCycleBeforeUnLoad;
    if (_isFetched) ReportArrival();
}

void TimelineAnimEcsComponent::OnDestroy() {
    _fetching.Cancel();
    _fetchEvents = {};
    _currEvents = {};
}

void TimelineAnimEcsComponent::Leave() {
    if (_curr == _postCycleBeforeUnLoad) _fetchEvents = {};
    _currEvents = {}; // a timeline that is cut short reports its end all the same
    if (const Ref<TimelineBase> left = std::exchange(_curr, {})) left->Exit();
}

// The markers that the logic waits for

void TimelineAnimEcsComponent::ReportArrival() const {
    if (_logicEntity) _logicEntity->SetFlag<CResAnimReadyForTransfer>(true);
}

void TimelineAnimEcsComponent::ReportGesture() const {
    if (!_logicEntity || _logicEntity->Has<CResTransferCompleted>()) return;
    if (!_logicEntity->Has<CAnimResTransferCompletedTrigger>()) _logicEntity->Add<CAnimResTransferCompletedTrigger>();
}

void TimelineAnimEcsComponent::ReportEnd() const {
    ReportGesture(); // or the phase would end without its unit
    if (_logicEntity && !_logicEntity->Has<CAnimCompleteCurState>()) _logicEntity->Add<CAnimCompleteCurState>();
}

} // namespace Client
