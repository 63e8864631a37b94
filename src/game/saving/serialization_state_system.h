#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class GameTagsModel;
class PlayerProfileService;
} // namespace Vantor

namespace Client {

// Decides whether the game may save by itself: once the tutorial has allowed it, and not while something is half done
// (GameTags::DisableSaving). It goes on during a lesson, from which the player may walk away, and saves at once as one
// begins or ends.
class SerializationStateSystem : public System {
public:
    SerializationStateSystem(GameContext& game, GameTagsModel& tags, PlayerProfileService& profile)
        : _game(game), _tags(tags), _profile(profile) {}

    void Subscribe() override;
    void Initialize() override;
    void TearDown() override { _tagsChanged.End(); }

private:
    void Decide();
    void SaveSoon();

    GameContext& _game;
    GameTagsModel& _tags;
    PlayerProfileService& _profile;
    Subscription _tagsChanged;
};

} // namespace Client
