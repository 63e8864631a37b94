/*
 * Decodes a sound file through libsndfile, piece by piece, into stereo samples. The constructor
 * opens it, turns down what cannot be played and decides whether the clip is kept. Samples trims a
 * request to the clip's length, has the decoder bring its window of samples there, and returns a
 * view into that window. A kept clip grows the window until the file can be closed; the others
 * replace it.
 */
#include "engine/sound/sound_clip.h"

#include "base/log.h"
#include "base/text/format.h"

#include <sndfile.h>

#include <algorithm>
#include <utility>

namespace Engine {

struct SoundClip::Decoder {
    std::string Address;
    std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> File{nullptr, sf_close}; // as long as there is something to read
    std::size_t Channels = 0, Length = 0;
    bool IsKept = false; // from its beginning on
    bool IsDamaged = false;
    std::size_t First = 0; // of the samples; the file goes on behind the last one
    std::vector<StereoSample> Samples;

    void Read(std::size_t from, std::size_t end) {
        if (from >= First && end <= First + Samples.size()) return;
        if (IsKept) {
            Samples.reserve(Length); // or growing would copy it
        } else {
            const std::size_t next = First + Samples.size();
            // Playing straight on needs no seek. After damage the window was filled up with
            // silence, so the file may stand elsewhere.
            if (from != next || IsDamaged) sf_seek(File.get(), static_cast<sf_count_t>(from), SF_SEEK_SET);
            First = from;
            Samples.clear();
        }
        // For a kept clip this includes what lies before `from`: with 1000 samples there, a
        // request for 3000 to 4000 decodes 3000 more.
        const std::size_t missing = end - First - Samples.size();
        std::vector<std::int16_t> read(missing * Channels);
        const sf_count_t count = sf_readf_short(File.get(), read.data(), static_cast<sf_count_t>(missing));
        // With one channel both indices are the same, so both ears get that sample.
        for (std::size_t i = 0; i < static_cast<std::size_t>(count) * Channels; i += Channels)
            Samples.push_back({read[i], read[i + Channels - 1]});
        // Silence fills the gap, or the view that Samples returns would reach past the window.
        if (First + Samples.size() < end) {
            if (!std::exchange(IsDamaged, true))
                Log::Error("The sound '{0}' is damaged, so a part of it is silent", Address);
            Samples.resize(end - First);
        }
        if (IsKept && Samples.size() == Length) File.reset();
    }
};

SoundClip::SoundClip(const AssetFile& file) : _decoder(std::make_unique<Decoder>(file.Address)) {
    SF_INFO info{};
    _decoder->File.reset(sf_open(file.Path.c_str(), SFM_READ, &info));
    if (!_decoder->File)
        throw FormatError(Text::Format("'{0}' is not a sound: {1}", file.Address, sf_strerror(nullptr)));
    constexpr int mostSeconds = 3600, mostSecondsKept = 5;
    if (info.channels > 2 || info.frames <= 0 || info.frames / info.samplerate > mostSeconds)
        throw FormatError(Text::Format("The sound '{0}' needs an end, and one or two channels", file.Address));
    sf_command(_decoder->File.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
    _decoder->Channels = static_cast<std::size_t>(info.channels);
    _decoder->Length = static_cast<std::size_t>(info.frames);
    // In whole seconds: 4.9 counts as 4 and is kept, 5.0 is not.
    _decoder->IsKept = info.frames / info.samplerate < mostSecondsKept;
    _rate = info.samplerate;
}

SoundClip::~SoundClip() = default;

float SoundClip::Seconds() const { return static_cast<float>(_decoder->Length) / static_cast<float>(_rate); }

std::span<const StereoSample> SoundClip::Samples(std::size_t from, std::size_t most) const {
    if (from >= _decoder->Length) return {};
    const std::size_t count = std::min(most, _decoder->Length - from);
    _decoder->Read(from, from + count);
    return std::span(_decoder->Samples).subspan(from - _decoder->First, count);
}

} // namespace Engine
