#pragma once

#include "base/services/service_hooks.h"
#include "engine/scene/behaviour.h"

namespace Vantor {

// The first installer of the project's container. It brings the flow of the game, the definitions, the entities, the
// sounds and the player's profile, and has scenes use that container. Others bind what these need: DataFolder,
// CoreConfig, ILoadingView, INoticeQueue.
class ClientModuleRootInstaller : public IInstaller {
public:
    void Install(Container& project) override;
    void Initialize() override;
    void Dispose() override;

private:
    Container* _project = nullptr;
};

// Stands in one scene of every mission: brings what entities need there.
class ClientModuleInstaller : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types);
    void Install(Container& scene) override;
};

} // namespace Vantor
