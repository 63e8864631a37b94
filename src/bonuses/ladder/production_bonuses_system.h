#pragma once

#include "buildings/model/bonus_components.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Ends the ladder's bonus when its timer has run down.
class ProductionBonusesSystem : public System {
public:
    explicit ProductionBonusesSystem(GameContext& game) : _game(game) {}

    void Execute() override {
        const Entity* bonus = _game.GetSingleEntity<CProductionBonus>();
        if (bonus && !bonus->Has<CTimer>()) _game.Remove<CProductionBonus>();
    }

private:
    GameContext& _game;
};

} // namespace Client
