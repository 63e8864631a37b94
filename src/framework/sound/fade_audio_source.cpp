/*
 * Changes the music by a small state machine that Update drives. Fade stores the next clip and, if
 * something is playing, lets the volume sink first; FadeToNextClip then swaps the clips, and Play
 * lets the volume rise to _fullVolume.
 */
#include "framework/sound/fade_audio_source.h"

#include "base/time/clock.h"
#include "framework/helpers/game_object_extensions.h"

using namespace Engine;

namespace Vantor {

void FadeAudioSource::OnCreate() {
    _audioSource = GetExistingComponent<SoundSource>(Object());
    // Fading in starts from the volume that is there, so the first clip begins in silence.
    _audioSource->SetVolume(0);
}

void FadeAudioSource::Fade(Asset<SoundClip> clip, float volume, bool loops) {
    if (!clip) return;
    _nextClip = std::move(clip);
    _nextClipLoops = loops;
    _fullVolume = volume;
    // A second call during the fading out just replaces the waiting clip, and the volume goes on
    // sinking from where it is.
    if (_audioSource->IsPlaying())
        _state = FadeState::FadingOut;
    else
        FadeToNextClip();
}

void FadeAudioSource::FadeToNextClip() {
    _audioSource->Clip = std::move(_nextClip);
    _audioSource->Loops = _nextClipLoops;
    Play();
}

void FadeAudioSource::Play() {
    _state = FadeState::FadingIn;
    _audioSource->Play();
}

void FadeAudioSource::Stop() {
    _state = FadeState::None;
    _audioSource->Stop();
    _audioSource->Clip = _nextClip = {};
}

void FadeAudioSource::Update() {
    if (!_audioSource->IsActive()) return;
    const float volume = _audioSource->Volume(), step = FadeSpeed * Clock::Delta();
    if (_state == FadeState::FadingOut) {
        // With the default values, the way from 1 down to 0.05 takes about 19 s.
        if (volume > FadeOutThreshold)
            _audioSource->SetVolume(volume - step);
        else
            FadeToNextClip();
    } else if (_state == FadeState::FadingIn) {
        if (volume < _fullVolume)
            _audioSource->SetVolume(std::min(volume + step, _fullVolume));
        else
            _state = FadeState::None;
    }
}

} // namespace Vantor
