#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "services/remote/login/remote_user_id.h"

namespace Client {

// Keeps a copy of the save in a remote store under the player's login, and brings it back. Nothing here fails: what
// goes wrong is logged, and the game goes on with the save of the device.
class IRemoteStorageController {
public:
    virtual ~IRemoteStorageController() = default;

    virtual bool IsLoggedIn() const = 0;

    // When the save of the device has been read, and whenever a play session begins.
    virtual Task<> TryRestoreAtStartAsync(CancellationToken token) = 0;
    virtual Task<> TryRestoreNewSessionAsync(bool firstSession, CancellationToken token) = 0;

    // Where the store has a save already, the player chooses between the two.
    virtual Task<> LoginAsync(RemoteLoginType loginType, CancellationToken token) = 0;
    virtual void LogOut() = 0;

    // Logs in unless the player is, and allows the game to do so by itself from now on.
    virtual Task<> AskUserForLoginAsync(CancellationToken token) = 0;
};

// For a game without a remote store.
class EmptyRemoteStorageController : public IRemoteStorageController {
public:
    bool IsLoggedIn() const override { return false; }
    Task<> TryRestoreAtStartAsync(CancellationToken) override { return {}; }
    Task<> TryRestoreNewSessionAsync(bool, CancellationToken) override { return {}; }
    Task<> LoginAsync(RemoteLoginType, CancellationToken) override { return {}; }
    void LogOut() override {}
    Task<> AskUserForLoginAsync(CancellationToken) override { return {}; }
};

} // namespace Client
