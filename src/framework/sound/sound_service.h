#pragma once

#include "base/services/service_hooks.h"
#include "framework/flow/async_initializable.h"
#include "framework/sound/sound_ref.h"
#include "framework/state/stored_value.h"

#include <map>
#include <string>
#include <vector>

namespace Vantor {

class SceneLoader;
class SceneSoundManager;

// The lists of music, with the addresses of their tracks:
//
//     { "lists": { "Main_Theme": ["Main_Theme_1", "Main_Theme_2"] } }
struct MusicPlayListConfig {
    static constexpr auto AssetName = "MusicPlayListConfig";
    static constexpr std::string_view Folders = "configs";
    std::map<std::string, std::vector<std::string>> Lists;
};

// The game's effects and its music, as loud as the player wants them.
//
//     _sounds.PlaySoundFx(coin, MixerType::Gameplay);
//     _sounds.PlayMusic("Main_Theme", true); // its tracks in random order, on and on
//
// Until it is initialized it plays nothing.
class SoundService : public IAsyncInitializable, public IDisposable {
public:
    SoundService(Preferences& preferences, SceneLoader& scenes);

    // From 0, which is silence, to 1. The player's choice outlives the program.
    float SoundVolume() const { return _soundFxVolume.Value(); }
    float MusicVolume() const { return _musicVolume.Value(); }
    void SetSoundVolume(float volume);
    void SetMusicVolume(float volume);
    bool VibrationMode() const { return _vibrationEnabled.Value(); }
    void SetVibrationMode(bool isOn);

    // Beside all others. The pitch also holds for effects that still sound.
    void PlaySoundFx(
        const Engine::Asset<Engine::SoundClip>& clip, MixerType mixerType, float volume = 1, float pitch = 1);

    // A list by its name, whatever the letter case. The one that was asked for last is left as it is, unless it is
    // forced to begin anew.
    void PlayMusic(std::string playListName, bool forcePlay = false);
    void StopMusic();

    void Vibrate(); // the device, once, if the player allows it

    Task<> InitializeAsync(CancellationToken token) override;
    void Dispose() override { _tracks.Cancel(); }

private:
    void ApplyVolumes();
    void PlayNextTrack();
    Task<> PlayTracksAsync(CancellationToken token);
    std::string TakeTrack();

    SceneLoader& _sceneLoader;
    StoredValue<float> _soundFxVolume, _musicVolume;
    StoredValue<bool> _vibrationEnabled;

    Engine::Ref<SceneSoundManager> _sceneSoundManager;
    Engine::Asset<MusicPlayListConfig> _playLists;
    Subscription _scenesLoaded;

    std::string _currentMusic;            // the list that was asked for last
    std::vector<std::string> _musicQueue; // what is still to be played of it, the next one last
    CancellationSource _tracks;           // calls off the flow that plays them
};

} // namespace Vantor
