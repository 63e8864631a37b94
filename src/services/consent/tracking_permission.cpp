/*
 * Answers questions about tracking without asking the player: requests are just logged, and the
 * identifier is empty.
 */
#include "services/consent/tracking_permission.h"

#include "base/log.h"
#include "engine/device/device.h"

namespace Client {

static void LogNoTracking() { Log::Info("Platform '{0}' not supported", Engine::Device::Platform()); }

void AppTrackingTransparency::RequestTrackingAuthorization() { LogNoTracking(); }

std::optional<std::string> AppTrackingTransparency::IdentifierForAdvertising() {
    LogNoTracking();
    return {};
}

Task<AuthorizationStatus> IDFAPlugin::ShowIDFAIfNeededAsync(CancellationToken) {
    // This differs from TrackingAuthorizationStatus, which stays at NOT_DETERMINED.
    co_return AuthorizationStatus::AUTHORIZED;
}

} // namespace Client
