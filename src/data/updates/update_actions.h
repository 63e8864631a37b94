#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "core/values/range.h"
#include "data/save/player_profile_service.h"

// A new build sometimes has to repair the saves of older ones, or to give something to players once. Each such case is
// a row of the table UpdateActionDefinition. It says what has to hold, and what is then done, once for every profile:
//
//     { "id": "new-start-after-trial",
//       "conditions": [{ "$type": "PrevVersionUpdateConditionDef", "versions": [1, 6] }],
//       "actions": [{ "$type": "ResetProgressUpdateActionDef" }] }
//
// Features bring conditions and actions of their own. Each consists of a described record, for the table, and of a
// service bound as an IUpdateCondition or IUpdateAction, which knows what to do with it. The last ones below are
// examples.
namespace Vantor {

struct IUpdateConditionDefinition {
    virtual ~IUpdateConditionDefinition() = default;

protected:
    IUpdateConditionDefinition() = default; // there are only conditions of certain classes
};

struct IUpdateActionDefinition {
    virtual ~IUpdateActionDefinition() = default;

    // Startup: when the save has been read and no model has its state yet. AfterSceneLoaded: in the loaded mission.
    virtual LifeTime ExecutionPoint() const = 0;

    // Whether it leaves the profile as it is, like a dialog. A case that has only such actions left counts as done.
    virtual bool OnlyTells() const { return false; }
};
template <LifeTime Point> struct UpdateActionDefinitionAt : IUpdateActionDefinition {
    LifeTime ExecutionPoint() const final { return Point; }
};

struct UpdateActionDefinition : IDbEntity {
    bool Enabled = false;                                                // a note for whoever edits the table
    std::vector<std::unique_ptr<IUpdateConditionDefinition>> Conditions; // all must hold
    std::vector<std::unique_ptr<IUpdateActionDefinition>> Actions;
};

// The cases that a profile has behind it, and those that it still has to go through: their conditions held once, but a
// save of this build may hide that, since it says that this build has written it.
struct UpdateActionsStorage : IProfileStorageSegment {
    struct Step {
        DbEntityId Id; // of a case
        int Index = 0; // among its actions
        friend bool operator==(const Step&, const Step&) = default;
    };
    std::vector<DbEntityId> PassedActionsList;
    std::vector<DbEntityId> OpenActionsList;
    std::vector<Step> DoneSteps; // of the open cases; none is done twice
};

// Checks the conditions of one class.
class IUpdateCondition {
public:
    virtual ~IUpdateCondition() = default;
    virtual const std::type_info& DefinitionType() const = 0;
    virtual bool Check(const IUpdateConditionDefinition& condition) const = 0;
};
template <class T> class UpdateConditionOf : public IUpdateCondition {
public:
    virtual bool Check(const T& condition) const = 0;

    const std::type_info& DefinitionType() const final { return typeid(T); }
    bool Check(const IUpdateConditionDefinition& condition) const final {
        return Check(static_cast<const T&>(condition));
    }
};

// Executes the actions of one class.
class IUpdateAction {
public:
    virtual ~IUpdateAction() = default;
    virtual const std::type_info& DefinitionType() const = 0;
    virtual Task<> ExecuteAsync(const IUpdateActionDefinition& action, CancellationToken token) = 0;
};
template <class T> class UpdateActionOf : public IUpdateAction {
public:
    virtual Task<> ExecuteAsync(const T& action, CancellationToken token) = 0;

    const std::type_info& DefinitionType() const final { return typeid(T); }
    Task<> ExecuteAsync(const IUpdateActionDefinition& action, CancellationToken token) final {
        return ExecuteAsync(static_cast<const T&>(action), std::move(token));
    }
};

// The version of this build, and that of the build that wrote the save.
struct CurrentVersionUpdateConditionDef : IUpdateConditionDefinition {
    Range Versions;
};
struct PrevVersionUpdateConditionDef : IUpdateConditionDefinition {
    Range Versions;
};
class CurrentVersionUpdateCondition : public UpdateConditionOf<CurrentVersionUpdateConditionDef> {
public:
    bool Check(const CurrentVersionUpdateConditionDef& condition) const override;
};
class PrevVersionUpdateCondition : public UpdateConditionOf<PrevVersionUpdateConditionDef> {
public:
    explicit PrevVersionUpdateCondition(const PlayerProfileService& profile) : _profile(profile) {}
    bool Check(const PrevVersionUpdateConditionDef& condition) const override;

private:
    const PlayerProfileService& _profile;
};

// Lets the player begin anew.
struct ResetProgressUpdateActionDef : UpdateActionDefinitionAt<LifeTime::Startup> {};
class ResetProfileUpdateAction : public UpdateActionOf<ResetProgressUpdateActionDef> {
public:
    explicit ResetProfileUpdateAction(PlayerProfileService& profile) : _profile(profile) {}
    Task<> ExecuteAsync(const ResetProgressUpdateActionDef& action, CancellationToken token) override;

private:
    PlayerProfileService& _profile;
};

} // namespace Vantor
