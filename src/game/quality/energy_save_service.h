#pragma once

#include "framework/state/stored_value.h"

namespace Client {

// Spares the battery by showing 30 frames a second in place of 60. The player's choice is kept.
class EnergySaveService {
public:
    explicit EnergySaveService(Preferences& preferences) : _useLowFps(preferences, "EnergySaving") {}

    bool UseLowFPS() const { return _useLowFps.Value(); }
    void SetUseLowFPS(bool isLow);

    // At the start of the game; a change does it by itself.
    void ApplyEnergySavingSettings() const;

private:
    StoredValue<bool> _useLowFps;
};

} // namespace Client
