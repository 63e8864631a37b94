#pragma once

#include "core/values/db_entity_id.h"
#include "guides/base_action.h"

// The guide actions that only the tutorial has.
namespace Client {

// Ends when the dialog has closed.
class PlayDialogAction : public BaseAction {
public:
    explicit PlayDialogAction(DbEntityId dialogId) : _dialogId(std::move(dialogId)) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const DbEntityId _dialogId;
};

// How many quests show at a time.
class SetMaxQuestCountAction : public BaseAction {
public:
    explicit SetMaxQuestCountAction(int maxCount) : _maxCount(maxCount) {}

private:
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;

    const int _maxCount;
};

// Saves at once, and again as the step ends, even where the game does not save by itself. It belongs at the beginning
// of the step, or there would be half of it in the save.
class ProfileSaveRequestAction : public BaseAction {
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

// Asks for a rating, unless the player has given one. Ends when the prompt has closed.
class ShowRateUsAction : public BaseAction {
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

// Leads the player to the login for remote save, where the game has that.
class EnableRemoteStorageAction : public BaseAction {
    Task<> ExecuteAsync(Container& mission, CancellationToken token) const override;
};

} // namespace Client
