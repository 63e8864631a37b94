#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "services/remote/login/remote_user_id.h"

namespace Client {

// The player has backed out of a login.
class LoginCancelledException : public Cancelled {
public:
    explicit LoginCancelledException(std::string message = "Login cancelled by user") : _message(std::move(message)) {}
    const char* what() const noexcept override { return _message.c_str(); }

private:
    std::string _message;
};

class LoginFailedException : public Error {
public:
    using Error::Error;
    LoginFailedException() : Error("Unknown error while login process") {}
};

// What a platform's sign-in can say of an account that it has given before.
enum class CredentialState { Revoked, Authorized, NotFound, Transferred };

// One way to log in.
class IUserLoginProvider {
public:
    virtual ~IUserLoginProvider() = default;

    virtual RemoteLoginType Type() const = 0;
    virtual Task<> InitializeAsync(CancellationToken token) = 0; // once, at the start of the game

    // Asks the player. Backing out gives nothing, or LoginCancelledException.
    virtual Task<std::optional<RemoteUserId>> DoLoginAsync(CancellationToken token) = 0;

    // Whether an earlier login still holds. The player is not asked.
    virtual Task<bool> RefreshLoginAsync(RemoteUserId existingId, CancellationToken token) = 0;

    virtual void Logout() = 0;
};

} // namespace Client
