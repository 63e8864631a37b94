/*
 * Computes sounds sample by sample and writes them to disk. Ring, Sing and Blow each make a mono
 * wave, Shape bends its loudness along a curve, and Mix::Add lays the results into two ears. Echo,
 * CloseLoop and Finish then rework the whole mix in place, so their order matters: Echo lengthens
 * it, CloseLoop folds what hangs over back in, and Finish sets the final peak before Save.
 */
#include "synth.h"

#include <sndfile.h>

#include <algorithm>
#include <cmath>
#include <complex>
#include <memory>
#include <numbers>
#include <stdexcept>

namespace Sounds {

namespace {

constexpr float Turn = 2 * std::numbers::pi_v<float>;

// Rounds down: 0.0015 seconds are 66 samples.
std::size_t Samples(float seconds) { return static_cast<std::size_t>(seconds * Rate); }

// Reads a curve from its beginning to its end.
class Reader {
public:
    // Keeps only a reference, so the curve must outlive the reader. It needs at least one point.
    explicit Reader(const Curve& curve) : _curve(curve) {}
    // Samples must be asked for in rising order, since `_next` never goes back. Before the first
    // point and after the last their values hold. Two points at the same time make a jump: the
    // loop passes both, so the division below never meets a zero span.
    float At(std::size_t sample) {
        const float time = static_cast<float>(sample) / Rate;
        while (_next < _curve.size() && _curve[_next].first <= time) ++_next;
        if (_next == 0) return _curve.front().second;
        if (_next == _curve.size()) return _curve.back().second;
        const auto [fromTime, from] = _curve[_next - 1];
        const auto [toTime, to] = _curve[_next];
        return std::lerp(from, to, (time - fromTime) / (toTime - fromTime));
    }

private:
    const Curve& _curve;
    std::size_t _next = 0;
};

} // namespace

Wave Ring(const std::vector<Ringing>& tones) {
    Wave wave;
    for (const auto& [pitch, loudness, seconds] : tones) {
        // A point that circles inwards. At the end a thousandth is left; at the start it needs a moment, or it clicks.
        const auto step = std::polar(std::exp(-6.9 / seconds / Rate), 2 * std::numbers::pi * pitch / Rate);
        // Starts on the real axis, so the imaginary part is a sine that begins at 0.
        std::complex<double> point = loudness;
        const std::size_t count = Samples(seconds), start = Samples(0.0015f);
        if (wave.size() < count) wave.resize(count);
        for (std::size_t i = 0; i < count; ++i) {
            const double begin = i < start ? static_cast<double>(i) / static_cast<double>(start) : 1;
            wave[i] += static_cast<float>(begin * point.imag());
            point *= step;
        }
    }
    return wave;
}

Wave Sing(const Curve& pitch, const std::vector<float>& overtones) {
    Wave wave(Samples(pitch.back().first));
    Reader pitches(pitch);
    double phase = 0;
    for (std::size_t i = 0; i < wave.size(); ++i) {
        // Adding up turns, instead of multiplying pitch by time, keeps the wave unbroken while the
        // pitch glides.
        phase += pitches.At(i) / Rate;
        // Dropping whole turns changes no overtone, as each is a whole multiple, and keeps the
        // number small enough for float.
        phase -= std::floor(phase);
        for (std::size_t k = 0; k < overtones.size(); ++k)
            wave[i] += overtones[k] * std::sin(Turn * static_cast<float>(phase) * static_cast<float>(k + 1));
    }
    return wave;
}

Wave Blow(const Curve& pitch, float width, Vantor::Random& random) {
    Wave wave(Samples(pitch.back().first));
    Reader pitches(pitch);
    float low = 0, band = 0;
    for (std::size_t i = 0; i < wave.size(); ++i) { // lets only a band of the noise through
        // How far the two states move per sample; this sets the pitch the filter resonates at.
        const float step = 2 * std::sin(Turn / 2 * pitches.At(i) / Rate);
        low += step * band;
        band += step * (random.Float(-1, 1) - low - width * band);
        // A narrow band lets less noise through but resonates longer; the root evens out the
        // loudness.
        wave[i] = band * std::sqrt(width);
    }
    return wave;
}

Wave Shape(Wave wave, const Curve& loudness) {
    Reader reader(loudness);
    for (std::size_t i = 0; i < wave.size(); ++i) wave[i] *= reader.At(i);
    return wave;
}

void Mix::Add(float at, const Wave& wave, float loudness, float side) {
    const std::size_t start = Samples(std::max(at, 0.0f));
    for (const int ear : {0, 1}) {
        // The squares of both shares add up to the square of the loudness, so a sound keeps its
        // strength wherever it sits: in the middle each ear gets 0.707 of it. `side` must stay
        // within -1 and 1, or a root turns negative.
        const float share = loudness * std::sqrt((ear == 0 ? 1 - side : 1 + side) / 2);
        Wave& own = _ears[ear];
        // Both ears grow alike; Echo and Save rely on that when they take the length from the
        // first.
        own.resize(std::max(own.size(), start + wave.size()));
        for (std::size_t i = 0; i < wave.size(); ++i) own[start + i] += share * wave[i];
    }
}

// Eight walls at different distances throw the sound back at each other, a little duller every time.
void Mix::Echo(float loudness, float seconds) {
    constexpr std::size_t walls = 8;
    // No two share a divisor, so the repeats rarely fall together.
    constexpr std::size_t distances[walls] = {1327, 1559, 1787, 1987, 2203, 2437, 2671, 2903};
    Wave lines[walls];
    float keep[walls], dull[walls] = {};
    for (std::size_t w = 0; w < walls; ++w) {
        lines[w].resize(distances[w]);
        // Loss per trip, so that a thousandth is left after `seconds`: with 1 second, the nearest
        // wall keeps about 0.81 and the farthest 0.64.
        keep[w] = std::pow(0.001f, static_cast<float>(distances[w]) / Rate / seconds);
    }
    const std::size_t count = _ears[0].size() + Samples(seconds);
    for (Wave& ear : _ears) ear.resize(count);
    for (std::size_t i = 0; i < count; ++i) {
        float back[walls], sum = 0;
        for (std::size_t w = 0; w < walls; ++w) {
            // The slot still holds what was written one full distance ago. Moving only partly
            // towards it smooths the sound, so high tones die sooner.
            dull[w] += 0.55f * (lines[w][i % distances[w]] - dull[w]);
            back[w] = keep[w] * dull[w];
            sum += back[w];
        }
        // Copied first, because the loop below adds the echo to these same samples.
        const float in[2] = {_ears[0][i], _ears[1][i]};
        for (std::size_t w = 0; w < walls; ++w) {
            // Taking off a quarter of the sum mixes all walls without adding energy: eight times 1
            // becomes eight times -1. Only `keep` and `dull` make the echo fade.
            lines[w][i % distances[w]] = in[w % 2] + back[w] - sum * 2 / walls;
            _ears[w % 2][i] += loudness * (w % 4 < 2 ? back[w] : -back[w]);
        }
    }
}

void Mix::CloseLoop(float seconds) {
    const std::size_t length = Samples(seconds);
    for (Wave& ear : _ears) {
        // The mix must reach at least to the cut.
        const std::size_t over = ear.size() - length;
        for (std::size_t i = 0; i < over; ++i) {
            const float share = static_cast<float>(i) / static_cast<float>(over);
            // The first sample becomes the one that followed the cut, so the end runs straight
            // into the beginning. Halfway through, both parts count 0.707.
            ear[i] = ear[i] * std::sqrt(share) + ear[length + i] * std::sqrt(1 - share);
        }
        ear.resize(length);
    }
}

void Mix::Finish(float peak, float fadeSeconds) {
    float most = 0;
    const std::size_t fade = Samples(fadeSeconds);
    for (Wave& ear : _ears) {
        // Runs backwards from the last sample, which becomes 0. With a fade of 0 nothing is
        // touched, which leaves a closed loop whole.
        for (std::size_t i = 0; i < std::min(fade, ear.size()); ++i)
            ear[ear.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
        for (const float sample : ear) most = std::max(most, std::abs(sample));
    }
    // One factor for both ears, measured after the fade, keeps the balance between them.
    for (Wave& ear : _ears) {
        for (float& sample : ear) sample *= peak / most;
    }
}

void Mix::Save(std::filesystem::path path, int channels) const {
    const bool isShort = _ears[0].size() < Rate;
    // Appends to the name as it stands, without a separator.
    path += isShort ? ".wav" : ".ogg";
    SF_INFO info{};
    info.samplerate = Rate;
    info.channels = channels;
    info.format = isShort ? SF_FORMAT_WAV | SF_FORMAT_PCM_16 : SF_FORMAT_OGG | SF_FORMAT_VORBIS;
    const std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> file(sf_open(path.c_str(), SFM_WRITE, &info), sf_close);
    if (!file) throw std::runtime_error(path.string() + ": " + sf_strerror(nullptr));
    double quality = 0.05; // enough for soft sounds
    // Has to come before the first write, when the encoder is set up.
    if (!isShort) sf_command(file.get(), SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    constexpr std::size_t part = 4096; // the encoder's stack does not hold much more at once
    for (std::size_t i = 0; i < _ears[0].size(); i += part) {
        Wave samples;
        for (std::size_t k = i; k < std::min(i + part, _ears[0].size()); ++k) {
            if (channels == 1) {
                samples.push_back((_ears[0][k] + _ears[1][k]) / 2);
            } else {
                samples.push_back(_ears[0][k]);
                samples.push_back(_ears[1][k]);
            }
        }
        // Counts single values, not pairs, so a full stereo part is 8192.
        sf_write_float(file.get(), samples.data(), static_cast<sf_count_t>(samples.size()));
    }
}

} // namespace Sounds
