#pragma once

#include "base/event.h"
#include "engine/sound/sound_clip.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

// A clip that is being played. Its source keeps it up to date until it ends.
struct Sound {
    const Asset<SoundClip> Clip;
    const bool Loops;
    float Volume = 0; // 0 to 1, with all that has a say in it except Mixer::Volume
    float Pitch = 1;
    bool IsStopped = false; // before its end
};

// What all sounds have in common. Sources form groups, and each group obeys a value that goes by its name:
//
//     Mixer::Set("Music_Volume", -12); // decibels: 0 is as loud as the clips are, -80 is silence
class Mixer {
public:
    static constexpr float Silence = -80;

    static void Set(std::string name, float decibels);
    static float Get(std::string_view name); // 0 until somebody has set it

    // Lie on top of the groups, for moments that belong to something else. A pause holds every sound where it is.
    static inline float Volume = 1;
    static inline bool IsPaused = false;

    static inline Event<const std::shared_ptr<const Sound>&> Started; // for whoever makes sounds heard
};

} // namespace Engine
