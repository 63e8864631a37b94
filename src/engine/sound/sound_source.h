#pragma once

#include "engine/scene/behaviour.h"
#include "engine/sound/mixer.h"

#include <algorithm>

namespace Engine {

// Plays sounds: its own clip, and any number of others once. While it is disabled it is silent and plays nothing.
//
//     source->PlayOnce(coin, 0.5f);
//
// Sounds take their time whether somebody hears them or not, and whatever the speed of the game.
class SoundSource : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Play();                                                   // the clip, from its beginning
    void PlayOnce(const Asset<SoundClip>& clip, float volume = 1); // beside all that sounds already
    void Stop();                                                   // all of it
    bool IsPlaying() const { return !_playing.empty(); }

    Asset<SoundClip> Clip;
    bool Loops = false; // for the next Play

    // These hold for everything that sounds here.
    float Volume() const { return _volume; }
    void SetVolume(float volume) { _volume = std::clamp(volume, 0.0f, 1.0f); }
    float Pitch = 1; // 2 is an octave higher and takes half the time
    bool IsMuted = false;
    std::string Group; // names the value of the mixer that it obeys, if any

private:
    struct Playing {
        std::shared_ptr<Sound> Heard;
        float Volume;
        double Since;      // when it was last looked at, in real time
        float Seconds = 0; // of the clip that have been played
    };

    void OnEnable() override;
    void OnDisable() override { Stop(); }
    void LateUpdate() override;
    std::shared_ptr<Sound> Start(const Asset<SoundClip>& clip, float volume, bool loops);
    void Adjust(Sound& sound, float volume) const;

    float _volume = 1;
    bool _playsAtOnce = false; // as soon as it is enabled: for surf and the like
    std::vector<Playing> _playing;
    std::weak_ptr<Sound> _own; // the last one that Play began
};

} // namespace Engine
