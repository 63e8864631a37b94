/*
 * Plays the moves of the gantry: the lift rises, body and truck travel side by side, the lift goes
 * down, and the logic's entity is then told that the path is completed. Begin gives each move a
 * cancellation source of its own. StopMoving cancels the move, and _isMoving keeps it from
 * reporting when none is under way.
 */
#include "scene/views/vehicles/transport_trade_anim_view.h"

#include "buildings/model/children.h"
#include "buildings/model/transporter_components.h"
#include "engine/motion/tween.h"
#include "game/works/slot_formulas.h"
#include "scene/views/vehicles/travel_line.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

void TransportTradeAnimViewEcsComponent::AddToEntity(Entity& visual) {
    _entity = visual;
    visual.Set<VTransportTradeAnimView>(*this);
}

void TransportTradeAnimViewEcsComponent::OnCreate() {
    _bodyStartPos = _bodyTr->LocalPosition();
    _truckStartPos = _truckTr->LocalPosition();
    _liftStartPos = _liftTr->LocalPosition();
}

// Puts the three parts back where OnCreate found them, so a gantry that is shown again starts from
// rest and not from where OnDisable halted it.
void TransportTradeAnimViewEcsComponent::OnEnable() {
    _bodyTr->SetLocalPosition(_bodyStartPos);
    _truckTr->SetLocalPosition(_truckStartPos);
    _liftTr->SetLocalPosition(_liftStartPos);
}

void TransportTradeAnimViewEcsComponent::MoveTo(Vec3 position) { Begin(position); }

void TransportTradeAnimViewEcsComponent::MoveToIdle() { Begin({}); }

void TransportTradeAnimViewEcsComponent::Begin(std::optional<Vec3> position) {
    _move = {};
    _isMoving = true;
    MoveAsync(position, _move.Token()).Forget();
}

void TransportTradeAnimViewEcsComponent::StopMoving() {
    _move.Cancel();
    if (_isMoving) ReportEnd();
}

Task<> TransportTradeAnimViewEcsComponent::StopAsync(CancellationToken) {
    StopMoving();
    return {};
}

Task<> TransportTradeAnimViewEcsComponent::MoveAsync(std::optional<Vec3> position, CancellationToken token) {
    co_await MoveLiftTo(*_topConstraintTr, token);
    if (position) {
        const Vec3 along = NearestBetween(*_leftConstraintTr, *_rightConstraintTr, *position);
        // MoveLocal wants a goal in the space of the truck's parent, so it is worked out here,
        // before the body starts to move.
        const Vec3 across =
            _truckTr->Parent()->ToLocal(NearestBetween(*_backConstraintTr, *_forwardConstraintTr, *position));
        // Both tweens are made before either is awaited, which lets them run together; the lift
        // then waits for the slower one.
        const auto body = Tweens::Move(*_bodyTr, along, _bodySpeed * Pace()).BySpeed().Ease(Ease::Linear).Wait(token);
        const auto truck =
            Tweens::MoveLocal(*_truckTr, across, _truckSpeed * Pace()).BySpeed().Ease(Ease::Linear).Wait(token);
        co_await body;
        co_await truck;
        co_await MoveLiftTo(*_downConstraintTr, token);
    }
    ReportEnd();
}

Task<bool> TransportTradeAnimViewEcsComponent::MoveLiftTo(const Transform& stop, CancellationToken token) {
    return Tweens::Move(*_liftTr, stop.Position(), _liftSpeed * Pace(), Axes::Y)
        .BySpeed()
        .Ease(Ease::Linear)
        .Wait(token);
}

void TransportTradeAnimViewEcsComponent::ReportEnd() {
    _isMoving = false;
    Entity* gantry = Gantry();
    if (!gantry) return;
    // Without its target the gantry leaves the group from which SendGantry is called.
    gantry->Remove<CTransportTradeTargetPos>();
    gantry->SetFlag<CMovablePathCompleted>(true);
}

Entity* TransportTradeAnimViewEcsComponent::Gantry() const {
    return _entity ? _entity->GetValue<VLogicERef>() : nullptr;
}

// Scales the view's speeds by how far the vehicle has outgrown its first level. With a first speed
// of 2 and a present one of 3 this gives 1.5, so a lift speed of 2 becomes 3. Without a logic
// entity or a positive first speed it is 1.
float TransportTradeAnimViewEcsComponent::Pace() const {
    const Entity* gantry = Gantry();
    if (!gantry) return 1;
    const float firstSpeed = GetVehicleSpeed(*GetBuildingSlotDef(*gantry->GetValue<COwner>()), 1);
    return firstSpeed > 0 ? gantry->GetValue<CMovableSpeed>(firstSpeed) / firstSpeed : 1;
}

} // namespace Client
