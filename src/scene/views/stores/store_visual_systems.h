#pragma once

#include "base/time/interval.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class GameTagsModel;
}

namespace Client {

class BuildingUpgradeProcessor;
class CoreModel;
class FinanceModel;
class UnitHandover;

// Tells the views of storages and vehicles what these hold, and then lets the units hop from one to the other.
class StorageResVisualStateSystem : public System {
public:
    StorageResVisualStateSystem(GameContext& game, UnitHandover& handover);

    void Subscribe() override;
    void Initialize() override;
    void Execute() override;

private:
    Group& _storages;
    Group& _vehicles;
    UnitHandover& _handover;
};

// Marks on the warehouse's floor what is open, and what the player's coins would buy.
class WarehouseStoragesVisualSystem : public System {
public:
    WarehouseStoragesVisualSystem(GameContext& game, FinanceModel& wallet, const BuildingUpgradeProcessor& upgrades,
        const CoreModel& core, const GameTagsModel& tags);

    void Subscribe() override;
    void Initialize() override;
    void Execute() override;
    void TearDown() override { _coins = {}; }

private:
    int GetAffordableCapacity(const Entity& warehouse, int capacity) const;

    Group& _warehouses;
    FinanceModel& _wallet;
    const BuildingUpgradeProcessor& _upgrades;
    const CoreModel& _core;
    const GameTagsModel& _tags;
    Subscription _coins;
    bool _isOutdated = true;
    Interval _look{0.25}; // a held button changes the coins in every frame
};

} // namespace Client
