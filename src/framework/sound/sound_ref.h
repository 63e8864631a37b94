#pragma once

#include "engine/sound/sound_clip.h"

namespace Vantor {

// What kind of sound something is.
enum class MixerType { Master, Music, Sound, Gameplay, Bonus, Ui, Other };

// A sound that the file of a scene gives to a view: { "_type": "Gameplay", "_clip": "Building_Opened" }
struct SoundRef {
    MixerType Type = MixerType::Master;
    Engine::Asset<Engine::SoundClip> Clip; // may be missing
};

} // namespace Vantor
