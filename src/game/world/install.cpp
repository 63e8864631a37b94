/*
 * Binds the config, the progress model and the rules for updating saved progress into the
 * project's container.
 */
#include "base/services/container.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/resources/game_resource_service.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/system_context.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/floor.h"
#include "game/world/core_model.h"
#include "game/world/progress_updates.h"
#include "game/world/settings/client_config.h"

namespace Client {

void InstallWorld(Container& project) {
    project.Bind<ClientConfigHolder>().AsSelf();
    // The holder is fetched at once because it makes a binding of its own in the same container.
    project.Get<ClientConfigHolder>().BindSelf(project);

    project.Bind<LocationAdaptiveItemsService>().AsSelf();
    // Bound under the interface too, so that it can be found among the profile models.
    project.Bind<CoreModel>().AsSelf().As<IPlayerProfileModel>();

    // Both conditions share one interface, so they are meant to be asked for together.
    project.Bind<LevelUpdateCondition>().As<IUpdateCondition>();
    project.Bind<TutorialCompletedUpdateCondition>().As<IUpdateCondition>();
    project.Bind<ResetLevelToStartUpdateAction>().As<IUpdateAction>();
}

} // namespace Client
