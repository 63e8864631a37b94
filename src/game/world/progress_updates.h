#pragma once

#include "data/definitions/db_context.h"
#include "data/updates/update_actions.h"

// What a new build may ask about the progress in an older save, and do with it. All of them work on the saved records,
// before any model has loaded.
namespace Client {

// The number of the campaign's mission that the player has reached; 0 where the save does not tell.
struct LevelUpdateConditionDef : IUpdateConditionDefinition {
    Range Levels;
};
class LevelUpdateCondition : public UpdateConditionOf<LevelUpdateConditionDef> {
public:
    LevelUpdateCondition(const PlayerProfileService& profile, const IDbContext& configs)
        : _profile(profile), _configs(configs) {}
    bool Check(const LevelUpdateConditionDef& condition) const override;

private:
    const PlayerProfileService& _profile;
    const IDbContext& _configs;
};

struct TutorialCompletedUpdateConditionDef : IUpdateConditionDefinition {
    bool Completed = false;
};
class TutorialCompletedUpdateCondition : public UpdateConditionOf<TutorialCompletedUpdateConditionDef> {
public:
    explicit TutorialCompletedUpdateCondition(const PlayerProfileService& profile) : _profile(profile) {}
    bool Check(const TutorialCompletedUpdateConditionDef& condition) const override;

private:
    const PlayerProfileService& _profile;
};

// Lets the player begin the present island of the campaign anew.
struct ResetLevelToStartUpdateActionDef : UpdateActionDefinitionAt<LifeTime::Startup> {};
class ResetLevelToStartUpdateAction : public UpdateActionOf<ResetLevelToStartUpdateActionDef> {
public:
    ResetLevelToStartUpdateAction(PlayerProfileService& profile, const IDbContext& configs)
        : _profile(profile), _configs(configs) {}
    Task<> ExecuteAsync(const ResetLevelToStartUpdateActionDef& action, CancellationToken token) override;

private:
    PlayerProfileService& _profile;
    const IDbContext& _configs;
};

} // namespace Client
