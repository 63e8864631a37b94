/*
 * Makes a loaded profile look as if the tutorial had been played through. BindPassedTutorial puts
 * a mission trigger into the project's container, and its start event calls PassTutorial, which
 * sets the tags and then stores the steps of the current skin's tutorial as passed.
 */
#include "harness/shortcuts/passed_tutorial.h"

#include "analytics/triggers.h"
#include "base/services/container.h"
#include "data/save/player_profile_service.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/settings/global_consts.h"
#include "tutorial/chapters/tutorial_steps_config.h"
#include "tutorial/steps/tutorial_ecs_model.h"

using namespace Client;

namespace {

class PassedTutorial : public IMissionTrigger {
public:
    explicit PassedTutorial(Container& project) : _project(project) {}

    void OnMissionStarted(int) override { PassTutorial(_project); }
    void OnMissionEnded(int) override {}
    void ClearEventData() override {}

private:
    Container& _project;
};

} // namespace

void BindPassedTutorial(Container& project) { project.Bind<PassedTutorial>().As<IMissionTrigger>(); }

void PassTutorial(Container& project) {
    auto& tags = project.Get<GameTagsModel>();
    // The trigger calls this at each mission start; returning here keeps a later one from
    // overwriting the stored progress.
    if (tags.Has(GameTags::TutorialCompleted)) return;
    tags.Set(GameTags::TutorialSaveEnabled, true);
    for (const UIVisibilityType part : Enums::Values<UIVisibilityType>())
        tags.Set(GameTags::Visibility::ToTag(part), true);
    tags.Set(GameTags::TutorialCompleted, true);

    const auto progress = std::make_shared<TutorialStorage>();
    progress->SegmentId = GlobalConsts::Campaign;
    // The steps depend on the current skin, which must be set by now because CurrentSkinDef is
    // dereferenced.
    const auto config = Engine::Assets::Get<TutorialStepsConfig>(TutorialStepsConfig::AssetName);
    for (const StepNode* step : config->GetTutorialStepsDefinition(*project.Get<CoreModel>().CurrentSkinDef()).Steps())
        progress->PassedSteps.push_back(step->Id);
    project.Get<PlayerProfileService>().SetRaw(progress);
}
