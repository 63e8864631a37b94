#pragma once

#include "data/save/player_profile_model.h"
#include "economy/finance/key_value_item.h"

namespace QEcs {
class GameContext;
class SystemContext;
} // namespace QEcs

namespace Client {

struct LastChanceStorage : ILocationStorageSegment {
    std::vector<KeyValueItem<DbEntityId, bool>> LastChanceWasShowed;
};

// Keeps CLastChanceAll for each location. Items that the catalogue no longer has stay in it; of one that stands twice
// the last counts.
class LastChanceModel : public PlayerProfileModel<LastChanceStorage, LifeTime::AfterSceneLoaded> {
public:
    LastChanceModel(QEcs::GameContext& game, const QEcs::SystemContext& system) : _game(game), _system(system) {}

    std::shared_ptr<LastChanceStorage> Save() override;
    bool Load(std::shared_ptr<LastChanceStorage> saved) override;

private:
    QEcs::GameContext& _game;
    const QEcs::SystemContext& _system;
};

} // namespace Client
