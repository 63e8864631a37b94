/*
 * Binds the language choice in the project's container under its own type, eagerly.
 */
#include "app/installers.h"
#include "base/services/container.h"
#include "engine/text/texts.h"

namespace Client {

void UIModuleRootInstaller::Install(Container& project) { project.Bind<Engine::LanguageChoice>().AsSelf().Eager(); }

} // namespace Client
