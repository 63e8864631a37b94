#pragma once

#include "buildings/model/building_components.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

// A building is newly opened until the views have had their turn.
class BuildingFirstOpenedCleanupSystem : public System {
public:
    explicit BuildingFirstOpenedCleanupSystem(GameContext& game) : _new(game.AllOf<CFirstOpened>()) {}

    void Cleanup() override {
        for (Entity& building : _new) building.Remove<CFirstOpened>();
    }

private:
    const Group& _new;
};

} // namespace Client
