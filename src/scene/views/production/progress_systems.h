#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Writes on the bar of each building what a cycle makes and earns, and marks it while a bonus runs.
class UpdateProductionProgressBarsVisualSystem : public System {
public:
    UpdateProductionProgressBarsVisualSystem(GameContext& game, VisualContext& visuals);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _buildings;
    Group& _faster;
    Group& _doubled;
    Group& _views;
};

// These three fill the bars, in every frame.

// That of a building stays full until the product is put away.
class BuildingProdProgressVisualSystem : public System {
public:
    explicit BuildingProdProgressVisualSystem(GameContext& game);

    void Execute() override;

private:
    Group& _buildings;
};

// A skiff has one while it empties a trap.
class GathererProgressVisualSystem : public System {
public:
    explicit GathererProgressVisualSystem(GameContext& game);

    void Execute() override;

private:
    Group& _skiffs;
};

// A trap has one while it fills.
class GPointProgressVisualSystem : public System {
public:
    explicit GPointProgressVisualSystem(GameContext& game);

    void Execute() override;

private:
    Group& _traps;
};

} // namespace Client
