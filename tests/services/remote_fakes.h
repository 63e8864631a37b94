/*
 * Replaces the outside services for tests of remote saves and of consent. AddRemoteSave installs
 * the remote save in a game and binds the fake account and cloud to it; tests then change the
 * fakes' public fields to act out another user, a failure or another save.
 */
#pragma once

#include "base/tasks/waits.h"
#include "harness/real_game.h"
#include "services/consent/privacy_model.h"
#include "services/floor.h"
#include "services/remote/login/user_login_provider.h"
#include "services/remote/remote_storage_service.h"

namespace Client {

// A platform's sign-in.
struct FakeAccount : IUserLoginProvider {
    std::optional<RemoteUserId> User = RemoteUserId{RemoteLoginType::SystemNative, "odo"};
    int Logins = 0;
    bool IsBroken = false;

    RemoteLoginType Type() const override { return RemoteLoginType::SystemNative; }
    Task<> InitializeAsync(CancellationToken) override { return {}; }
    Task<std::optional<RemoteUserId>> DoLoginAsync(CancellationToken token) override {
        // Counted before the wait, so logins that fail or yield no user count too.
        ++Logins;
        co_await NextFrame(token);
        if (IsBroken) throw Error("No signal");
        co_return User;
    }
    // A remembered login holds only while it equals User; changing or resetting User ends it.
    Task<bool> RefreshLoginAsync(RemoteUserId existingId, CancellationToken) override { co_return User == existingId; }
    void Logout() override {}
};

struct FakeCloud : IRemoteStorageService {
    std::optional<std::string> Data;
    bool IsBroken = false;

    Task<> SaveAsync(std::string data, CancellationToken) override {
        Data = std::move(data);
        return {};
    }
    Task<std::optional<std::string>> LoadAsync(CancellationToken token) override {
        // Data is read after the wait, so a test can still change the save while the download is
        // under way.
        co_await RealDelay(0.2f, token);
        if (IsBroken) throw Error("The cloud is down");
        co_return Data;
    }
};

// The fakes are bound by reference: declare them before the game so that they outlive it, and call
// this before the start.
inline void AddRemoteSave(RealGame& game, FakeAccount& account, FakeCloud& cloud) {
    game.AddBindings([&](Container& project) {
        InstallRemoteSave(project);
        project.BindInstance(account).As<IUserLoginProvider>();
        project.BindInstance(cloud).As<IRemoteStorageService>();
    });
}

// For a game that asks.
struct MissingConsent : IPrivacyModel {
    bool IsGiven = false;

    bool GDPRApplied() const override { return IsGiven; }
    void SetGDPRApplied(bool isApplied) override { IsGiven = isApplied; }
    bool IDFAApplied() const override { return false; }
    void SetIDFAApplied(bool) override {}
};

} // namespace Client
