/*
 * Binds both quality services for the whole project; QualityService is eager, since its
 * constructor applies the stored quality.
 */
#include "base/services/container.h"
#include "game/floor.h"
#include "game/quality/energy_save_service.h"
#include "game/quality/quality_service.h"

namespace Client {

void InstallQuality(Container& project) {
    project.Bind<QualityService>().AsSelf().Eager();
    project.Bind<EnergySaveService>().AsSelf();
}

} // namespace Client
