#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"
#include "scene/bubbles/interaction_definitions.h"

namespace Client {

// Marks a manager who has the cards for the next level, whenever their cards or their level have changed. A building is
// marked with any of its managers.
class ManagerCardEnoughSystem : public System {
public:
    explicit ManagerCardEnoughSystem(GameContext& game);

    void Subscribe() override;
    void Initialize() override;

private:
    void MarkBuildings();

    GameContext& _game;
    Group& _managers;
    Group& _marked;
};

// Shows that in the bubble of each manager. The first one's is also for the video bonus that is on offer for the
// building.
class ManagerBubbleVisualSystem : public System {
public:
    ManagerBubbleVisualSystem(GameContext& game, const IDbContext& configs);

    void Subscribe() override;

private:
    void ShowAll() const;

    GameContext& _game;
    Group& _opened;
    Group& _withBonus;
    Group& _withCards;
    const std::string _cardsText;
};

} // namespace Client
