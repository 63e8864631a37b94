#pragma once

#include "data/save/player_profile_model.h"

namespace QEcs {
class GameContext;
}

namespace Client {

struct BonusesStorage : IProfileStorageSegment {
    bool DoubleIncome = false;
    bool OfflineIncomePurchased = false;
};

// Keeps the two bought income bonuses, over all missions and locations.
class BonusesEcsModel : public PlayerProfileModel<BonusesStorage, LifeTime::AfterSceneLoaded> {
public:
    explicit BonusesEcsModel(QEcs::GameContext& game) : _game(game) {}

    std::shared_ptr<BonusesStorage> Save() override;
    bool Load(std::shared_ptr<BonusesStorage> saved) override;

private:
    QEcs::GameContext& _game;
};

} // namespace Client
