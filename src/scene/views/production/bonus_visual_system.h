#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Client {

// A building sparkles while it earns more or works faster for a video.
class BonusProductionIncreaseVisualSystem : public System {
public:
    BonusProductionIncreaseVisualSystem(GameContext& game, VisualContext& visuals);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _withExtraIncome;
    Group& _withShortCycles;
    Group& _views;
};

} // namespace Client
