/*
 * Copies the stored login into the system context at the start, and writes it back to the
 * preferences when one of its two components is added.
 */
#include "services/remote/login/network_ecs_model.h"

#include "ecs/contexts/system_context.h"
#include "services/remote/login/login_components.h"

namespace Client {

void NetworkEcsModel::Initialize() {
    _system.SetFlag<CEnableLoginByTutorial>(_isEnabled.Value());
    // The state is not stored: a login has to be confirmed anew in each run.
    _system.Set<CRemoteLoginState>(RemoteLoginState::Unknown);
    _system.Set<CRemoteUserId>(_user.Value());
    for (QEcs::Group* group : {&_system.AllOf<CEnableLoginByTutorial>(), &_system.AllOf<CRemoteUserId>()})
        _changes.push_back(group->OnEntityAdded.Subscribe([this](QEcs::Entity&, QEcs::AnyComponent) { Write(); }));
}

void NetworkEcsModel::Write() {
    _isEnabled.SetValue(_system.Has<CEnableLoginByTutorial>());
    _user.SetValue(_system.GetValue<CRemoteUserId>());
}

} // namespace Client
