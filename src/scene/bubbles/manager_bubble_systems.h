#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"
#include "scene/bubbles/interaction_definitions.h"

namespace Client {

// Marks a building whenever the cards or the level of one of its managers have changed, and any of them has the cards
// for the next level.
class ManagerCardEnoughSystem : public System {
public:
    explicit ManagerCardEnoughSystem(GameContext& game);

    void Subscribe() override;
    void Initialize() override;

private:
    void Mark(const Entity& manager);

    GameContext& _game;
    Group& _managers;
};

// Shows that in the bubble above the manager, or else the video bonus that is on offer for the building.
class ManagerBubbleVisualSystem : public System {
public:
    ManagerBubbleVisualSystem(GameContext& game, const IDbContext& configs);

    void Subscribe() override;

private:
    void ShowAll() const;

    Group& _opened;
    Group& _withBonus;
    Group& _withCards;
    const std::string _cardsText;
};

} // namespace Client
