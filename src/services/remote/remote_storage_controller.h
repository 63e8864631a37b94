#pragma once

#include "base/event.h"
#include "base/services/lazy_binding.h"
#include "base/tasks/async_mutex.h"
#include "framework/flow/async_initializable.h"
#include "services/remote/remote_save.h"

namespace QEcs {
class SystemContext;
}
namespace Vantor {
class GameTagsModel;
class JsonProfileSerializationService;
class PlayerProfileService;
struct ProfileStorage;
class ScreenLocker;
} // namespace Vantor

namespace Client {

class IRemoteStorageService;
class IUserLoginProvider;
class PlaySession;
class ProfileVersionSelector;

// Remote save with a login and a store. It logs in, fetches the remote save, has the two compared, and from then on
// uploads every save. Nothing goes up before the comparison has ended, at the start and after every absence, so no
// remote save is overwritten unseen. A running game that takes the remote save starts anew from it.
class RemoteStorageController : public IRemoteStorageController, public IAsyncInitializable, public IDisposable {
public:
    RemoteStorageController(Container& project, QEcs::SystemContext& system, std::vector<IUserLoginProvider*> providers,
        PlayerProfileService& profile, const JsonProfileSerializationService& serialization,
        ProfileVersionSelector& selector, const LazyBinding<ScreenLocker>& locker, const GameTagsModel& tags,
        PlaySession& session);

    bool IsLoggedIn() const override;
    Task<> TryRestoreAtStartAsync(CancellationToken token) override;
    Task<> TryRestoreNewSessionAsync(bool firstSession, CancellationToken token) override;
    Task<> LoginAsync(RemoteLoginType loginType, CancellationToken token) override; // always by the platform's own
    void LogOut() override;
    Task<> AskUserForLoginAsync(CancellationToken token) override;

    Task<> InitializeAsync(CancellationToken token) override;
    void Dispose() override;

private:
    // The login
    Task<> TryRestoreProgressAsync(CancellationToken token);
    Task<bool> TryRestoreLoginAsync(CancellationToken token);
    Task<> TryLoginAsync(CancellationToken token);
    Task<> LoginInternalAsync(RemoteLoginType loginType, CancellationToken token);
    IUserLoginProvider* ProviderOf(RemoteLoginType loginType) const;
    void ClearLogin();

    // The save
    void OnSessionStarted(bool isFirst);
    Task<> OnSavedAsync();
    Task<> DownloadProfileAsync(bool forceProfileSelect, CancellationToken token);
    Task<std::shared_ptr<ProfileStorage>> ReadRemoteStorageAsync(CancellationToken token);
    Task<> AdoptAsync(std::shared_ptr<ProfileStorage> remote);
    Task<> UploadProfileAsync();

    Container& _project;
    QEcs::SystemContext& _system;
    const std::vector<IUserLoginProvider*> _providers;
    IRemoteStorageService* const _store; // may be null
    PlayerProfileService& _profile;
    const JsonProfileSerializationService& _serialization;
    ProfileVersionSelector& _selector;
    const LazyBinding<ScreenLocker>& _locker;
    const GameTagsModel& _tags;

    IUserLoginProvider* _activeProvider = nullptr;
    bool _canUpload = false;
    bool _hasBeenAway = false; // since the last download began: another device may have played on
    bool _hasPlayBegun = false;
    AsyncMutex _turn; // logins and restores follow each other
    Task<> _adopting;
    Subscription _saved, _sessionStarted;
};

} // namespace Client
