#pragma once

#include "base/math/random.h"

#include <filesystem>
#include <utility>
#include <vector>

// What the recipes of sounds are made with. Loudness goes from 0 to 1, times are seconds, pitches Hertz.
namespace Sounds {

constexpr int Rate = 44100;

using Wave = std::vector<float>; // so many samples a second

// A value that changes with time, in straight lines from point to point: {{0, 0}, {0.01, 1}, {0.5, 0}}.
using Curve = std::vector<std::pair<float, float>>;

// Something that is struck rings in several tones at once, and each dies away in its own time.
struct Ringing {
    float Pitch, Loudness, Seconds;
};
Wave Ring(const std::vector<Ringing>& tones);

// A steady tone that may glide. `overtones` are as loud as its one, two, three… fold pitch.
Wave Sing(const Curve& pitch, const std::vector<float>& overtones);

// Wind, water and breath: noise around a pitch that may move. The wider, the less it sounds like a tone.
Wave Blow(const Curve& pitch, float width, Vantor::Random& random);

Wave Shape(Wave wave, const Curve& loudness);

// Waves laid over each other, for two ears.
class Mix {
public:
    // `side` is -1 for the left ear, 1 for the right one.
    void Add(float at, const Wave& wave, float loudness = 1, float side = 0);

    // The answer of a room: how much of it, and how long it lasts.
    void Echo(float loudness, float seconds);

    // Cuts it at that time and lays what follows over the beginning, so that it can go round without a seam.
    void CloseLoop(float seconds);

    // Fades the end and makes the loudest moment as loud as that.
    void Finish(float peak, float fadeSeconds = 0.01f);

    // Adds the ending: what lasts under a second is a WAV file, which the game opens much sooner than an OGG file.
    void Save(std::filesystem::path file, int channels) const;

private:
    Wave _ears[2];
};

} // namespace Sounds
