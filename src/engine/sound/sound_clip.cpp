#include "engine/sound/sound_clip.h"

#include "base/log.h"
#include "base/text/format.h"

#include <sndfile.h>

#include <algorithm>

namespace Engine {

struct SoundClip::Decoder {
    std::string Address;
    std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> File{nullptr, sf_close}; // until all has been read
    std::size_t Channels = 0;
    std::vector<StereoSample> Samples;

    void ReadUpTo(std::size_t end, std::size_t length) {
        if (end <= Samples.size()) return;
        Samples.reserve(length); // or growing would copy minutes of music within a frame
        const std::size_t missing = end - Samples.size();
        std::vector<std::int16_t> read(missing * Channels);
        const sf_count_t count = sf_readf_short(File.get(), read.data(), static_cast<sf_count_t>(missing));
        for (std::size_t i = 0; i < static_cast<std::size_t>(count) * Channels; i += Channels)
            Samples.push_back({read[i], read[i + Channels - 1]});
        if (Samples.size() < end) {
            Log::Error("The sound '{0}' is damaged, so a part of it is silent", Address);
            Samples.resize(length);
        }
        if (Samples.size() == length) File.reset();
    }
};

SoundClip::SoundClip(const AssetFile& file) : _decoder(std::make_unique<Decoder>(file.Address)) {
    SF_INFO info{};
    _decoder->File.reset(sf_open(file.Path.c_str(), SFM_READ, &info));
    if (!_decoder->File) throw FormatError(Text::Format("'{0}' is no sound: {1}", file.Address, sf_strerror(nullptr)));
    constexpr int mostSeconds = 3600;
    if (info.channels > 2 || info.frames <= 0 || info.frames / info.samplerate > mostSeconds)
        throw FormatError(Text::Format("The sound '{0}' needs an end, and one or two channels", file.Address));
    sf_command(_decoder->File.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
    _decoder->Channels = static_cast<std::size_t>(info.channels);
    _rate = info.samplerate;
    _length = static_cast<std::size_t>(info.frames);
}

SoundClip::~SoundClip() = default;

std::span<const StereoSample> SoundClip::Samples(std::size_t from, std::size_t most) const {
    if (from >= _length) return {};
    const std::size_t count = std::min(most, _length - from);
    _decoder->ReadUpTo(from + count, _length);
    return std::span(_decoder->Samples).subspan(from, count);
}

} // namespace Engine
