#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Vantor {
class Container;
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
    MissionRewardController(Container& mission, QEcs::EcsContexts& contexts, const CoreModel& core,
        FinanceProcessor& finance, NoticeController& notices, GameTagsModel& tags, PlayerProfileService& profile);

    // Ends when the player has seen all notices, even in the middle of a lesson. After a failure the next call tries
    // again. Where the reward has been given before, saving stays off for the change of mission that is to follow.
    Task<> ProcessRewardAsync();

private:
    Task<> GrantAsync();
    void AllowSaving();

    const CancellationToken _lifetime;
    QEcs::EcsContexts& _contexts;
    const CoreModel& _core;
    FinanceProcessor& _finance;
    NoticeController& _notices;
    GameTagsModel& _tags;
    PlayerProfileService& _profile;
    Task<> _granting;
};

} // namespace Client
