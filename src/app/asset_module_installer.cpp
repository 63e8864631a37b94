#include "app/installers.h"
#include "base/container.h"
#include "framework/asset_provider.h"

namespace Client {

void AssetModuleRootInstaller::Install(Container& project) { project.Bind<AssetProvider>().AsSelf(); }

} // namespace Client
