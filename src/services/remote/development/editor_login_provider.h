#pragma once

#include "services/remote/login/user_login_provider.h"

namespace Vantor {
class ViewManager;
}

namespace Client {

// Stands in for a platform's sign-in. It believes any name that is typed, so a game for players must never bind it.
class EditorLoginProvider : public IUserLoginProvider {
public:
    explicit EditorLoginProvider(ViewManager& views) : _views(views) {}

    RemoteLoginType Type() const override { return RemoteLoginType::EditorFake; }
    Task<> InitializeAsync(CancellationToken) override { return {}; }
    Task<std::optional<RemoteUserId>> DoLoginAsync(CancellationToken token) override;
    Task<bool> RefreshLoginAsync(RemoteUserId, CancellationToken) override { co_return true; }
    void Logout() override {}

private:
    ViewManager& _views;
};

} // namespace Client
