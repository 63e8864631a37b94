#pragma once

#include "framework/sound/sound_service.h"

namespace Vantor {

// Plays the sounds of buttons and windows, in the UI's group of the mixer.
class UISoundPlayer {
public:
    explicit UISoundPlayer(SoundService& soundService) : _soundService(soundService) {}

    void Play(const Engine::Asset<Engine::SoundClip>& sound) { _soundService.PlaySoundFx(sound, MixerType::Ui); }

private:
    SoundService& _soundService;
};

} // namespace Vantor
