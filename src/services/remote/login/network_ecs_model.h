#pragma once

#include "base/services/service_hooks.h"
#include "framework/state/stored_value.h"
#include "services/remote/login/remote_user_id.h"

namespace QEcs {
class SystemContext;
}

namespace Client {

// Keeps the login from run to run. It stands in the preferences, since it decides which save is played.
class NetworkEcsModel : public IInitializable, public IDisposable {
public:
    NetworkEcsModel(QEcs::SystemContext& system, Preferences& preferences)
        : _system(system),
          _isEnabled(preferences, "NetworkEcsModel.CEnableLoginByTutorial"),
          _user(preferences, "NetworkEcsModel.CRemoteUserId") {}

    void Initialize() override;
    void Dispose() override { _changes.clear(); }

private:
    void Write();

    QEcs::SystemContext& _system;
    StoredValue<bool> _isEnabled;
    StoredValue<std::optional<RemoteUserId>> _user;
    std::vector<Subscription> _changes;
};

} // namespace Client
