#pragma once

#include "ecs/components/component.h"
#include "game/works/production_resource_definition.h"

#include <optional>

// Where goods lie, and how they get from one place to the next.
namespace Client {

// Goods, one element for each unit.
using Units = std::vector<const ProductionResourceDefinition*>;

// Of storages and vehicles
struct CStoredResources : ValueComponent<Units> {}; // in the order of their arrival
struct CWeightCapacity : ValueComponent<int> {};

// Of storages
struct CStorage : IComponent {};
struct CWarehouseChildStorage : IComponent {};
struct CReservedForLoad : IComponent {};        // a vehicle is on its way to fetch from it
struct CReservedForUnload : IComponent {};      // a vehicle is on its way to bring something
struct CBlockedForTransporters : IComponent {}; // the next building takes from it by itself

// The storages that a vehicle or a production building takes from, and those that a vehicle delivers to. They are the
// same all through a mission, whether open or not.
struct CSourcesInput : EntityListComponent {};
struct CSourcesOutput : EntityListComponent {};

// A transfer is an entity too: one loading or unloading of a vehicle.
struct CTransferParams : IComponent {
    EntityWeakRef FromEntity = {}, ToEntity = {};
    EntityWeakRef OrderListEntityRef = {};    // whose COrderList loses each unit that moves
    float WeightPerSec = 0;                   // 0: all at once
    std::optional<bool> WaitForResource = {}; // with nothing to move it waits, and does not end
    bool NoUpdateTransferList = false;        // it ends after one batch
    std::optional<int> MaxWeight = {};        // of a batch
};
struct CTransferResList : ValueComponent<Units> {}; // the batch under way, lightest first
// Weight that time has paid for and no unit has used yet. On a sector's storage: the room promised to skiffs.
struct CTransferDeltaWeight : ValueComponent<double> {};
struct CTransferredTotalWeight : ValueComponent<int> {};
struct CTransferCompleted : IComponent {};
struct CWaitForTransfer : IComponent {}; // on the vehicle

} // namespace Client
