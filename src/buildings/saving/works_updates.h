#pragma once

#include "data/updates/update_actions.h"
#include "ecs/contexts/game_context.h"

// What a new build can do to the works of older ones.
namespace Client {

struct SlotParamsDefinition;

// For when roads have moved: every vehicle begins at its parking place again, with what it carries.
struct ResetTransportPositionUpdateActionDef : UpdateActionDefinitionAt<LifeTime::Startup> {};
class ResetTransportPositionUpdateAction : public UpdateActionOf<ResetTransportPositionUpdateActionDef> {
public:
    explicit ResetTransportPositionUpdateAction(PlayerProfileService& profile) : _profile(profile) {}
    Task<> ExecuteAsync(const ResetTransportPositionUpdateActionDef& action, CancellationToken token) override;

private:
    PlayerProfileService& _profile;
};

// For when one level of these slots has been cut into several: what stands there goes on at the level that is worth as
// much. With 3 parts, 6 becomes 16. With 1.25 parts that may lie between two levels, and it gets the higher one.
struct SplitLevelsUpdateActionDef : UpdateActionDefinitionAt<LifeTime::Startup> {
    double Parts = 1; // of a former level
    std::vector<DbEntityId> SlotIds;
    std::vector<const SlotParamsDefinition*> Slots;
};
class SplitLevelsUpdateAction : public UpdateActionOf<SplitLevelsUpdateActionDef> {
public:
    explicit SplitLevelsUpdateAction(PlayerProfileService& profile) : _profile(profile) {}
    Task<> ExecuteAsync(const SplitLevelsUpdateActionDef& action, CancellationToken token) override;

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
