/*
 * Registers the chest processor with a container as one of its reward processors.
 */
#include "base/services/container.h"
#include "economy/chests/chest_reward_processor.h"
#include "economy/floor.h"

namespace Client {

void InstallChests(Container& project) { project.Bind<ChestRewardProcessor>().As<IRewardProcessor>(); }

} // namespace Client
