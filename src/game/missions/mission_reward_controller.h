#pragma once

#include "base/tasks/task.h"

namespace Vantor {
class GameTagsModel;
class PlayerProfileService;
} // namespace Vantor

namespace QEcs {
class EcsContexts;
}

namespace Client {

class CoreModel;
class FinanceProcessor;
class NoticeController;

// Gives the player the reward for completing the mission, once. The save has both the reward and the mark that it was
// given, or neither, and it has them before the player is shown anything.
class MissionRewardController {
public:
    MissionRewardController(QEcs::EcsContexts& contexts, const CoreModel& core, FinanceProcessor& finance,
        NoticeController& notices, GameTagsModel& tags, PlayerProfileService& profile);

    // Ends when the player has seen all notices, even in the middle of a lesson. After a failure the next call tries
    // again.
    Task<> ProcessRewardAsync();

private:
    void GiveReward();

    QEcs::EcsContexts& _contexts;
    const CoreModel& _core;
    FinanceProcessor& _finance;
    NoticeController& _notices;
    GameTagsModel& _tags;
    PlayerProfileService& _profile;
};

} // namespace Client
