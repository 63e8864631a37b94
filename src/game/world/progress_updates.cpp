/*
 * The two conditions and the action read the raw segments of the profile. The level condition and
 * the reset both go through SavedCampaign, and the configs turn the saved ids into definitions.
 */
#include "game/world/progress_updates.h"

#include "core/collections.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/saved_missions.h"
#include "game/world/core_storage.h"
#include "game/world/game_tags.h"
#include "game/world/location_definition.h"
#include "game/world/settings/global_consts.h"

namespace Client {

namespace {

// Null both when the save has no core segment and when that segment lacks the campaign.
const LocationStorage* SavedCampaign(const PlayerProfileService& profile) {
    const std::shared_ptr<CoreStorage> saved = profile.GetRaw<CoreStorage>();
    return saved ? saved->Find(GlobalConsts::Campaign) : nullptr;
}

} // namespace

bool LevelUpdateCondition::Check(const LevelUpdateConditionDef& condition) const {
    const LocationStorage* saved = SavedCampaign(_profile);
    // A saved mission that the campaign's table no longer has also gives 0, so a range that
    // includes 0 matches it too.
    const int level = saved ? _configs.Get<LocationDefinition>(saved->Id)->GetMissionNumber(saved->MissionId) : 0;
    return condition.Levels.IsInRange(level);
}

bool TutorialCompletedUpdateCondition::Check(const TutorialCompletedUpdateConditionDef& condition) const {
    const std::shared_ptr<TagsStorage> saved = _profile.GetRaw<TagsStorage>();
    // A save without tags counts as not completed, so a condition with Completed = false holds for
    // it.
    return condition.Completed == (saved && IndexOf(saved->Tags, GameTags::TutorialCompleted) >= 0);
}

Task<> ResetLevelToStartUpdateAction::ExecuteAsync(const ResetLevelToStartUpdateActionDef&, CancellationToken) {
    // Without a saved campaign there is nothing to forget.
    if (SavedCampaign(_profile)) ForgetMissionsOf(*_configs.Get<LocationDefinition>(GlobalConsts::Campaign), _profile);
    return {};
}

} // namespace Client
