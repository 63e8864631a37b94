#pragma once

#include "base/namespace.h"

#include <optional>
#include <string>

namespace Client {

enum class RemoteLoginType { EditorFake, SystemNative }; // any name that a developer types; the platform's own sign-in
enum class RemoteLoginPlatform { iOS, Android, Standalone };

// Who has logged in, and how.
struct RemoteUserId {
    static constexpr RemoteLoginPlatform CurrentPlatform = RemoteLoginPlatform::Android;

    RemoteLoginType LoginType = RemoteLoginType::EditorFake;
    std::string Login; // the account, as its provider names it
    RemoteLoginPlatform Platform = CurrentPlatform;

    bool operator==(const RemoteUserId&) const = default;
};

inline bool IsValid(const std::optional<RemoteUserId>& user) { return user && !user->Login.empty(); }

std::string ToText(const std::optional<RemoteUserId>& user); // "[Android: EditorFake/odo]"

} // namespace Client
