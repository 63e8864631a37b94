#include "game/missions/mission_reward_controller.h"

#include "base/services/container.h"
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

MissionRewardController::MissionRewardController(Container& mission, QEcs::EcsContexts& contexts, const CoreModel& core,
    FinanceProcessor& finance, NoticeController& notices, GameTagsModel& tags, PlayerProfileService& profile)
    : _lifetime(mission.Lifetime()),
      _contexts(contexts),
      _core(core),
      _finance(finance),
      _notices(notices),
      _tags(tags),
      _profile(profile) {}

Task<> MissionRewardController::ProcessRewardAsync() {
    if (_contexts.System.Has<CMissionChanging>()) co_return; // the current mission may be the next one already
    _tags.Set(GameTags::DisableSaving, true);
    _notices.IgnoreTutorialStep = true;
    try {
        if (!_contexts.Game.Has<CMissionRewardReceived>()) {
            if (_granting.HasEnded()) _granting = GrantAsync();
            co_await _granting;
        }
        co_await _notices.DequeueAllAsync();
    } catch (...) {
        _notices.IgnoreTutorialStep = false;
        AllowSaving();
        throw;
    }
    _notices.IgnoreTutorialStep = false;
}

// The notices are held back until reward and mark are saved: the player may look at the open chest for any time.
Task<> MissionRewardController::GrantAsync() {
    NoticeCollector heldBack;
    co_await _finance.ProcessAsync(_core.CurrentMissionDef()->CompleteReward, false, {}, &heldBack);
    _lifetime.ThrowIfCancelled(); // or the mark would be the next mission's
    _contexts.Game.SetFlag<CMissionRewardReceived>(true);
    AllowSaving();
    _profile.Save(false);
    for (const NoticePtr& notice : heldBack.Notices()) _notices.Enqueue(notice);
}

// A change of mission that has begun meanwhile keeps saving off.
void MissionRewardController::AllowSaving() {
    if (!_lifetime.IsCancelled() && !_contexts.System.Has<CMissionChanging>())
        _tags.Set(GameTags::DisableSaving, false);
}

} // namespace Client
