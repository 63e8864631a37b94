#pragma once

#include "buildings/model/production_components.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

#include <optional>

namespace Client {

// The phase that a building's views should play; none for a state that is unknown.
std::optional<ProductionVisualState> GetVisualState(const Entity& building);

// Tells the views of a building whenever its work enters another phase. The logic waits for what they play, so a view
// that fails is logged and must not hold up the others.
class ProductionStateVisualSystem : public System {
public:
    ProductionStateVisualSystem(GameContext& game, VisualContext& visuals);

    void Subscribe() override;
    void Initialize() override;

private:
    void Process(Entity& building);

    Group& _buildings;
    Group& _readyForTransfer;
    Group& _views;
    EntityList _inUnknownState; // and logged for it
};

} // namespace Client
