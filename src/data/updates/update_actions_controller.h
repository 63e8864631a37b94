#pragma once

#include "data/definitions/db_context.h"
#include "data/updates/update_actions.h"

#include <typeindex>
#include <unordered_map>

namespace Vantor {

// Shows the player what waits to be told, such as the rewards that actions have given.
class INoticeQueue {
public:
    virtual ~INoticeQueue() = default;
    virtual Task<> DequeueAllAsync() = 0;
};

// Finds out which update actions a profile needs, and has them executed. One that fails is logged and tried again after
// the next start of the game, without those before it; it never keeps the player out.
class UpdateActionsController {
public:
    UpdateActionsController(PlayerProfileService& profile, const IDbContext& configs, INoticeQueue& notices,
        const std::vector<IUpdateCondition*>& conditions, const std::vector<IUpdateAction*>& actions);

    // When the save has been read, before the models get their records.
    Task<> AfterSaveLoadedAsync(CancellationToken token = {});

    // At every entry into a mission. Ends when the player has seen all notices.
    Task<> ExecuteAfterMissionLoadedAsync(CancellationToken token = {});

private:
    void Schedule();
    bool Holds(const IUpdateConditionDefinition& condition) const;
    Task<> ExecuteAll(LifeTime point, CancellationToken token);
    Task<> Execute(const UpdateActionDefinition& definition, LifeTime point, CancellationToken token);
    Task<> Execute(const IUpdateActionDefinition& action, CancellationToken token);
    void Pass(const UpdateActionDefinition& definition);
    void PassOthers();
    void Record(const UpdateActionDefinition& definition);
    std::shared_ptr<UpdateActionsStorage> Storage(); // as a part of the save

    PlayerProfileService& _profile;
    const IDbContext& _configs;
    INoticeQueue& _notices;
    std::unordered_map<std::type_index, IUpdateCondition*> _conditions; // by the class that they know
    std::unordered_map<std::type_index, IUpdateAction*> _actions;
    std::vector<const UpdateActionDefinition*> _open, _failed; // of the present profile
};

} // namespace Vantor
