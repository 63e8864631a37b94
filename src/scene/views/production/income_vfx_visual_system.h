#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Shows what a building has just earned, once.
class IncomeVfxVisualSystem : public System {
public:
    explicit IncomeVfxVisualSystem(GameContext& game);

    void Subscribe() override;

private:
    Group& _earners;
};

} // namespace Client
