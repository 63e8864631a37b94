#pragma once

#include "bonuses/video/components.h"
#include "data/save/player_profile_model.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

struct BonusStorage {
    DbEntityId Id;
    int StepNumber = 0;
};

struct ChannelStorage {
    DbEntityId Id;
    ChannelState State = ChannelState::WaitNextOffer; // for whoever looks into a save
    std::vector<BonusStorage> BonusSteps;
};

struct ChannelsStorage : IProfileStorageSegment {
    std::vector<ChannelStorage> Channels;
};

// Makes an entity of every channel in the table. Only their counters are kept: in every mission that is loaded each
// begins with a whole wait, and no bonus runs.
class ChannelsEcsModel : public PlayerProfileModel<ChannelsStorage, LifeTime::AfterSceneLoaded> {
public:
    ChannelsEcsModel(GameContext& game, const IDbContext& configs) : _game(game), _configs(configs) {}

    std::shared_ptr<ChannelsStorage> Save() override;
    bool Load(std::shared_ptr<ChannelsStorage> saved) override;

private:
    void CreateChannel(const ChannelDefinition& definition, const ChannelStorage* saved);
    static ChannelStorage ExportChannel(const Entity& channel);

    GameContext& _game;
    const IDbContext& _configs;
};

} // namespace Client
