#pragma once

#include "base/tasks/task.h"

#include <string>

namespace Vantor {
struct CoreConfig;
class DataFolder;
class PlayerProfileService;
class ScreenManager;
} // namespace Vantor

namespace Client {

// Hands a mail to the support to the player's mail program, and tells the player when there is none.
class EmailDispatchController {
public:
    EmailDispatchController(
        const CoreConfig& config, PlayerProfileService& profile, ScreenManager& screens, const DataFolder& data)
        : _config(config), _profile(profile), _screens(screens), _data(data) {}

    Task<> SendEmailToSupportAsync(std::string bodyTerm, std::string analyticsId);

private:
    const CoreConfig& _config;
    PlayerProfileService& _profile;
    ScreenManager& _screens;
    const DataFolder& _data;
};

} // namespace Client
