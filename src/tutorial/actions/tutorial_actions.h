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
    Task<> ExecuteAsync(CancellationToken token) override;

    const DbEntityId _dialogId;
};

// How many quests show at a time.
class SetMaxQuestCountAction : public BaseAction {
public:
    explicit SetMaxQuestCountAction(int maxCount) : _maxCount(maxCount) {}

private:
    Task<> ExecuteAsync(CancellationToken token) override;

    const int _maxCount;
};

// Saves at once and again after the step. So it stands before what the step gives or sells.
class ProfileSaveRequestAction : public BaseAction {
    Task<> ExecuteAsync(CancellationToken token) override;
};

// Asks for a rating, unless the player has given one. Ends when the prompt has closed.
class ShowRateUsAction : public BaseAction {
    Task<> ExecuteAsync(CancellationToken token) override;
};

// Leads the player to the login for remote save, where the game has that.
class EnableRemoteStorageAction : public BaseAction {
    Task<> ExecuteAsync(CancellationToken token) override;
};

} // namespace Client
