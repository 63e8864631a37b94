/*
 * Turns a target into a path on the movable's own components, and takes it off again. CMovablePath
 * holds all the points, CMovableNodeIndex says which one is next, and CMovableTargetPos is that
 * point's place. MovableMovingSystem works through them and calls Stop after the last.
 */
#include "buildings/movement/movable_controller.h"

#include "base/log.h"
#include "buildings/model/child_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "engine/motion/paths.h"

namespace Client {

using namespace Engine;

bool MovableController::TrySetPath(Entity& movable, Vec3 target, Corners corners) {
    // An arrival flag left from the last trip would make the new one look finished at once.
    movable.Remove<CMovablePathCompleted>();
    if (movable.Has<CMovableNeedTeleport>()) {
        // A jump needs no graph. With the old path gone the target is the only point, so reaching
        // it ends the movement.
        Stop(movable);
        movable.Set<CMovableTargetPos>(target);
        return true;
    }

    // One that is under way goes on to its next point first, so that it keeps to the ways.
    const Vec3 start = movable.GetValue<CMovableTargetPos>(movable.GetValue<CMovableLogicPosition>());
    const std::string& name = movable.GetValue<CMovableParentGraphName>();
    const Ref<PathGraph> graph = PathGraph::Named(name);
    std::vector<Vec3> path = graph ? graph->Find(start, target) : std::vector<Vec3>();
    if (path.empty()) {
        // The insertion succeeds only for a new name, so a graph that fails again at each retry is
        // logged once by this controller.
        if (_reported.insert(name).second)
            Log::Error("[Paths] {0} finds no way on the graph '{1}'", movable.GetValue<CChildId>(), name);
        Stop(movable);
        AddTimer<CPathRetryTimer>(movable, RetrySeconds);
        return false;
    }

    if (corners == Corners::Round) path = SmoothPath(path);
    movable.Set<CMovableNodeIndex>(0);
    // The first point has to be read before the path is moved into its component below.
    movable.Set<CMovableTargetPos>(path.front());
    movable.Set<CMovablePath>(std::move(path));
    return true;
}

// Without CMovableTargetPos the movable drops out of the group that MovableMovingSystem moves. Its
// logic position stays, and so does CMovablePathCompleted, which tells others of the arrival.
void MovableController::Stop(Entity& movable) {
    movable.Remove<CMovableNodeIndex>();
    movable.Remove<CMovablePath>();
    movable.Remove<CMovableTargetPos>();
}

} // namespace Client
