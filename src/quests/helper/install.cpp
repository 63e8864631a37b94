/*
 * Binds the quest helper in the container of a mission, under its own type, so others ask for the
 * class itself.
 */
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "guides/guide_runner.h"
#include "quests/floor.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "ui/screens/screen_manager.h"

namespace Client {

void InstallQuestHelper(Container& mission) { mission.Bind<QuestHelperController>().AsSelf(); }

} // namespace Client
