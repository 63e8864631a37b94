#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

#include <functional>

namespace Vantor {
struct CoreConfig;
class PlayerProfileService;
class ViewManager;
} // namespace Vantor

namespace Client {

class IPrivacyModel;

// Holds up the start of the game until the player has accepted the privacy policy and the terms of use.
class PrivacyController {
public:
    PrivacyController(IPrivacyModel& model, PlayerProfileService& profile, const CoreConfig& config, ViewManager& views)
        : _model(model), _profile(profile), _config(config), _views(views) {}

    // Ends at once where consent is on record. The function is for the player's answer about tracking, which no
    // platform of the game asks for: it is never called.
    Task<> CheckAndShowPrivacyAsync(CancellationToken token, const std::function<void(bool isConfirmed)>& analytics);

    // In the browser, in the player's language
    void OpenPrivacy() const;
    void OpenLicence() const;

private:
    Task<> AskForConsentAsync(CancellationToken token);

    IPrivacyModel& _model;
    PlayerProfileService& _profile;
    const CoreConfig& _config;
    ViewManager& _views;
};

} // namespace Client
