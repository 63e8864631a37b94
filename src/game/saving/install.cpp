#include "game/saving/install.h"

#include "base/services/container.h"
#include "game/saving/mission_ecs_model.h"

namespace Client {

void InstallSaving(Container& mission) { mission.Bind<MissionEcsModel>().As<IPlayerProfileModel>(); }

} // namespace Client
