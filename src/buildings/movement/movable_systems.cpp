/*
 * Carries movables along their paths, and steers those that are given only a destination.
 * CMovableTargetPosition is that destination, while CMovableTargetPos is merely the next point on
 * the way. MovableStateSystem has MovableController make a path, MovableMovingSystem follows it
 * and adds CMovablePathCompleted at its end, and the state system then clears both the flag and
 * the destination. The two systems work together only through these components.
 */
#include "buildings/movement/movable_systems.h"

#include "base/time/clock.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/movement/movable_controller.h"
#include "buildings/places/place_components.h"
#include "ecs/contexts/visual_context.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>

namespace Client {

MovableMovingSystem::MovableMovingSystem(GameContext& game)
    : _moving(game.AllOf<CMovableLogicPosition, CMovableTargetPos>()) {}

void MovableMovingSystem::Execute() {
    for (Entity& movable : _moving) {
        // A pause leaves path and target alone, so the movement goes on from the same place
        // afterwards.
        if (movable.Has<CMovablePause>()) continue;
        const Vec3 target = movable.GetValue<CMovableTargetPos>();
        // A jump counts as reaching the point, so PassPoint follows it directly; a step that falls
        // short waits for the next frame.
        if (movable.Has<CMovableNeedTeleport>())
            Jump(movable, target);
        else if (!Step(movable, target))
            continue;
        PassPoint(movable);
    }
}

void MovableMovingSystem::Jump(Entity& movable, Vec3 target) {
    // The flag is good for one jump; if it stayed, the next movement would be a jump too.
    movable.Remove<CMovableNeedTeleport>();
    movable.Set<CMovableLogicPosition>(target);
    if (const auto view = VisualContext::FirstOrDefaultView<VMovableTransform>(movable)) {
        view->SetPosition(target);
        view->SetHeading(movable.GetValue<CMovablePathCompleteRotY>());
    }
}

bool MovableMovingSystem::Step(Entity& movable, Vec3 target) {
    constexpr float there = 0.01f, turns = 0.001f;
    constexpr float worthTurning = 0.05f; // a stop may lie a hair beside the last point of its graph
    const Vec3 position = movable.GetValue<CMovableLogicPosition>();
    const Vec3 way = target - position;
    const float distance = glm::length(way);
    // The cap keeps a long frame from overshooting: at speed 3 a frame of 0.1 seconds allows 0.3,
    // but with 0.2 left the step is 0.2.
    const float step = std::min(movable.GetValue<CMovableSpeed>() * Clock::Delta(), distance);
    const bool isThere = distance - step < there;

    // At a distance of 0 the movable is already there, so the division by it is not reached.
    // Setting the exact target also removes the last remainder of up to 0.01.
    movable.Set<CMovableLogicPosition>(isThere ? target : position + way * (step / distance));
    // Over so short a way the direction means little, so the old heading is kept.
    if (step > turns && distance > worthTurning) {
        // Measured from +z towards +x: a way along +x gives 90, and one along -x gives -90, which
        // becomes 270.
        const float heading = glm::degrees(std::atan2(way.x, way.z));
        movable.Set<CMovableTargetRotY>(heading < 0 ? heading + 360 : heading);
    }
    return isThere;
}

void MovableMovingSystem::PassPoint(Entity& movable) {
    const std::vector<Vec3>& path = movable.GetValue<CMovablePath>();
    // With three points the index goes from 0 to 1 to 2, and the next call finds 3 out of range
    // and ends the trip. After a jump there is no path, so it ends at once.
    if (const int next = movable.GetValue<CMovableNodeIndex>() + 1; next < std::ssize(path)) {
        movable.Set<CMovableTargetPos>(path[next]);
        movable.Set<CMovableNodeIndex>(next);
        return;
    }
    // The heading asked for on arrival replaces the one that the last step set from its direction.
    if (const auto* heading = movable.Get<CMovablePathCompleteRotY>()) movable.Set<CMovableTargetRotY>(heading->Value);
    movable.Add<CMovablePathCompleted>();
    MovableController::Stop(movable);
}

MovableStateSystem::MovableStateSystem(GameContext& game, MovableController& movables)
    : _movables(movables),
      _steered(game.AllOf<CMovableState, CMovableTargetPosition>()),
      _destinations(game.AllOf<CMovableTargetPosition>()) {}

void MovableStateSystem::Subscribe() {
    // A new destination starts from Idle, so that a path is sought for it. This also gives the
    // movable the state that it needs to be in the steered group.
    OnAdded(_destinations, [](Entity& movable) { movable.Set<CMovableState>(MovableState::Idle); });
}

void MovableStateSystem::Execute() {
    for (Entity& movable : _steered) {
        if (movable.GetValue<CMovableState>() == MovableState::Idle)
            StateIdle(movable);
        else
            StateMovingToTarget(movable);
    }
}

void MovableStateSystem::StateIdle(Entity& movable) {
    // While the retry timer is there no search is made, so a target without a way does not cost
    // one in each frame. The state stays Idle, and the search is repeated once the timer is gone.
    if (movable.Has<CPathRetryTimer>()) return;
    if (_movables.TrySetPath(movable, movable.GetValue<CMovableTargetPosition>(), MovableController::Corners::Round))
        movable.Set<CMovableState>(MovableState::MovingToTarget);
}

void MovableStateSystem::StateMovingToTarget(Entity& movable) {
    if (!movable.Has<CMovablePathCompleted>()) return;
    movable.Remove<CMovablePathCompleted>();
    // Without its destination the movable leaves the steered group, so Idle does not send it off
    // again until another one is added.
    movable.Remove<CMovableTargetPosition>();
    movable.Set<CMovableState>(MovableState::Idle);
}

} // namespace Client
