/*
 * Plays effects on one shared source and music as a chain of shuffled tracks, and passes the
 * player's volumes to the mixer. Until InitializeAsync has loaded _playLists, ApplyVolumes and
 * PlayNextTrack do nothing; a list asked for before that is kept in _currentMusic and starts then.
 * PlayNextTrack begins a PlayTracksAsync loop, which takes addresses from TakeTrack and hands the
 * clips one by one to the FadeAudioSource.
 */
#include "framework/sound/sound_service.h"

#include "base/tasks/waits.h"
#include "base/text/text.h"
#include "core/collections.h"
#include "core/random_choice.h"
#include "engine/scene/template.h"
#include "engine/vibration.h"
#include "framework/flow/scene_loader.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/sound/scene_sound_manager.h"

#include <cmath>

using namespace Engine;

namespace Vantor {

SoundService::SoundService(Preferences& preferences, SceneLoader& scenes)
    : _sceneLoader(scenes),
      _soundFxVolume(preferences, "SoundService._soundFxVolume", 1),
      _musicVolume(preferences, "SoundService._musicVolume", 1),
      _vibrationEnabled(preferences, "SoundService._vibrationEnabled") {}

Task<> SoundService::InitializeAsync(CancellationToken token) {
    const Asset<Template> manager = co_await Assets::Load<Template>(SceneSoundManager::AssetName);
    token.ThrowIfCancelled();
    _sceneSoundManager = GetExistingComponent<SceneSoundManager>(Copy(manager));
    // New scenes bring sound sources that have not been told yet whether to be mute. If this is
    // raised before the play lists are there, both calls return at once.
    _scenesLoaded = _sceneLoader.ScenesLoaded.Subscribe([this] {
        ApplyVolumes();
        PlayNextTrack();
    });
    _playLists = co_await Assets::Load<MusicPlayListConfig>(MusicPlayListConfig::AssetName);
    token.ThrowIfCancelled();
    ApplyVolumes();
    PlayNextTrack();
}

// Volumes

void SoundService::SetSoundVolume(float volume) {
    if (volume == SoundVolume()) return;
    _soundFxVolume.SetValue(volume);
    ApplyVolumes();
}
void SoundService::SetMusicVolume(float volume) {
    if (volume == MusicVolume()) return;
    _musicVolume.SetValue(volume);
    ApplyVolumes();
    PlayNextTrack();
}
void SoundService::SetVibrationMode(bool isOn) {
    if (isOn != VibrationMode()) _vibrationEnabled.SetValue(isOn);
}

void SoundService::ApplyVolumes() {
    // The manager is set before the play lists, so this check covers its use below as well.
    if (!_playLists) return;
    // Straight in decibels: 1 gives 0 dB, 0 gives Mixer::Silence, and 0.5 gives half of that.
    const auto decibels = [](float volume) { return std::lerp(Mixer::Silence, 0.f, std::clamp(volume, 0.f, 1.f)); };
    Mixer::Set("SFX_Volume", decibels(SoundVolume()));
    Mixer::Set("Music_Volume", decibels(MusicVolume()));
    for (const Ref<SoundSource>& source : Scenes::FindAll<SoundSource>()) {
        // Sources outside the manager are just on or off, with the border at 0.5.
        if (!source->Tm().IsBelow(_sceneSoundManager->Tm())) source->IsMuted = SoundVolume() < 0.5f;
    }
}

// Effects

void SoundService::PlaySoundFx(const Asset<SoundClip>& clip, MixerType mixerType, float volume, float pitch) {
    if (!clip || !_sceneSoundManager) return;
    const auto& groups = _sceneSoundManager->MixerGroups;
    const auto group = groups.find(mixerType);
    SoundSource& player = *_sceneSoundManager->SoundPlayer;
    // Set for each effect, since the player is shared and would keep the group and pitch of the
    // last one.
    player.Group = group == groups.end() ? "" : group->second;
    player.Pitch = pitch;
    player.PlayOnce(clip, volume);
}

void SoundService::Vibrate() {
    if (VibrationMode()) Engine::Vibrate();
}

// Music

void SoundService::PlayMusic(std::string playListName, bool forcePlay) {
    if (playListName == _currentMusic && !forcePlay) return;
    _currentMusic = std::move(playListName);
    // An empty queue makes TakeTrack fill it from the new list.
    _musicQueue.clear();
    PlayNextTrack();
}

void SoundService::StopMusic() {
    _tracks.Cancel();
    _musicQueue.clear();
    if (_sceneSoundManager) _sceneSoundManager->MusicPlayer->Stop();
}

void SoundService::PlayNextTrack() {
    if (!_playLists) return;
    _tracks = {};
    PlayTracksAsync(_tracks.Token()).Forget();
}

// Each is asked for early enough for the one before to fade away until its end.
Task<> SoundService::PlayTracksAsync(CancellationToken token) {
    for (;;) {
        const std::string address = TakeTrack();
        if (address.empty()) {
            StopMusic();
            co_return;
        }
        Asset<SoundClip> track;
        try {
            track = co_await Assets::Load<SoundClip>(address);
        } catch (...) {
            Log::Exception("Cannot load music=" + address);
            co_return;
        }
        // The music may have been stopped during the load, and this loop must not start a track
        // after that.
        token.ThrowIfCancelled();
        const Ref<FadeAudioSource> player = _sceneSoundManager->MusicPlayer;
        player->Fade(track);
        // The new track begins when the one before has faded away, so its time is counted from
        // there.
        co_await WaitUntil([player] { return !player->IsFadingOut(); }, token);
        // A track of 180 s at a FadeSpeed of 0.05 gives 180 - 20 = 160 s until the next is asked
        // for.
        const float seconds = track->Seconds() - 1 / player->FadeSpeed;
        if (seconds <= 0) co_return;
        co_await RealDelay(seconds, token);
    }
}

// The address of the next one; none when there is nothing to play, or nobody wants to hear it.
std::string SoundService::TakeTrack() {
    // Without an address the loop calls StopMusic, so a volume of 0 ends the music instead of
    // playing it unheard.
    if (MusicVolume() == 0) return {};
    if (_musicQueue.empty()) {
        const auto list = std::ranges::find_if(
            _playLists->Lists, [&](const auto& one) { return Text::EqualsIgnoreCase(one.first, _currentMusic); });
        if (list == _playLists->Lists.end()) return {};
        // A copy, which is used up before the list is shuffled again, so each entry has its turn
        // once a round.
        _musicQueue = list->second;
        Shuffle(_musicQueue);
    }
    return _musicQueue.empty() ? "" : RemoveLast(_musicQueue);
}

} // namespace Vantor
