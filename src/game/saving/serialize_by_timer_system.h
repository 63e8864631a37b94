#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class PlayerProfileService;
}

namespace Client {

// Saves every few seconds while that is allowed, and at once when it is allowed again.
class SerializeByTimerSystem : public System {
public:
    static constexpr float DeltaSerialization = 7; // seconds of game time

    SerializeByTimerSystem(GameContext& game, PlayerProfileService& profile) : _game(game), _profile(profile) {}

    void Initialize() override { StartTimer(); }
    void Execute() override;

private:
    void StartTimer();

    GameContext& _game;
    PlayerProfileService& _profile;
};

} // namespace Client
