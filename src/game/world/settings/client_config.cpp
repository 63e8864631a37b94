#include "game/world/settings/client_config.h"

#include "base/services/container.h"

namespace Client {

void ClientConfigHolder::BindSelf(Container& project) const {
    project.BindInstance(Item()).AsSelf();
    project.BindInstance(Item().Core).AsSelf();
    project.BindInstance(Item().PlayGame).AsSelf();
    project.BindInstance(Item().Visuals).AsSelf();
}

} // namespace Client
