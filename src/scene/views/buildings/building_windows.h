#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/components/component.h"

// The windows that a tap on the island opens. Their classes stand on higher floors; each bears its mark:
//
//     class BuildingUpgradeScreen : public UIScreenOf<UpgradeArgs>, public IBuildingUpgradeScreen { … };
namespace Client {

struct UpgradeArgs {
    EntityWeakRef Building; // or one of its vehicles
    bool IsBuilding = true;
};

struct ManagerDetailArgs {
    EntityWeakRef Manager = {};
    DbEntityId ManagerId = {}; // for whoever does not have the entity
};

template <class Record> struct WindowMark {
    using Args = Record;
    virtual ~WindowMark() = default;
};
struct IBuildingUpgradeScreen : WindowMark<UpgradeArgs> {};
struct ITransportUpgradeScreen : WindowMark<UpgradeArgs> {};
struct IWarehouseUpgradeScreen : WindowMark<UpgradeArgs> {};
struct IOceanSectorScreen : WindowMark<UpgradeArgs> {};
struct IManagerDetailScreen : WindowMark<ManagerDetailArgs> {};

struct IOrdersScreen {
    virtual ~IOrdersScreen() = default;
};
struct IBuildingDetailScreen { // asleep, but a lesson may wait for it
    virtual ~IBuildingDetailScreen() = default;
};

} // namespace Client
