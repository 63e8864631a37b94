/*
 * Carries the state of the logic over to the views of vehicles. Positions and headings are polled
 * in every Execute, while crates, cranes and gantries are handled when an entity enters a group,
 * with Initialize going through those already there. Views are looked up afresh at each use and
 * tested, since an entity may have none.
 */
#include "scene/views/vehicles/vehicle_visual_systems.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "buildings/model/children.h"
#include "buildings/places/place_components.h"
#include "buildings/transport/transport_controller.h"
#include "ecs/components/timer.h"
#include "scene/views/stores/stored_res.h"
#include "scene/views/vehicles/belt_crate_view.h"
#include "scene/views/vehicles/conveyor_anim_view.h"
#include "scene/views/vehicles/transport_trade_anim_view.h"
#include "scene/views/visual_components.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Client {

using namespace Engine;

// Only at the end of its belt does a crate learn which store gets its load. It is pushed up to that one, and stays
// there once it is empty.
static Vec3 PlaceOfCrate(const Entity& crate, Vec3 shownAt) {
    constexpr float gap = 1.4f; // to the middle of the store
    const Vec3 onBelt = crate.GetValue<CMovableLogicPosition>();
    const TransporterState state = crate.GetValue<CTransporterState>();
    // Giving back the place where it is shown leaves no way to go, so an idle, empty crate does
    // not slide back to its logical position.
    if (state == TransporterState::Idle && crate.GetValue<CStoredResources>().empty()) return shownAt;
    const Entity* target = state == TransporterState::UnloadResources ? TransportController::GetTarget(crate) : nullptr;
    const auto store =
        target ? VisualContext::FirstOrDefaultView<VStoredResView>(*target) : Ref<StoredResEcsComponent>();
    if (!store) return onBelt;

    Vec3 middle = store->Tm().Position();
    // Taking the belt's height keeps the push level, however high the store's own origin lies.
    middle.y = crate.GetValue<CParkingInPos>().y; // as high as the belt
    // At a distance of 2.8 the share is 1.4 / 2.8 = 0.5, which puts the crate halfway, 1.4 from
    // the middle. Nearer than the gap the share is 1 and the crate stays on the belt; the maximum
    // also prevents a division by zero.
    return glm::mix(middle, onBelt, gap / std::max(gap, glm::distance(middle, onBelt)));
}

MovablePositionSyncVisualSystem::MovablePositionSyncVisualSystem(GameContext& game)
    : _movables(game.AllOf<CMovableLogicPosition, CMovableTargetRotY>()) {}

void MovablePositionSyncVisualSystem::Execute() {
    constexpr float rate = 10, boatRate = 5; // of what is left, in a second
    for (const Entity& movable : _movables) {
        const Ref<Transform> view = VisualContext::FirstOrDefaultView<VMovableTransform>(movable);
        if (!view) continue;
        // In a frame of 0.02 s a boat covers 0.1 of what is left and the others 0.2. The cap at 1
        // keeps a long frame from carrying the view past its goal.
        const float share = std::min(1.f, (movable.Has<CSunBoat>() ? boatRate : rate) * Clock::Delta());

        const Vec3 place = view->Position();
        const Vec3 goal = movable.Has<CConveyorTransporter>() ? PlaceOfCrate(movable, place)
                                                              : movable.GetValue<CMovableLogicPosition>();
        const Vec3 way = goal - place;
        const float heading = view->Angles().y;
        // Takes the short way round: from a heading of 10 to a target of 350 the difference of 340
        // becomes -20.
        const float turn = std::remainder(movable.GetValue<CMovableTargetRotY>() - heading, 360.f);
        if (glm::length(way) > 0.001f) view->SetPosition(place + way * share);
        if (std::abs(turn) >= 0.1f) view->SetHeading(heading + turn * share);
    }
}

// An idle crate that still holds something counts as in use, so it is not shown as unused before
// it is empty.
static void ShowWhetherCrateIsInUse(const Entity& crate) {
    if (const auto view = VisualContext::FirstOrDefaultView<VBeltCrateView>(crate))
        view->SetInUse(crate.GetValue<CTransporterState>() != TransporterState::Idle ||
                       !crate.GetValue<CStoredResources>().empty());
}

static void ShowWhetherCranesAreOpen(const Entity& building) {
    if (const auto cranes = VisualContext::FirstOrDefaultView<VConveyorAnimView>(building))
        cranes->OpenCrane(building.Has<COpened>());
}

// The groups hear of a timer in every frame; a transfer has begun when none of it has passed.
static void StartCranes(const Entity& crate) {
    const CTimer* timer = crate.Get<CTimer>();
    // Without the test of the time past, each later call during the same transfer would break off
    // the crane's motion and begin it again.
    if (!timer || timer->TimePast() > 0 || crate.Has<CMovablePause>()) return;
    const auto cranes = VisualContext::FirstOrDefaultView<VConveyorAnimView>(*crate.GetValue<COwner>());
    const Entity* storage = TransportController::GetTarget(crate);
    if (!cranes || !storage) return;

    const TransporterState state = crate.GetValue<CTransporterState>();
    // The unit is taken from the storage when loading, but from the crate itself when unloading;
    // there the storage only gives the index that picks the derrick.
    if (state == TransporterState::LoadResources) {
        const auto store = VisualContext::FirstOrDefaultView<VStoredResView>(*storage);
        if (!store) return Log::Error("There is no:{0} on storage entity:{1}", "StoredResEcsComponent", *storage);
        cranes->LoadResource(timer->Current, store);
    } else if (state == TransporterState::UnloadResources) {
        const auto load = VisualContext::FirstOrDefaultView<VStoredResView>(crate);
        if (!load) return Log::Error("There is no:{0} on transport entity:{1}", "StoredResEcsComponent", crate);
        cranes->UnloadResource(timer->Current, storage->GetValue<CChildIndex>(), load);
    }
}

ConveyorStateVisualSystem::ConveyorStateVisualSystem(GameContext& game)
    : _crates(game.AllOf<CConveyorTransporter, CTransporterState>()),
      _cratesWithTimer(game.AllOf<CConveyorTransporter, CTransporterState, CTimer>()),
      _buildings(game.AllOf<CBuilding>()),
      _opened(game.AllOf<CBuilding, COpened>()) {}

void ConveyorStateVisualSystem::Subscribe() {
    OnAdded(_opened, ShowWhetherCranesAreOpen);
    OnAdded(_crates, ShowWhetherCrateIsInUse);
    OnAdded(_cratesWithTimer, StartCranes);
}

void ConveyorStateVisualSystem::Initialize() {
    // Goes through all buildings and not just the opened ones, because the cranes of a closed
    // building have to be hidden too.
    for (const Entity& building : _buildings) ShowWhetherCranesAreOpen(building);
    for (const Entity& crate : _crates) ShowWhetherCrateIsInUse(crate);
}

static void SendGantry(const Entity& gantry) {
    const auto view = VisualContext::FirstOrDefaultView<VTransportTradeAnimView>(gantry);
    if (!view || !gantry.Has<CTransportTradeTargetPos>() || gantry.Has<CMovablePause>()) return;

    // The way to idle only raises the lift and does not read the target, yet the gantry needs one
    // to get past the test above. In other states nothing is sent.
    const TransporterState state = gantry.GetValue<CTransporterState>();
    if (state == TransporterState::MovingToLoad || state == TransporterState::MovingToUnload)
        view->MoveTo(gantry.GetValue<CTransportTradeTargetPos>());
    else if (state == TransporterState::MovingToIdle)
        view->MoveToIdle();
}

TransportTradeMovingStateVisualSystem::TransportTradeMovingStateVisualSystem(GameContext& game)
    : _gantries(game.AllOf<CTransporterState, CTransportTradeTargetPos>()) {}

void TransportTradeMovingStateVisualSystem::Subscribe() { OnAdded(_gantries, SendGantry); }

void TransportTradeMovingStateVisualSystem::Initialize() {
    for (const Entity& gantry : _gantries) SendGantry(gantry);
}

} // namespace Client
