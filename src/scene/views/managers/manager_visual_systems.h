#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class GameTagsModel;
}

namespace Client {

// The managers come to the island together with their part of the main screen.
class ManagerVisibilityVisualSystem : public System {
public:
    ManagerVisibilityVisualSystem(VisualContext& visuals, GameTagsModel& tags);

    void Subscribe() override;
    void Initialize() override;
    void TearDown() override { _tagsChanged = {}; }

private:
    Group& _slots;
    GameTagsModel& _tags;
    Subscription _tagsChanged;
};

// Shows the figure of each manager who is hired, and a silhouette for one of whom the player has only cards. One who is
// just being welcomed is left to that window.
class OpenAutomationManagerVisualSystem : public System {
public:
    OpenAutomationManagerVisualSystem(GameContext& game, VisualContext& visuals);

    void Subscribe() override;
    void Initialize() override;

private:
    GameContext& _game;
    Group& _managers;
    Group& _opened;
    Group& _welcoming;
    Group& _slots;
};

} // namespace Client
