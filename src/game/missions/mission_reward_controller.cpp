#include "game/missions/mission_reward_controller.h"

#include "data/save/player_profile_service.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/ecs_contexts.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/components.h"
#include "game/saving/mission_components.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/mission_definition.h"

namespace Client {

MissionRewardController::MissionRewardController(QEcs::EcsContexts& contexts, const CoreModel& core,
    FinanceProcessor& finance, NoticeController& notices, GameTagsModel& tags, PlayerProfileService& profile)
    : _contexts(contexts), _core(core), _finance(finance), _notices(notices), _tags(tags), _profile(profile) {}

Task<> MissionRewardController::ProcessRewardAsync() {
    if (_contexts.System.Has<CMissionChanging>()) co_return; // the current mission may be the next one already
    _notices.IgnoreTutorialStep = true;
    try {
        if (!_contexts.Game.Has<CMissionRewardReceived>()) GiveReward();
        co_await _notices.DequeueAllAsync();
    } catch (...) {
        _notices.IgnoreTutorialStep = false;
        throw;
    }
    _notices.IgnoreTutorialStep = false;
}

// The notices are held back until reward and mark are saved: the player may look at the open chest for any time.
void MissionRewardController::GiveReward() {
    NoticeCollector heldBack;
    {
        const TagHold notSaving(_tags, GameTags::DisableSaving);
        _finance.Give(_core.CurrentMissionDef()->CompleteReward, heldBack);
        _contexts.Game.SetFlag<CMissionRewardReceived>(true);
    }
    _profile.Save(false);
    _notices.Enqueue(heldBack);
}

} // namespace Client
