/*
 * Binds the quests' model and controller in a mission's container, each under its own type and
 * also under an interface: IPlayerProfileModel for the model, IMissionQuests for the controller.
 */
#include "base/services/container.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "quests/floor.h"
#include "quests/quests_controller.h"
#include "quests/quests_model.h"

namespace Client {

void InstallQuests(Container& mission) {
    mission.Bind<QuestsModel>().AsSelf().As<IPlayerProfileModel>();
    mission.Bind<QuestsController>().AsSelf().As<IMissionQuests>();
}

} // namespace Client
