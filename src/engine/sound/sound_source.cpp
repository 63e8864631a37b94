/*
 * Starts sounds and counts how much of each has been played, so they end in time without a
 * listener. Start announces a sound through the mixer and shares it with whoever listens;
 * LateUpdate then keeps its volume and pitch current and drops it when it is over.
 */
#include "engine/sound/sound_source.h"

#include "base/time/clock.h"
#include "engine/scene/behaviour_type.h"

#include <cmath>

namespace Engine {

void SoundSource::Describe(TypeRegistry& types) {
    BehaviourType<SoundSource>(types, "Engine.SoundSource")
        .Field("_clip", &SoundSource::Clip)
        .Field("_volume", &SoundSource::_volume)
        .Field("_loops", &SoundSource::Loops)
        .Field("_group", &SoundSource::Group)
        .Field("_playsAtOnce", &SoundSource::_playsAtOnce);
}

void SoundSource::OnEnable() {
    if (_playsAtOnce) Play();
}

void SoundSource::Play() {
    if (const auto before = _own.lock()) before->IsStopped = true;
    _own = Start(Clip, 1, Loops);
}

void SoundSource::PlayOnce(const Asset<SoundClip>& clip, float volume) { Start(clip, volume, false); }

void SoundSource::Stop() {
    // Tells whoever still shares the sound that it was cut short, which dropping it would not.
    for (const Playing& playing : _playing) playing.Heard->IsStopped = true;
    _playing.clear();
}

std::shared_ptr<Sound> SoundSource::Start(const Asset<SoundClip>& clip, float volume, bool loops) {
    if (!clip || !IsActive()) return nullptr;
    const auto sound = std::make_shared<Sound>(Sound{clip, loops});
    // Before the event, so that a listener finds the right volume and pitch at once.
    Adjust(*sound, volume);
    _playing.push_back({sound, volume, Clock::Real()});
    Mixer::Started.Raise(sound);
    return sound;
}

void SoundSource::LateUpdate() {
    std::erase_if(_playing, [&](Playing& playing) {
        Sound& sound = *playing.Heard;
        const double now = Clock::Real();
        if (!Mixer::IsPaused) playing.Seconds += static_cast<float>(now - playing.Since) * sound.Pitch;
        // Moves on during a pause too, or the whole pause would count as played afterwards.
        playing.Since = now;
        Adjust(sound, playing.Volume);
        return sound.IsStopped || (!sound.Loops && playing.Seconds >= sound.Clip->Seconds());
    });
}

void SoundSource::Adjust(Sound& sound, float volume) const {
    const float decibels = Group.empty() ? 0 : Mixer::Get(Group);
    const bool isSilent = IsMuted || decibels <= Mixer::Silence;
    // -20 decibels give a factor of 0.1. Silence would still give 0.0001, hence the cut to 0.
    sound.Volume = isSilent ? 0 : std::clamp(_volume * volume * std::pow(10.0f, decibels / 20), 0.0f, 1.0f);
    sound.Pitch = std::max(Pitch, 0.0f);
}

} // namespace Engine
