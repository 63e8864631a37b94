#pragma once

#include "base/math/vector.h"
#include "buildings/model/storage_components.h"
#include "ecs/components/timer.h"

// Vehicles, and how they and the skiffs move. Places are in the world; headings are degrees about the vertical.
namespace Client {

// A vehicle. Of the four kinds each has a system of its own.
struct CTransporter : IComponent {};
struct CSunBoat : IComponent {};
struct CWheelTransport : IComponent {};
struct CConveyorTransporter : IComponent {};
struct CTransportActiveWhenOrderPresent : IComponent {}; // it loads the ship

enum class TransporterState { Idle, MovingToIdle, MovingToLoad, LoadResources, MovingToUnload, UnloadResources, Pause };
struct CTransporterState : ValueComponent<TransporterState> {};
struct CTransporterPausedState : ValueComponent<TransporterState> {}; // to go on with after the pause
struct CTargetStorageId : ValueComponent<DbEntityId> {};              // the CChildId of where it is heading
struct COrderList : ValueComponent<Units> {};                         // what it has yet to fetch for the order
struct CTransportTradeTargetPos : ValueComponent<Vec3> {};            // where its animation is to take it

// Seconds
struct CLoadTime : ValueComponent<float> {}; // these two for each unit of weight; skiffs have them too
struct CUnloadTime : ValueComponent<float> {};
struct CTransportCooldownSec : ValueComponent<float> {}; // between two trips

// Moving along a path
struct CMovableSpeed : ValueComponent<float> {};
struct CMovableLogicPosition : ValueComponent<Vec3> {}; // the view follows it
struct CMovableTargetPos : ValueComponent<Vec3> {};
struct CMovableTargetRotY : ValueComponent<float> {};
struct CMovablePath : ListComponent<Vec3> {};
struct CMovableNodeIndex : ValueComponent<int> {}; // the next point of the path
struct CMovablePathCompleted : IComponent {};
struct CMovablePause : IComponent {};
struct CPathRetryTimer : CTimer {}; // no way was found: it stays where it is, and looks again when this has run down

// What the scene tells of its places
struct CMovableParentGraphName : ValueComponent<std::string> {}; // the paths that it keeps to
// Where a vehicle stops to load from this storage, where this vehicle parks, where a skiff stops at this trap.
struct CParkingInPos : ValueComponent<Vec3> {};
struct CParkingOutPos : ValueComponent<Vec3> {};           // where one stops to unload into this storage
struct CPathCompleteTargetYRot : ValueComponent<float> {}; // how a skiff lies at this trap or storage

} // namespace Client
