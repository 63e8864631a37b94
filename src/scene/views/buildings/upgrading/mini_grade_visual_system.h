#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

#include <map>

namespace Client {

class BuildingsViewFactory;
struct VisualStepDefinition;

// Gives each open production building the look of its income level: another part of its body, or another body. A change
// during play is animated.
class MiniGradeVisualSystem : public System {
public:
    MiniGradeVisualSystem(GameContext& game, BuildingsViewFactory& factory);

    void Subscribe() override;
    void Initialize() override;

private:
    void Update(Entity& building);

    Group& _buildings;
    BuildingsViewFactory& _factory;
    std::map<const Entity*, const VisualStepDefinition*> _shown;
};

} // namespace Client
