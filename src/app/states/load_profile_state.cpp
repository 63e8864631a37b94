#include "app/states/load_profile_state.h"

#include "app/states/load_mission_state.h"
#include "core/types/enums.h"
#include "data/save/player_profile_service.h"
#include "data/updates/update_actions_controller.h"
#include "framework/flow/loading_screen.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"

namespace Client {

namespace {

// UNTIL THERE IS A TUTORIAL: a new profile counts as having skipped it, or nothing would be saved or shown.
void SkipTutorial(GameTagsModel& tags) {
    if (tags.Has(GameTags::TutorialCompleted)) return;
    tags.Set(GameTags::TutorialSaveEnabled, true);
    for (const UIVisibilityType part : Enums::Values<UIVisibilityType>())
        tags.Set(GameTags::Visibility::ToTag(part), true);
    tags.Set(GameTags::TutorialCompleted, true);
}

} // namespace

Task<> LoadProfileState::OnEnterAsync(CancellationToken token) {
    co_await _updateActions.AfterSaveLoadedAsync(token);
    _profile.Load(LifeTime::Startup);
    SkipTutorial(_tags);
    _loadingScreen.Report(0.3f);
    co_await _states.EnterAsync<LoadMissionState>(token);
}

} // namespace Client
