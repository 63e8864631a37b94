#pragma once

#include "data/updates/update_actions.h"
#include "ecs/contexts/game_context.h"

// What a new build can do to the works of older ones.
namespace Client {

// For when roads have moved: every vehicle begins at its parking place again, with what it carries.
struct ResetTransportPositionUpdateActionDef : UpdateActionDefinitionAt<LifeTime::Startup> {};
class ResetTransportPositionUpdateAction : public UpdateActionOf<ResetTransportPositionUpdateActionDef> {
public:
    explicit ResetTransportPositionUpdateAction(PlayerProfileService& profile) : _profile(profile) {}
    Task<> ExecuteAsync(const ResetTransportPositionUpdateActionDef& action, CancellationToken token) override;

private:
    PlayerProfileService& _profile;
};

// Gives the player all traps of the open sectors; in the last of them, half of those that are left.
struct OpenOceanPointsUpdateActionDef : UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded> {};
class OpenOceanPointsUpdateAction : public UpdateActionOf<OpenOceanPointsUpdateActionDef> {
public:
    explicit OpenOceanPointsUpdateAction(GameContext& game) : _game(game) {}
    Task<> ExecuteAsync(const OpenOceanPointsUpdateActionDef& action, CancellationToken token) override;

private:
    GameContext& _game;
};

} // namespace Client
