#pragma once

#include "base/namespace.h"

namespace Vantor {

class Container;

// The screens, the system dialog and the player's language. Others bind AssetProvider and ILoadingScreenRoot. What a
// mission has of it comes from the UIModuleInstaller in its scenes.
void InstallUI(Container& project);

} // namespace Vantor
