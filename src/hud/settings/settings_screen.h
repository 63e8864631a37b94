/*
 * Drives a SettingsView through eight borrowed objects. The toggles are plain methods, while
 * choosing a language and contacting are coroutines that can outlast the click that starts them.
 * The class has no data of its own besides these references, so it holds no second copy of a
 * setting that could drift from a service.
 */
#pragma once

#include "hud/settings/settings_view.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
struct CoreConfig;
class DataFolder;
class PlayerProfileService;
class SoundService;
} // namespace Vantor

namespace Client {

class AnalyticsManager;
class EnergySaveService;
class RateUsController;

// Sound, picture and language, and the ways to the makers of the game. The services keep what the player chooses.
class SettingsScreen : public UIWindow<SettingsView> {
public:
    SettingsScreen(const CoreConfig& config, SoundService& sounds, QualityService& quality,
        EnergySaveService& energySave, const AnalyticsManager& analytics, PlayerProfileService& profile,
        const DataFolder& data, RateUsController& rating)
        : _config(config),
          _sounds(sounds),
          _quality(quality),
          _energySave(energySave),
          _analytics(analytics),
          _profile(profile),
          _data(data),
          _rating(rating) {}

    // The flags are joined, so HideCounters adds to the default style and does not replace it.
    ScreenStyle Style() const override { return ScreenStyle::Default | ScreenStyle::HideCounters; }

private:
    void OnShow() override;
    void Refresh();

    void ToggleSound();
    void ToggleMusic();
    void ToggleVibration();
    void ToggleQuality();
    Task<> ChooseLanguageAsync();
    Task<> ContactAsync();

    // Nothing here is owned: all eight objects have to outlive the screen.
    const CoreConfig& _config;
    SoundService& _sounds;
    QualityService& _quality;
    EnergySaveService& _energySave;
    const AnalyticsManager& _analytics;
    PlayerProfileService& _profile;
    const DataFolder& _data;
    RateUsController& _rating;
};

} // namespace Client
