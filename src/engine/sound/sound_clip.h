#pragma once

#include "engine/assets.h"

#include <array>
#include <cstdint>
#include <memory>
#include <span>

namespace Engine {

// What both ears hear at one moment: left and right, -32768 to 32767.
using StereoSample = std::array<std::int16_t, 2>;

// A sound from content/sounds: an effect of a moment, or music of minutes. It is decoded as it is played, so loading
// one takes no time. Only short ones are kept for the next time.
class SoundClip {
public:
    static constexpr std::string_view Folders = "sounds";
    explicit SoundClip(const AssetFile& file);
    ~SoundClip();

    float Seconds() const;

    // For those who make it heard: up to `most` samples from a place on, none behind the end. They last until the next
    // call.
    std::span<const StereoSample> Samples(std::size_t from, std::size_t most) const;
    int Rate() const { return _rate; } // so many of them a second

private:
    struct Decoder;

    int _rate = 1;
    std::unique_ptr<Decoder> _decoder;
};

} // namespace Engine
