#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class GameTagsModel;
class PlayerProfileService;
} // namespace Vantor

namespace Client {

// Decides whether the game may save by itself: once the tutorial has allowed it, and not during a lesson or while
// something else is half done (GameTags::DisableSaving). It holds at once, for whoever saves in the same frame.
class SerializationStateSystem : public System {
public:
    SerializationStateSystem(GameContext& game, GameTagsModel& tags, PlayerProfileService& profile)
        : _game(game), _tags(tags), _profile(profile) {}

    void Initialize() override;
    void TearDown() override { _listening.clear(); }

private:
    void Decide();

    GameContext& _game;
    GameTagsModel& _tags;
    PlayerProfileService& _profile;
    std::vector<Subscription> _listening;
};

} // namespace Client
