#pragma once

#include "engine/sound/sound_source.h"

namespace Vantor {

// Plays music on the sound source of its object: one clip fades away, and then the next one fades in.
class FadeAudioSource : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Goes over to another clip, at once when nothing is playing.
    void Fade(Engine::Asset<Engine::SoundClip> clip, float volume = 1, bool loops = false);
    void Play(); // the source's own clip from its beginning, fading in
    void Stop(); // at once
    bool IsFadingOut() const { return _state == FadeState::FadingOut; }

    float FadeOutThreshold = 0.05f; // the volume at which the next clip follows
    float FadeSpeed = 0.05f;        // by which the volume changes in each second of game time

private:
    void OnCreate() override;
    void Update() override;
    void FadeToNextClip();

    Engine::Ref<Engine::SoundSource> _audioSource;
    enum class FadeState { None, FadingOut, FadingIn } _state = FadeState::None;
    Engine::Asset<Engine::SoundClip> _nextClip;
    bool _nextClipLoops = false;
    float _fullVolume = 1; // at which the fading in ends
};

} // namespace Vantor
