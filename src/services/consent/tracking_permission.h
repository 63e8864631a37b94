#pragma once

#include "base/event.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

#include <optional>
#include <string>

// The permission to follow the player for advertisements. Only some phones know such a thing: on the game's platforms
// nobody is asked, there is no identifier, and nothing has to wait.
namespace Client {

enum class AuthorizationStatus { NOT_DETERMINED, RESTRICTED, DENIED, AUTHORIZED };

// What the platform offers.
struct AppTrackingTransparency {
    static AuthorizationStatus TrackingAuthorizationStatus() { return AuthorizationStatus::NOT_DETERMINED; }
    static void RequestTrackingAuthorization();
    static inline Event<AuthorizationStatus> OnAuthorizationRequestDone;
    static std::optional<std::string> IdentifierForAdvertising();

    // For advertisers who count installations without an identifier
    static void RegisterAppForAdNetworkAttribution() {}
    static void UpdateConversionValue(int) {}
};

// What a game needs of it.
struct IDFAPlugin : private AppTrackingTransparency {
    using AppTrackingTransparency::IdentifierForAdvertising;
    using AppTrackingTransparency::TrackingAuthorizationStatus;

    static Task<AuthorizationStatus> ShowIDFAIfNeededAsync(CancellationToken token);
};

} // namespace Client
