#pragma once

#include "base/time/frame_loop.h"
#include "engine/sound/sound_clip.h"

#include <memory>
#include <vector>

namespace Engine {

// Makes the sounds of the game heard. Without one the game is silent, and all else is the same. A machine without a
// sound device is told of in the log.
class Speaker {
public:
    enum class Output {
        Device,
        Memory, // for tests, which take from Record what would be heard
    };
    static constexpr float Loudness = 1.41f; // sounds are made to leave room for several at once, more than it takes

    explicit Speaker(FrameLoop& loop, Output output = Output::Device);
    ~Speaker();

    // Takes the device that the system has now, and goes on with what is playing. Happens by itself when the one in use
    // is lost, as when the sound server restarts.
    void Reopen();

    // The next part of it, at 44,100 samples a second.
    std::vector<StereoSample> Record(int count);

private:
    struct System;
    std::unique_ptr<System> _system;
};

} // namespace Engine
