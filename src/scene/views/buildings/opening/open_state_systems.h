#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

// These three tell the views whether what they show is open.
namespace Client {

class BuildingOpenStateVisualSystem : public System {
public:
    BuildingOpenStateVisualSystem(GameContext& game, VisualContext& visuals);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _buildings;
    Group& _opened;
    Group& _views;
};

// The bays of the warehouse are always shown.
class StorageOpenStateVisualSystem : public System {
public:
    StorageOpenStateVisualSystem(GameContext& game, VisualContext& visuals);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _storages;
    Group& _opened;
    Group& _views;
};

// Vehicles, skiffs and traps that open. The factory has told their views how they began.
class BuildingChildStateVisualSystem : public System {
public:
    explicit BuildingChildStateVisualSystem(GameContext& game);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _opened;
};

void ShowWhetherChildIsOpen(const Entity& child);

} // namespace Client
