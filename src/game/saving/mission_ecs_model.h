#pragma once

#include "data/save/player_profile_model.h"

#include <cstdint>

namespace QEcs {
class GameContext;
}
namespace Vantor {
class IGameClock;
}

namespace Client {

class CoreModel;

struct MissionStorage : IMissionStorageSegment {
    std::int64_t LastWriteTime = 0; // of the last frame that was played, in ticks of the game's clock
    float OfflineUserSec = 0;
    bool MissionRewardReceived = false;
};

// Keeps when the mission was last played, the time away that is still open, and whether its reward has been given.
class MissionEcsModel : public PlayerProfileModel<MissionStorage, LifeTime::AfterSceneLoaded> {
public:
    MissionEcsModel(const CoreModel& core, const IGameClock& clock, QEcs::GameContext& game)
        : _core(core), _clock(clock), _game(game) {}

    std::shared_ptr<MissionStorage> Save() override;
    bool Load(std::shared_ptr<MissionStorage> saved) override;

private:
    const CoreModel& _core;
    const IGameClock& _clock;
    QEcs::GameContext& _game;
};

} // namespace Client
