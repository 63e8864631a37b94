#pragma once

#include "framework/sound/fade_audio_source.h"
#include "framework/sound/sound_ref.h"

#include <map>

namespace Vantor {

// Where the sounds of the program come from, as the template "SoundManager" sets it up. It outlives all scenes.
class SceneSoundManager : public Engine::Behaviour {
public:
    static constexpr auto AssetName = "SoundManager";
    static void Describe(TypeRegistry& types);

    Engine::Ref<FadeAudioSource> MusicPlayer;
    Engine::Ref<Engine::SoundSource> SoundPlayer; // for all effects

    // The value of the mixer that each kind of effect obeys. Kinds without one are always as loud as their clips.
    std::map<MixerType, std::string> MixerGroups;
};

} // namespace Vantor
