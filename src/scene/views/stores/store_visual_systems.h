#pragma once

#include "base/time/interval.h"
#include "buildings/production/standstill.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"
#include "scene/views/visual_components.h"

namespace Vantor {
class GameTagsModel;
}

namespace Client {

class BuildingUpgradeProcessor;
class BuildingsClickController;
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

// Marks where goods pile up in front of a bottleneck that lets a machine run short of them. A tap on the pile opens the
// window of that bottleneck.
class PileMarkVisualSystem : public System {
public:
    PileMarkVisualSystem(GameContext& game, VisualContext& visuals, BuildingsClickController& clicks)
        : _waiting(game.AllOf<CBottleneck>()), _stores(visuals.AllOf<VStoredResView>()), _clicks(clicks) {}

    void Execute() override;

private:
    std::function<void()> ClickFor(EntityWeakRef bottleneck) const;

    Group& _waiting;
    Group& _stores;
    BuildingsClickController& _clicks;
    Interval _look{0.5};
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
