#pragma once

#include "framework/client_module.h"
#include "framework/core_config.h"

#include <vector>

namespace Client {

// Brings the sprites and whatever else features load by name.
class AssetModuleRootInstaller : public IInstaller {
public:
    void Install(Container& project) override;
};

// Brings what the player sees and chooses in every part of the game.
class UIModuleRootInstaller : public IInstaller {
public:
    void Install(Container& project) override;
};

// Tells the framework how this game wants to have it.
class RootInstaller : public IInstaller {
public:
    void Install(Container& project) override;

private:
    const CoreConfig _config;
};

// Brings the states that lead from the start to an island.
class CoreRootInstaller : public IInstaller {
public:
    void Install(Container& project) override;
};

// All that bind services of the whole program, in their order.
class ProjectInstallers {
public:
    std::vector<IInstaller*> All() { return {&_clientModule, &_assets, &_ui, &_game, &_core}; }

private:
    ClientModuleRootInstaller _clientModule;
    AssetModuleRootInstaller _assets;
    UIModuleRootInstaller _ui;
    RootInstaller _game;
    CoreRootInstaller _core;
};

} // namespace Client
