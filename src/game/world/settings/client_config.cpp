/*
 * Binds the loaded settings in the project's container, as a whole and section by section.
 */
#include "game/world/settings/client_config.h"

#include "base/services/container.h"

namespace Client {

void ClientConfigHolder::BindSelf(Container& project) const {
    // Binding the whole does not bind its parts: a section added to ClientConfig needs a line of
    // its own here.
    project.BindInstance(Item()).AsSelf();
    project.BindInstance(Item().Core).AsSelf();
    project.BindInstance(Item().PlayGame).AsSelf();
    project.BindInstance(Item().Visuals).AsSelf();
    project.BindInstance(Item().Ads).AsSelf();
    project.BindInstance(Item().Metrics).AsSelf();
    project.BindInstance(Item().Attribution).AsSelf();
    project.BindInstance(Item().HvAnalytics).AsSelf();
    project.BindInstance(Item().RemoteSave).AsSelf();
}

} // namespace Client
