#pragma once

#include "buildings/saving/buildings_ecs_factory.h"
#include "data/save/player_profile_model.h"

namespace Client {

class IBuildingsViewFactory;

// Builds the works of the current mission, and keeps them in the save. In between, the entities are all there is.
class BuildingsEcsModel : public PlayerProfileModel<BuildingsStorage, LifeTime::AfterSceneLoaded> {
public:
    BuildingsEcsModel(
        const CoreModel& core, GameContext& game, BuildingsEcsFactory& factory, IBuildingsViewFactory& views)
        : _core(core), _game(game), _factory(factory), _views(views) {}

    std::shared_ptr<BuildingsStorage> Save() override;
    bool Load(std::shared_ptr<BuildingsStorage> saved) override;

private:
    void Show(Entity& building);

    const CoreModel& _core;
    GameContext& _game;
    BuildingsEcsFactory& _factory;
    IBuildingsViewFactory& _views;
};

} // namespace Client
