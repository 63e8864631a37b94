#pragma once

#include "engine/scene/behaviour.h"
#include "framework/client_module.h"
#include "hud/money/money_panel_view.h"

#include <vector>

namespace Client {

// Brings the services of all features that live as long as the program, and the states that lead to a mission.
class RootInstaller : public IInstaller {
public:
    void Install(Container& project) override;
};

// Stands in the scene that is loaded with every mission. Brings the services of all features that live as long as the
// mission does.
class MissionInstaller : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types);
    void Install(Container& mission) override;

private:
    Engine::Ref<MoneyPanelView> _moneyPanelView;
};

// All that bind services of the whole program, in their order.
class ProjectInstallers {
public:
    std::vector<IInstaller*> All() { return {&_framework, &_game}; }

private:
    ClientModuleRootInstaller _framework;
    RootInstaller _game;
};

} // namespace Client
