#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class GameTagsModel;
}

namespace Client {

class ChannelStateController;

// Moves on the channels whose time is up. While the tutorial hides video bonuses, they stay as they are.
class ChannelStateSystem : public System {
public:
    ChannelStateSystem(GameContext& game, const GameTagsModel& tags, ChannelStateController& states);

    void Execute() override;

private:
    Group& _channels;
    const GameTagsModel& _tags;
    ChannelStateController& _states;
};

} // namespace Client
