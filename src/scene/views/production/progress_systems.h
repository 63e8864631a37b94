#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Client {

class ProgressViewEcsComponent;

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

// Fills the bars of one kind, in every frame. One that fails is logged once, and the others go on.
class ProgressVisualSystem : public System {
public:
    void Execute() final;

protected:
    explicit ProgressVisualSystem(Group& owners) : _owners(owners) {}

private:
    virtual void Fill(ProgressViewEcsComponent& bar, const Entity& owner) const = 0;

    Group& _owners;
    EntityList _logged;
};

// That of a building stays full until the product is put away.
class BuildingProdProgressVisualSystem : public ProgressVisualSystem {
public:
    explicit BuildingProdProgressVisualSystem(GameContext& game);

private:
    void Fill(ProgressViewEcsComponent& bar, const Entity& building) const override;
};

// A skiff has one while it empties a trap.
class GathererProgressVisualSystem : public ProgressVisualSystem {
public:
    explicit GathererProgressVisualSystem(GameContext& game);

private:
    void Fill(ProgressViewEcsComponent& bar, const Entity& skiff) const override;
};

// A trap has one while it fills.
class GPointProgressVisualSystem : public ProgressVisualSystem {
public:
    explicit GPointProgressVisualSystem(GameContext& game);

private:
    void Fill(ProgressViewEcsComponent& bar, const Entity& trap) const override;
};

} // namespace Client
