/*
 * Turns the events of a building's timelines into markers on its logic entity. Each phase leaves
 * the current timeline, subscribes to the next and then starts it. Production takes no
 * subscription, so it reports nothing.
 */
#include "animation/timeline_anim_ecs_component.h"

#include "buildings/model/production_components.h"
#include "ecs/entities/entity.h"

#include <utility>

namespace Client {

using namespace Engine;

void TimelineAnimEcsComponent::AddToEntity(QEcs::Entity& visual) { _logicEntity = visual.GetValue<QEcs::VLogicERef>(); }

// Switching slots

void TimelineAnimEcsComponent::Approach(Ref<TimelineBase> slot) {
    Leave();
    if (!slot) return ReportArrival();
    _curr = slot;
    // Subscribed before Join, so that an end reported at once is not missed.
    _currEvents = slot->OnEvent.Subscribe([this](ActorEventId id, std::string_view) {
        if (id == ActorEventId::Complete) ReportArrival();
    });
    slot->Join();
}

void TimelineAnimEcsComponent::HandOver(Ref<TimelineBase> slot, const std::string& gesture) {
    Leave();
    if (!slot) return ReportEnd();
    _curr = slot;
    // The gesture is captured by reference and must outlive the subscription; the callers pass
    // string members of this component.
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
}

void TimelineAnimEcsComponent::Leave() {
    _currEvents = {}; // a timeline that is cut short reports its end all the same
    // _curr is emptied before Exit runs, so a call of Leave from within finds nothing to exit
    // again.
    if (const Ref<TimelineBase> left = std::exchange(_curr, {})) left->Exit();
}

// The markers that the logic waits for

void TimelineAnimEcsComponent::ReportArrival() const {
    if (_logicEntity) _logicEntity->SetFlag<CResAnimReadyForTransfer>(true);
}

void TimelineAnimEcsComponent::ReportGesture() const {
    // Both the gesture and the end of a timeline come through here, so a transfer that is done or
    // already announced is not announced twice.
    if (!_logicEntity || _logicEntity->Has<CResTransferCompleted>()) return;
    if (!_logicEntity->Has<CAnimResTransferCompletedTrigger>()) _logicEntity->Add<CAnimResTransferCompletedTrigger>();
}

void TimelineAnimEcsComponent::ReportEnd() const {
    ReportGesture(); // or the phase would end without its unit
    if (_logicEntity && !_logicEntity->Has<CAnimCompleteCurState>()) _logicEntity->Add<CAnimCompleteCurState>();
}

} // namespace Client
