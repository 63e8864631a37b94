/*
 * Builds a 16-bit PCM WAV in memory, the samples first because the header needs their size.
 */
#pragma once

#include <cmath>
#include <string>

// A WAV file with a steady note of half the full strength.
inline std::string Note(float seconds, int channels = 1, int rate = 44100) {
    // Lowest byte first, as WAV wants it: number(44100, 4) gives 44 AC 00 00 in hex.
    const auto number = [](int value, int bytes) {
        std::string text;
        for (int i = 0; i < bytes; ++i) text += static_cast<char>(value >> (8 * i));
        return text;
    };
    std::string samples;
    for (int i = 0; i < seconds * static_cast<float>(rate); ++i) {
        const auto sample = static_cast<int>(16000 * std::sin(i * 0.1));
        for (int k = 0; k < channels; ++k) samples += number(sample, 2);
    }
    const int size = static_cast<int>(samples.size());
    // The 36 counts what follows the RIFF size field besides the samples: 4 bytes for WAVE, 24 for
    // the fmt chunk and 8 for the data header.
    return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(channels, 2) +
           number(rate, 4) + number(rate * channels * 2, 4) + number(channels * 2, 2) + number(16, 2) + "data" +
           number(size, 4) + samples;
}
