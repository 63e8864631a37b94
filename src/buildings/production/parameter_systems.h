#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// The systems that keep the numbers of the buildings up to date. They only work when something has changed.
namespace Client {

class BuildingsParamController;

// Has a building reckoned anew when one of its levels or its managers' multiplier changes, and all that earn when a
// bonus comes or goes.
class BuildingParametersSystem : public System {
public:
    BuildingParametersSystem(GameContext& game, BuildingsParamController& parameters)
        : _game(game), _parameters(parameters) {}
    void Subscribe() override;
    void Initialize() override;

private:
    GameContext& _game;
    BuildingsParamController& _parameters;
};

// Sums up the income of all open buildings: CSummaryIncomePerSec, and the same without bonuses.
class BuildingSummaryIncomeUpdateSystem : public System {
public:
    explicit BuildingSummaryIncomeUpdateSystem(GameContext& game);
    void Subscribe() override;
    void Initialize() override { SumUp(); }

private:
    void SumUp();

    GameContext& _game;
    Group& _earning;
};

// Extra income for one building takes the place of the ladder's bonus there, so it is settled anew with every step.
class BonusProductionIncreaseResolveSystem : public System {
public:
    explicit BonusProductionIncreaseResolveSystem(GameContext& game) : _game(game) {}
    void Subscribe() override;
    void Initialize() override { Resolve(); }

private:
    void Resolve();

    GameContext& _game;
};

// A time level that has been bought shortens the running cycle too.
class ProductionCycleReduceSystem : public System {
public:
    explicit ProductionCycleReduceSystem(GameContext& game) : _game(game) {}
    void Subscribe() override;

private:
    GameContext& _game;
};

} // namespace Client
