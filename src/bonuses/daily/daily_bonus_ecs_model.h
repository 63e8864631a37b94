#pragma once

#include "data/save/player_profile_model.h"
#include "ecs/components/component.h"

#include <optional>

namespace QEcs {
class GameContext;
}

namespace Client {

struct CLastDailyBonusId : ValueComponent<DbEntityId>, IUnique {};        // the gift that comes next
struct CLastGetDailyBonusTick : ValueComponent<std::int64_t>, IUnique {}; // the midnight from which it may be had

struct DailyBonusStorage : IProfileStorageSegment {
    std::optional<std::int64_t> Tick;
    DbEntityId LastBonusId;
};

// Keeps which gift comes next, and when; for all islands together.
class DailyBonusEcsModel : public PlayerProfileModel<DailyBonusStorage, LifeTime::AfterSceneLoaded> {
public:
    explicit DailyBonusEcsModel(QEcs::GameContext& game) : _game(game) {}

    std::shared_ptr<DailyBonusStorage> Save() override;
    bool Load(std::shared_ptr<DailyBonusStorage> saved) override;

private:
    QEcs::GameContext& _game;
};

} // namespace Client
