#pragma once

#include "base/math/vector.h"
#include "ecs/components/component.h"
#include "engine/scene/ref.h"

#include <memory>

namespace Engine {
class Transform;
}

// A sector of the sea: its traps (gathering points) fill with drift waste, and its skiffs (gatherers) empty them.
namespace Client {

// A spot where skiffs wait. The sector and those who were sent there share it.
struct SectorPointsRefInfo {
    Engine::Ref<Engine::Transform> Transform = {};
    int WorkersNum = 0;
};
using SectorSpot = std::shared_ptr<SectorPointsRefInfo>;

// The sector's two queues, and their spots in the scene
struct CSectorGatherersDockList : EntityListComponent {};      // empty skiffs that wait for a trap
struct CSectorGatherersUnloadingList : EntityListComponent {}; // full ones that wait for room in the storage
struct CSectorDockRefPointsList : ListComponent<SectorSpot> {};
struct CSectorUnloadRefPointList : ListComponent<SectorSpot> {};

// A skiff
enum class GathererState { Idle, Sailing, Gathering, Unloading };
struct CGatherer : IComponent {};
struct CGathererState : ValueComponent<GathererState> {};
struct CGathererFull : IComponent {};
struct CLastVisitedGPointIndex : ValueComponent<int> {}; // a CGPointGlobalIndex
struct CLastTargetEntity : EntityRefComponent {};        // the trap or storage that it sails to or works at
struct CWorkerInQueue : IComponent {};
struct CWorkerCurrSectorRefInfo : ValueComponent<SectorSpot> {};

// Where it sails
enum class MovableState { Idle, MovingToTarget };
struct CMovableState : ValueComponent<MovableState> {};
struct CMovableTargetEntity : EntityRefComponent {};
struct CMovableTargetPosition : ValueComponent<Vec3> {};
struct CMovablePathCompleteRotY : ValueComponent<float> {}; // its heading on arrival
struct CMovableNeedTeleport : IComponent {};                // it is put there at once; so are the items of a belt

// A trap
enum class GPointState { Full, Gathering, Fishing, Empty, Restoring };
struct CGPoint : IComponent {};
struct CGPointState : ValueComponent<GPointState> {};
struct CGPointFull : IComponent {};
struct CGPointAvailable : IComponent {};            // no skiff has claimed it
struct CGPointGlobalIndex : ValueComponent<int> {}; // counted through all sectors

// No sector has a planter, and its boat sleeps in scene/dormant. But a step of the tutorial may ask for its state.
enum class PlanterState { Idle, Sailing, Restoring };
struct CPlanterState : ValueComponent<PlanterState> {};

} // namespace Client
