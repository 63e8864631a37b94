#pragma once

#include "ecs/components/component.h"
#include "services/remote/login/remote_user_id.h"

// What the system context knows of the player's login.
namespace Client {

enum class RemoteLoginState { Unknown, Ready, Disabled };

struct CRemoteLoginState : ValueComponent<RemoteLoginState>, IUnique {};
struct CRemoteUserId : ValueComponent<std::optional<RemoteUserId>>, IUnique {}; // of this login, or the last one

struct CEnableLoginByTutorial : IComponent, IUnique {};       // the game may log in by itself
struct CDisableAutoLoginThisSession : IComponent, IUnique {}; // but the player has backed out in this run

} // namespace Client
