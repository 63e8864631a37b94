/*
 * Ties the player's login to a save in the remote store. Restores and logins take turns through
 * _turn, and once a login stands they go on to DownloadProfileAsync, which has the two saves
 * compared. Its outcome either allows uploads or starts AdoptAsync, which replaces the save of the
 * device and restarts a loaded mission. A completed save leads to UploadProfileAsync, which goes
 * ahead if the login is ready and the comparison still holds. The login lives in the system
 * context; _canUpload and _hasBeenAway tell whether the comparison counts.
 */
#include "services/remote/remote_storage_controller.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "data/save/migration.h"
#include "data/save/player_profile_service.h"
#include "ecs/contexts/system_context.h"
#include "engine/scene/scenes.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/components.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/play_session.h"
#include "game/world/game_tags.h"
#include "services/remote/choice/profile_version_selector.h"
#include "services/remote/login/login_components.h"
#include "services/remote/login/user_login_provider.h"
#include "services/remote/remote_storage_service.h"
#include "ui/locker/screen_lock.h"

#include <algorithm>

namespace Client {

namespace {

// Errors other than a cancellation end here, so a provider that cannot start does not make
// InitializeAsync fail for the rest.
Task<> InitializeProviderAsync(IUserLoginProvider* provider, CancellationToken token) {
    const std::string name = TypeName(typeid(*provider));
    Log::Info("[Network] {0} initializing", name);
    try {
        co_await provider->InitializeAsync(token);
        Log::Info("[Network] {0} initialization OK", name);
    } catch (const Cancelled&) {
        throw;
    } catch (...) {
        Log::Exception("[Network] Error initializing: " + name);
    }
}

// Null while no mission is loaded.
MissionChangeController* MissionChanger() { return Engine::Scenes::Services()->TryGet<MissionChangeController>(); }

} // namespace

// The two subscriptions are the last members of the class, so they are made when the other fields
// are set and destroyed before them.
RemoteStorageController::RemoteStorageController(Container& project, QEcs::SystemContext& system,
    std::vector<IUserLoginProvider*> providers, PlayerProfileService& profile,
    const JsonProfileSerializationService& serialization, ProfileVersionSelector& selector,
    const LazyBinding<ScreenLocker>& locker, const GameTagsModel& tags, PlaySession& session)
    : _project(project),
      _system(system),
      _providers(std::move(providers)),
      _store(project.TryGet<IRemoteStorageService>()),
      _profile(profile),
      _serialization(serialization),
      _selector(selector),
      _locker(locker),
      _tags(tags),
      _saved(profile.SaveCompleted.Subscribe([this] { OnSavedAsync().Forget(); })),
      _sessionStarted(session.Started.Subscribe([this](bool isFirst) { OnSessionStarted(isFirst); })) {}

void RemoteStorageController::Dispose() {
    _saved.End();
    _sessionStarted.End();
}

// Without a provider or a store the list stays empty and nothing is started.
Task<> RemoteStorageController::InitializeAsync(CancellationToken token) {
    std::vector<Task<>> starts;
    if (_providers.empty())
        Log::Info("[Network] no providers found - exiting!");
    else if (!_store)
        Log::Info("[Network] no storage found - exiting!");
    else
        for (IUserLoginProvider* provider : _providers) starts.push_back(InitializeProviderAsync(provider, token));
    return WhenAll(std::move(starts));
}

// Unknown and Disabled both count as not logged in.
bool RemoteStorageController::IsLoggedIn() const {
    return _system.GetValue<CRemoteLoginState>() == RemoteLoginState::Ready;
}

Task<> RemoteStorageController::TryRestoreAtStartAsync(CancellationToken token) {
    Log::Info("[Network] TryRestoreAtStartAsync");
    return TryRestoreProgressAsync(std::move(token));
}

Task<> RemoteStorageController::TryRestoreNewSessionAsync(bool firstSession, CancellationToken token) {
    const bool isTaught = _tags.Has(GameTags::TutorialCompleted), isEnabled = _system.Has<CEnableLoginByTutorial>();
    Log::Info(
        "[Network] TryRestoreNewSessionAsync: TutorialCompleted={0} CEnableLoginByTutorial={1}", isTaught, isEnabled);
    // A player past the tutorial who has not yet enabled the login is asked, even in the first
    // session. Otherwise a first session restores nothing, since the start of the game has done
    // so, unless the player has been away since and is logged in.
    if (isTaught && !isEnabled)
        co_await AskUserForLoginAsync(token);
    else if (!firstSession || (_hasBeenAway && IsLoggedIn())) // the return may have been between two missions
        co_await TryRestoreProgressAsync(token);
    co_await WaitUntil([this] { return _adopting.HasEnded(); }, token); // no session begins in a game that is leaving
}

Task<> RemoteStorageController::AskUserForLoginAsync(CancellationToken token) {
    Log::Info("[Network] AskUserForLoginAsync");
    // Set before the check, so that a player who is logged in already gives the permission too.
    _system.SetFlag<CEnableLoginByTutorial>(true);
    if (IsLoggedIn()) return {};
    // An earlier refusal no longer counts, or TryRestoreProgressAsync would go on stopping at it.
    _system.SetFlag<CDisableAutoLoginThisSession>(false);
    return LoginAsync(RemoteLoginType::SystemNative, std::move(token));
}

Task<> RemoteStorageController::LoginAsync(RemoteLoginType loginType, CancellationToken token) {
    Log::Info("[Network] LoginAsync loginType={0}", Enums::Name(loginType));
    // The guard lives until the coroutine ends, so the turn also covers the player's choice
    // between the saves.
    const AsyncMutex::Guard turn = co_await _turn.Lock(token);
    co_await TryLoginAsync(token);
}

void RemoteStorageController::LogOut() {
    // The field is null by the time Logout runs. With the login cleared and _canUpload false,
    // later saves stay on the device until a new login and comparison.
    if (_activeProvider) std::exchange(_activeProvider, nullptr)->Logout();
    ClearLogin();
    _canUpload = false;
}

// The login

Task<> RemoteStorageController::TryRestoreProgressAsync(CancellationToken token) {
    if (!_store) co_return Log::Info("[Network] RemoteStorageService is null");
    const AsyncMutex::Guard turn = co_await _turn.Lock(token);

    // Read after the turn has come, since the login that held it before may have changed both
    // flags.
    const bool isEnabled = _system.Has<CEnableLoginByTutorial>();
    const bool isRefused = _system.Has<CDisableAutoLoginThisSession>();
    if (!isEnabled || isRefused) {
        Log::Info("[Network] Exit: CEnableLoginByTutorial={0} CDisableAutoLoginThisSession={1}", isEnabled, isRefused);
        ClearLogin();
    } else if (co_await TryRestoreLoginAsync(token)) {
        Log::Info("[Network] Trying to restore profile async");
        // A refreshed login passes false. A new one passes true in LoginInternalAsync, so that the
        // player gets to choose.
        co_await DownloadProfileAsync(false, token);
    } else {
        Log::Warning("[Network] login is not restored - try to login again");
        co_await TryLoginAsync(token);
    }
}

// Gives true once the provider has confirmed the stored login and the state is Ready. Failures and
// refusals become false, on which the caller tries a new login; a cancellation of the token passes
// through.
Task<bool> RemoteStorageController::TryRestoreLoginAsync(CancellationToken token) {
    const std::optional<RemoteUserId> user = _system.GetValue<CRemoteUserId>();
    if (!IsValid(user)) {
        Log::Info("[Network] User invalid {0}", user);
        ClearLogin();
        co_return false;
    }
    Log::Info("[Network] login provider={0}", Enums::Name(user->LoginType));
    // Null when this game has no such provider, for example when an EditorFake login is stored and
    // just SystemNative is bound. That counts as not restored.
    _activeProvider = ProviderOf(user->LoginType);
    try {
        if (!_activeProvider || !co_await _activeProvider->RefreshLoginAsync(*user, token)) co_return false;
        Log::Info("[Network] use stored Login={0}", user);
        _system.Set<CRemoteLoginState>(RemoteLoginState::Ready);
        co_return true;
    } catch (const LoginCancelledException& refusal) {
        // LoginCancelledException derives from Cancelled, so its handler has to stand before that
        // one. The other way round, a refusal would be passed up like a cancelled token.
        Log::Warning("[Network] Login cancelled {0}", refusal.what());
    } catch (const LoginFailedException& failure) {
        Log::Warning("[Network] Login failed {0}", failure.what());
    } catch (const Cancelled&) {
        throw;
    } catch (...) {
        Log::Exception("[Network] Restoring the login");
    }
    co_return false;
}

Task<> RemoteStorageController::TryLoginAsync(CancellationToken token) {
    // Held until the login, the download and the choice that follows have ended, as
    // LoginInternalAsync awaits them all.
    const ScreenLock lock(_locker, ScreenLockTag("RemoteStorageController"));
    try {
        co_await LoginInternalAsync(RemoteLoginType::SystemNative, token);
    } catch (const LoginCancelledException& refusal) {
        Log::Warning("[Network] Login cancelled {0}", refusal.what());
        // Makes TryRestoreProgressAsync stop early for the rest of the run, until
        // AskUserForLoginAsync lifts it. A failed login does not set it, so the next restore may
        // try again.
        _system.SetFlag<CDisableAutoLoginThisSession>(true);
    } catch (const Cancelled&) {
        throw;
    } catch (...) {
        Log::Exception("[Network] Logging in");
    }
}

// Changes the login after the provider has named a user, then compares the saves. Errors of the
// provider leave as LoginFailedException with the first one attached.
Task<> RemoteStorageController::LoginInternalAsync(RemoteLoginType loginType, CancellationToken token) {
    IUserLoginProvider* const provider = ProviderOf(loginType);
    if (!provider) throw LoginFailedException("Cannot find provider with id=" + Enums::Name(loginType));
    Log::Info("[Network] Logging in into {0}", Enums::Name(loginType));
    std::optional<RemoteUserId> user;
    try {
        user = co_await provider->DoLoginAsync(token);
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception& error) {
        throw LoginFailedException(error.what(), std::current_exception());
    }
    Log::Info("[Network] Login={0}", user);
    if (!user) {
        ClearLogin();
        // A provider may report backing out by an empty result or by throwing. This makes both the
        // same for TryLoginAsync.
        throw LoginCancelledException();
    }
    _activeProvider = provider;
    _system.Set<CRemoteUserId>(user);
    _system.Set<CRemoteLoginState>(RemoteLoginState::Ready);
    if (_store) co_await DownloadProfileAsync(true, token);
}

// The first provider of the type wins; null if there is none.
IUserLoginProvider* RemoteStorageController::ProviderOf(RemoteLoginType loginType) const {
    const auto found = std::ranges::find(_providers, loginType, &IUserLoginProvider::Type);
    return found == _providers.end() ? nullptr : *found;
}

// Dropping the id as well as the state means that TryRestoreLoginAsync has nothing to refresh, so
// it takes a new DoLoginAsync to be logged in again.
void RemoteStorageController::ClearLogin() {
    _system.Set<CRemoteUserId>(std::nullopt);
    _system.Set<CRemoteLoginState>(RemoteLoginState::Disabled);
}

// The save

void RemoteStorageController::OnSessionStarted(bool isFirst) {
    _hasPlayBegun = true;
    // Holds back uploads until the next download begins: another device may have saved in the
    // meantime.
    if (!isFirst) _hasBeenAway = true;
}

// The save made at a pause is told to be complete in the first frame after it. Only when that frame has ended is it
// known how long the player has been away.
Task<> RemoteStorageController::OnSavedAsync() {
    co_await EndOfFrame(_project.Lifetime());
    // By now OnSessionStarted may have marked an absence, and then the upload turns this save
    // down.
    co_await UploadProfileAsync();
}

Task<> RemoteStorageController::DownloadProfileAsync(bool forceProfileSelect, CancellationToken token) {
    Log::Info("[Network] DownloadProfileAsync force={0}", forceProfileSelect);
    // Both fall before the first wait. A save completed during the comparison is therefore not
    // uploaded, and an absence that begins during it sets _hasBeenAway again, so that uploads stay
    // off even when _canUpload becomes true below.
    _canUpload = _hasBeenAway = false;
    std::shared_ptr<ProfileStorage> remote;
    ProfileSelectionResult choice{};
    try {
        remote = co_await ReadRemoteStorageAsync(token);
        if (!remote) Log::Info("Reading remote storage failed! remote profile is 'null'!");
        Log::Info("[Network] Selecting profile async");
        // A null remote is passed on too: the selector decides in that case as well.
        choice = co_await _selector.SelectProfileAsync(_profile.ExportForRemote(), remote, forceProfileSelect, token);
    } catch (const Cancelled&) {
        throw;
    } catch (...) {
        // _canUpload is still false, so a remote save that could not be fetched or compared is not
        // overwritten by later ones.
        co_return Log::Exception("[Network] The remote save stays as it is");
    }
    token.ThrowIfCancelled();
    Log::Info("[Network] Selected profile async {0}", Enums::Name(choice));
    // The result is a set of flags, and Remote decides whether or not AutoResolved stands beside
    // it. _canUpload stays false on this path until AdoptAsync has finished the exchange.
    if (Enums::Has(choice, ProfileSelectionResult::Remote)) {
        _adopting = AdoptAsync(std::move(remote));
        co_return;
    }

    _canUpload = true;
    Log::Info("[Network] Used local profile");
    if (!Enums::Has(choice, ProfileSelectionResult::AutoResolved)) co_return; // it goes up with the next save
    Log::Info("[Network] Used auto resolved profile");
    Log::Info("[Network] Upload profile to server");
    // Not awaited, so a slow store does not hold the turn or the caller.
    UploadProfileAsync().Forget();
}

// Null where the store has nothing that was ever a save.
Task<std::shared_ptr<ProfileStorage>> RemoteStorageController::ReadRemoteStorageAsync(CancellationToken token) {
    const std::optional<std::string> data = co_await _store->LoadAsync(token);
    if (!data) co_return nullptr;
    Log::Info("[Network] Found remote profile");
    try {
        const std::shared_ptr<ProfileStorage> remote = _serialization.Load(*data);
        // A version of 0 counts as no save, like a null result.
        if (remote && remote->Version > 0) co_return remote;
    } catch (const MigrationException&) {
        // Goes up to DownloadProfileAsync, which then leaves uploads off.
        throw; // it is sound, and another build needs it
    } catch (...) {
        // Goes on to the null below: data that cannot be parsed counts as no save, and the save of
        // the device may replace it.
        Log::Exception("[Network] Error parsing save from remote storage");
    }
    co_return nullptr;
}

// Nobody waits for this, since the caller may be a part of the mission that has to go.
Task<> RemoteStorageController::AdoptAsync(std::shared_ptr<ProfileStorage> remote) {
    try {
        // A mission that is being left or entered would write into the new save.
        const auto isAtRest = [this] {
            // At the start no mission is loaded, so this holds at once. With a mission loaded but
            // no session begun yet, it waits for OnSessionStarted.
            return !_system.Has<CMissionChanging>() && (_hasPlayBegun || !MissionChanger());
        };
        // Bound to the project and not to the caller's token, which may end with the mission that
        // is to be replaced.
        co_await WaitUntil(isAtRest, _project.Lifetime());
        Log::Info("[Network] Used remote profile");
        _profile.ReadRemoteFile(remote);
        // Compares pointers: unless the profile now holds this very object, it was not taken over,
        // and there is neither an upload nor a restart.
        if (_profile.ExportForRemote() != remote) co_return;
        // Set before the look for a mission, since without one the method ends just below and
        // later saves still have to go up.
        _canUpload = true;

        MissionChangeController* const missions = MissionChanger();
        if (!missions) co_return;
        Log::Info("[Network] Force reload mission after profile changed");
        co_await missions->RestartGameAsync();
    } catch (...) {
        Log::Exception("[Network] Taking the remote save");
    }
}

// Sends the present save if the login is ready and the comparison holds. With _canUpload true and
// _hasBeenAway true, isCompared is false and the log shows that value, not the field.
Task<> RemoteStorageController::UploadProfileAsync() {
    const bool isCompared = _canUpload && !_hasBeenAway;
    if (!IsLoggedIn() || !isCompared) {
        const std::string state = Enums::Name(_system.GetValue<CRemoteLoginState>());
        co_return Log::Info("[Network] Cannot upload! _canUpload: {0}; Remote login state: {1}", isCompared, state);
    }
    Log::Info("[Network] Exporting for remote");
    // Exported at this moment, so what goes up is the profile as it is now, not as it was when the
    // save completed.
    const std::shared_ptr<ProfileStorage> save = _profile.ExportForRemote();
    Log::Info("Saving to profile service");
    co_await _store->SaveAsync(_serialization.Save(*save), _project.Lifetime());
}

} // namespace Client
