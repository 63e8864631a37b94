#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"
#include "scene/bubbles/interaction_definitions.h"

namespace Client {

class CoreModel;

// Marks the warehouse as full or, from the second island on, as empty.
class WarehouseBubbleSystem : public System {
public:
    WarehouseBubbleSystem(GameContext& game, const IDbContext& configs, const CoreModel& core);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _storages;
    Group& _capacities;
    Group& _warehouses;
    const CoreModel& _core;
    const int _emptyBelow; // units
};

// Shows that in its bubble. Empty wins over full.
class WarehouseBubbleVisualSystem : public System {
public:
    WarehouseBubbleVisualSystem(GameContext& game, const IDbContext& configs);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _empty;
    Group& _full;
    Group& _warehouses;
    const std::string _emptyText, _fullText;
};

} // namespace Client
