#pragma once

#include "bonuses/offline/idle_time_calculated_reward.h"
#include "data/save/player_profile_model.h"

namespace Client {

class CoreModel;

// What the works have earned while the player was away.
struct OfflineIncome {
    IdleTimeRewards Rewards;
    float CountedOfflineTimeSec = 0; // what has been priced: no more than the cap
    float TotalOfflineTimeSec = 0;
};

struct OfflineIncomeStorage : IMissionStorageSegment {
    struct Choice {
        IdleTimeRewardType Type = {};
        float Seconds = 0;
        BigInt Coins;
    };
    std::vector<Choice> Choices;
    float CountedSec = 0, TotalSec = 0;
};

// Keeps offline income from its pricing until the player takes it, however often the game ends in between. It is kept
// in coins, since the bonus under which it was earned has run out by then.
class OfflineIncomeModel : public PlayerProfileModel<OfflineIncomeStorage, LifeTime::AfterSceneLoaded> {
public:
    explicit OfflineIncomeModel(const CoreModel& core) : _core(core) {}

    const OfflineIncome& Unpaid() const { return _unpaid; }
    void Add(const OfflineIncome& income);
    void MarkPaid() { _unpaid = {}; } // in the same breath as the grant, so that no save has both

    std::shared_ptr<OfflineIncomeStorage> Save() override;
    bool Load(std::shared_ptr<OfflineIncomeStorage> saved) override;

private:
    const CoreModel& _core;
    OfflineIncome _unpaid;
};

} // namespace Client
