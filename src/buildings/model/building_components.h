#pragma once

#include "ecs/components/component.h"
#include "game/works/mission_slot_definition.h"

// Every slot of the mission is one entity of the game context: a building.
namespace Client {

struct CBuilding : ValueComponent<const MissionSlotDefinition*> {};
struct CBuildingIndex : ValueComponent<int> {}; // among the mission's slots

// Its kind, as a value and as a flag for groups. Belts have the transport flag too.
struct CBuildingType : ValueComponent<BuildingType> {};
struct CBuildingSectorType : IComponent {};
struct CBuildingWarehouseType : IComponent {};
struct CBuildingTransportType : IComponent {};
struct CBuildingProdType : IComponent {};
struct CBuildingTradeType : IComponent {};
struct CBuildingTradeSourceTransport : IComponent {}; // the carrier that loads the ship
struct CBuildingTransportReady : IComponent {};       // the carrier that fills the warehouse

// Opening, of buildings and of their children
struct COpened : IComponent {};
struct COpening : IComponent {};                          // the price is being paid
struct CFirstOpened : IComponent {};                      // for one frame, so that the scene can celebrate
struct CPurchasePrice : ValueComponent<PricePtr> {};      // of one that is closed
struct CProdBuildingAvailableForPurchase : IComponent {}; // the player can pay, and what feeds it is open

// Levels, from 1 on
enum class BuildingUpgradeType { Income, Time, WarehouseCapacity, TransporterUpgrade };
struct CLevelIncome : ValueComponent<int> {}; // these two: of production buildings and sectors
struct CLevelTime : ValueComponent<int> {};
struct CLevelWarehouseCapacity : ValueComponent<int> {};    // of the warehouse, and of carriers
struct CLevelTransporterUpgrade : ValueComponent<int> {};   // of carriers: speed and load of their vehicles
struct CBuildingUpgradePrice : ValueComponent<PricePtr> {}; // of the next income, room or vehicle level
struct CBuildingTimeUpgradePrice : ValueComponent<PricePtr> {};

// What its managers mean to it
struct CAutomation : IComponent {}; // it starts its cycles by itself, as all do from the start
struct CAutomationManagerPrice : ValueComponent<PricePtr> {}; // for that; only a window that sleeps asks for it
struct CManagerMultiplier : ValueComponent<float> {};         // of the income; 1 where absent
struct CManagerPurchased : IComponent {};                     // one of them is hired
struct CManagerNew : IComponent {};                           // one is being welcomed on the screen

} // namespace Client
