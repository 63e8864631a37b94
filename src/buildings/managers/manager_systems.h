#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// What follows from the levels and cards of managers.
namespace Client {

class BuildingsParamController;

// Gives every building the multiplier of its hired managers, and its CAutomationManagerPrice.
class BuildingApplyMultiplierManagerSystem : public System {
public:
    BuildingApplyMultiplierManagerSystem(GameContext& game, const BuildingsParamController& parameters)
        : _game(game), _parameters(parameters) {}

    void Subscribe() override;
    void Initialize() override { Process(); }

private:
    void Process();

    GameContext& _game;
    const BuildingsParamController& _parameters;
};

// Counts the cards that each manager lacks for the last level, and notes when nobody lacks any. Chests do not go by
// this: they count for themselves.
class MissingManagerCardsTillForMaxLevelSystem : public System {
public:
    explicit MissingManagerCardsTillForMaxLevelSystem(GameContext& game);

    void Subscribe() override;
    void Initialize() override { Process(); }

private:
    void Process();

    GameContext& _game;
    Group& _managers;
};

// Marks the buildings that have a hired manager.
class ManagersPurchasedSystem : public System {
public:
    explicit ManagersPurchasedSystem(GameContext& game);

    void Subscribe() override;
    void Initialize() override;

private:
    void Process(const Entity& manager);

    GameContext& _game;
    Group& _managers;
};

} // namespace Client
