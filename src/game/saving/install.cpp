/*
 * Binds the save warning and its notice processor into the project, but the mission's save model
 * into the mission, whose context it reads and writes.
 */
#include "base/services/container.h"
#include "game/floor.h"
#include "game/saving/mission_ecs_model.h"
#include "game/saving/save_warning.h"

namespace Client {

void InstallSaveWarning(Container& project) {
    project.Bind<SaveWarning>();
    project.Bind<SaveNoticeProcessor>().As<INoticeProcessor>();
}

void InstallSaving(Container& mission) { mission.Bind<MissionEcsModel>().As<IPlayerProfileModel>(); }

} // namespace Client
