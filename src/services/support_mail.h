#pragma once

#include "engine/device/mail.h"

namespace Vantor {
struct CoreConfig;
class PlayerProfileService;
} // namespace Vantor

namespace Client {

// A mail to the support: a first line for the player to go on from, what the game runs on, the ids by which reports
// know the player, and the save. A save that cannot be read is logged and left out.
Engine::Mail WriteSupportMail(
    const CoreConfig& config, PlayerProfileService& profile, std::string_view bodyTerm, std::string_view analyticsIds);

} // namespace Client
