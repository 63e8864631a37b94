/*
 * Binds the provider of assets in the project container, under its own type.
 */
#include "app/installers.h"
#include "base/services/container.h"
#include "framework/assets/asset_provider.h"

namespace Client {

void AssetModuleRootInstaller::Install(Container& project) { project.Bind<AssetProvider>().AsSelf(); }

} // namespace Client
