/*
 * Checks the tracks of each play list against the sound clips and the fading speed, and collects
 * the faults instead of stopping at the first, so that one run names them all.
 */
#include "base/text/format.h"
#include "engine/scene/template.h"
#include "framework/floor.h"
#include "framework/sound/scene_sound_manager.h"
#include "framework/sound/sound_service.h"

using namespace Engine;

namespace Vantor {

void CheckMusic(const IDbContext&, std::vector<std::string>& faults) {
    const auto manager = Assets::Get<Template>(SceneSoundManager::AssetName);
    // The time from full volume to 0: a FadeSpeed of 0.05 gives 1 / 0.05 = 20 s. SoundService
    // takes the same time off a track's length, and its loop ends if nothing is left.
    const float fadeSeconds = 1 / manager->Object().Find<SceneSoundManager>()->MusicPlayer->FadeSpeed;

    const auto config = Assets::Get<MusicPlayListConfig>(MusicPlayListConfig::AssetName);
    for (const auto& [list, tracks] : config->Lists) {
        const auto fault = [&](const std::string& text) {
            faults.push_back(Text::Format("{0}: {1}: {2}", MusicPlayListConfig::AssetName, list, text));
        };
        for (const std::string& track : tracks) {
            if (!Assets::Has<SoundClip>(track))
                fault(Text::Format("There is no '{0}' in {1}", track, SoundClip::Folders));
            else if (Assets::Get<SoundClip>(track)->Seconds() <= fadeSeconds)
                fault(Text::Format("'{0}' must last over {1:0} s, in which it fades away", track, fadeSeconds));
        }
    }
}

} // namespace Vantor
