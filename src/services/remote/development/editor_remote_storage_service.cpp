/*
 * Keeps the save of a login in a local file, after a delay that imitates a network. Both calls
 * take the login from the system context. Without a valid one, a save is logged and dropped and a
 * load gives nothing.
 */
#include "services/remote/development/editor_remote_storage_service.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "ecs/contexts/system_context.h"
#include "services/remote/login/login_components.h"

namespace Client {

namespace {

constexpr float RemoteStoreSeconds = 0.5f;

IFileStorageOptions RemoteFileOptions(const DataFolder& data) {
    ReleaseStorageOptions options(data);
    options.Versions = VersionHandling::ExplicitFileName;
    return options;
}

// A login can be anything: "../odo" becomes "remote_%2E%2E%2Fodo".
std::string RemoteFileOf(const RemoteUserId& user) {
    constexpr std::string_view hex = "0123456789ABCDEF";
    std::string name = "remote_";
    // The byte must be unsigned, or one above 127 would give a negative index into hex. '.' is 46:
    // 46 / 16 = 2 and 46 % 16 = 14, hence "%2E". '%' is escaped too, so two logins cannot yield
    // the same name.
    for (const unsigned char c : user.Login) {
        const bool isLetter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
        if (isLetter || (c >= '0' && c <= '9') || c == '-' || c == '_')
            name += static_cast<char>(c);
        else
            name += {'%', hex[c / 16], hex[c % 16]};
    }
    return name;
}

} // namespace

EditorRemoteStorageService::EditorRemoteStorageService(QEcs::SystemContext& system, const DataFolder& data)
    : _system(system), _files(RemoteFileOptions(data)) {}

Task<> EditorRemoteStorageService::SaveAsync(std::string data, CancellationToken token) {
    // The login is copied before the delay, so a change of login meanwhile does not send the data
    // to another file.
    const std::optional<RemoteUserId> user = _system.GetValue<CRemoteUserId>();
    if (!IsValid(user)) co_return Log::Warning("[Network] Upload failed! Invalid id {0}", user);
    co_await RealDelay(RemoteStoreSeconds, token);
    co_await _files.Write(RemoteFileOf(*user), std::move(data));
}

Task<std::optional<std::string>> EditorRemoteStorageService::LoadAsync(CancellationToken token) {
    const std::optional<RemoteUserId> user = _system.GetValue<CRemoteUserId>();
    if (!IsValid(user)) co_return std::nullopt;
    co_await RealDelay(RemoteStoreSeconds, token);
    std::optional<std::string> data;
    _files.Read(RemoteFileOf(*user), [&](std::string_view contents) {
        // "ab\0\0" has its last other byte at 1, so 2 bytes stay. With nothing but zeros, npos + 1
        // wraps to 0 and the result is an empty string, not nullopt.
        data = contents.substr(0, contents.find_last_not_of('\0') + 1); // the cipher fills up with zeros
    });
    _files.SetWriteEnabled(true); // a read that failed has switched it off
    co_return data;
}

} // namespace Client
