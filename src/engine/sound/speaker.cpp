#include "engine/sound/speaker.h"

#include "base/log.h"
#include "engine/app.h"
#include "engine/sound/mixer.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <bit>
#include <chrono>
#include <thread>
#include <utility>

namespace Engine {

namespace {

// One sound on its way out. It is handed over in pieces, a little ahead of what is heard.
class Voice {
public:
    explicit Voice(std::shared_ptr<const Sound> sound) : _sound(std::move(sound)) { Connect(); }
    ~Voice() { Disconnect(); }
    Voice(const Voice&) = delete;

    // To the device that is open. Without one it waits, and goes on where it was on the next.
    void Connect() {
        alGenSources(1, &_source);
        _free.resize(4);
        alGenBuffers(static_cast<ALsizei>(_free.size()), _free.data());
        alSourcei(_source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    }
    void Disconnect() {
        _place -= std::min(_place, Get(AL_BUFFERS_QUEUED) * QuarterSecond());
        alSourceStop(_source);
        TakeBack();
        alDeleteSources(1, &_source);
        alDeleteBuffers(static_cast<ALsizei>(_free.size()), _free.data());
    }

    bool IsHeard() const { return _sound->Volume > 0; }
    bool IsForgotten() const { return _sound.use_count() == 1; } // its time is over, though the device may rest

    // Once a frame, until it returns false: then nothing more is to be heard.
    bool Update() {
        if (IsForgotten() && !IsHeard()) return false;
        alSourcef(_source, AL_GAIN, _sound->IsStopped ? 0 : _sound->Volume);
        alSourcef(_source, AL_PITCH, _sound->Pitch);
        const bool isPlaying = Get(AL_SOURCE_STATE) == AL_PLAYING;
        TakeBack();
        if (!_free.empty()) HandOver();
        const bool hasMore = Get(AL_BUFFERS_QUEUED) > 0;
        if (hasMore && !isPlaying) alSourcePlay(_source); // for the first time, after a pause, or after a long frame
        if (_sound->IsStopped) --_framesToFade;
        return hasMore && _framesToFade > 0;
    }

    void Pause() const { alSourcePause(_source); }

private:
    ALint Get(ALenum what) const {
        ALint value = 0;
        alGetSourcei(_source, what, &value);
        return value;
    }

    void TakeBack() {
        for (ALint played = Get(AL_BUFFERS_PROCESSED); played > 0; --played)
            alSourceUnqueueBuffers(_source, 1, &_free.emplace_back());
    }

    std::size_t QuarterSecond() const { return _sound->Clip->Rate() / 4; }

    void HandOver() {
        const SoundClip& clip = *_sound->Clip;
        std::span<const StereoSample> piece = clip.Samples(_place, QuarterSecond());
        if (piece.empty() && _sound->Loops) piece = clip.Samples(_place = 0, QuarterSecond());
        if (piece.empty()) return;
        _place += piece.size();
        alBufferData(
            _free.back(), AL_FORMAT_STEREO16, piece.data(), static_cast<ALsizei>(piece.size_bytes()), clip.Rate());
        alSourceQueueBuffers(_source, 1, &_free.back());
        _free.pop_back();
    }

    const std::shared_ptr<const Sound> _sound;
    std::size_t _place = 0; // in the clip
    ALuint _source = 0;
    std::vector<ALuint> _free;
    int _framesToFade = 3; // when it is stopped, since a sound that is cut off clicks
};

} // namespace

struct Speaker::System {
    explicit System(Output output) : _output(output) { Open(); }
    ~System() {
        Voices.clear();
        alcMakeContextCurrent(nullptr);
    }

    // What is over by the time that there is a device again is heard no more.
    void Reopen() {
        for (const auto& voice : Voices) voice->Disconnect();
        alcMakeContextCurrent(nullptr);
        Context.reset();
        Device.reset();
        Open();
        DropWhatIsOver();
        for (const auto& voice : Voices) voice->Connect();
        _presence = Gone;
        _isResting = false;
    }

    void Start(const std::shared_ptr<const Sound>& sound) {
        constexpr std::size_t most = 64; // nobody would hear one more
        if (Voices.size() < most) Voices.push_back(std::make_unique<Voice>(sound));
    }

    void Update() {
        if (!IsConnected()) return TryToReopen();
        constexpr float fadeStep = 0.2f;
        constexpr int framesToRest = 60;
        SetPresence(Mixer::IsPaused ? _presence - fadeStep : _presence < 0 ? 0 : _presence + fadeStep);
        const bool isPaused = _presence == Gone;
        if (isPaused)
            Pause();
        else
            std::erase_if(Voices, [](const auto& voice) { return !voice->Update(); });
        const bool isSilent =
            isPaused || std::ranges::none_of(Voices, [](const auto& voice) { return voice->IsHeard(); });
        _silentFrames = isSilent ? _silentFrames + 1 : 0;
        SetResting(_silentFrames > framesToRest);
    }

    // For a while without frames. The first one after that goes on with the sounds.
    void FallSilent() {
        if (_isResting) return;
        SetPresence(Gone);
        constexpr auto wayOut = std::chrono::milliseconds(100); // of what has been mixed already
        std::this_thread::sleep_for(wayOut);
        Pause();
        SetResting(true);
    }

    std::unique_ptr<ALCdevice, ALCboolean (*)(ALCdevice*)> Device{nullptr, alcCloseDevice};
    std::unique_ptr<ALCcontext, void (*)(ALCcontext*)> Context{nullptr, alcDestroyContext};
    std::vector<std::unique_ptr<Voice>> Voices;
    std::vector<Subscription> Subscriptions;

private:
    static constexpr float Gone = -0.4f; // after silence has had the time to come out

    void Open() {
        const bool isReal = _output == Output::Device;
        const ALCint real[] = {ALC_HRTF_SOFT, ALC_FALSE, 0};
        const ALCint memory[] = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_SHORT_SOFT,
            ALC_FREQUENCY, 44100, ALC_HRTF_SOFT, ALC_FALSE, 0};
        Device.reset(isReal ? alcOpenDevice(nullptr) : alcLoopbackOpenDeviceSOFT(nullptr));
        if (Device) Context.reset(alcCreateContext(Device.get(), isReal ? real : memory));
        alcMakeContextCurrent(Context.get());
    }

    // No longer once the sound server has ended.
    bool IsConnected() const {
        ALCint isConnected = ALC_FALSE;
        if (Context) alcGetIntegerv(Device.get(), ALC_CONNECTED, 1, &isConnected);
        return isConnected;
    }

    // Ever more rarely, for the device may be gone for good.
    void TryToReopen() {
        DropWhatIsOver();
        if (std::has_single_bit(++_framesWithout)) Reopen();
        if (Context) _framesWithout = 0;
    }

    void DropWhatIsOver() {
        std::erase_if(Voices, [](const auto& voice) { return voice->IsForgotten(); });
    }

    void SetPresence(float presence) {
        _presence = std::clamp(presence, Gone, 1.0f);
        alListenerf(AL_GAIN, Loudness * Mixer::Volume * std::max(_presence, 0.0f));
    }

    void Pause() const {
        for (const auto& voice : Voices) voice->Pause();
    }

    // Else the device would mix silence, which wakes the processor all the time.
    void SetResting(bool isResting) {
        if (std::exchange(_isResting, isResting) == isResting) return;
        (isResting ? alcDevicePauseSOFT : alcDeviceResumeSOFT)(Device.get());
    }

    const Output _output;
    unsigned _framesWithout = 0; // a device
    float _presence = 1;         // what is cut off, or begins in its middle, clicks; so pauses fade in and out
    int _silentFrames = 0;
    bool _isResting = false;
};

Speaker::Speaker(FrameLoop& loop, Output output) : _system(std::make_unique<System>(output)) {
    System& system = *_system;
    if (!system.Context) {
        Log::Warning("There is no sound device, so the game is silent");
        return;
    }
    system.Subscriptions.push_back(Mixer::Started.Subscribe([&](const auto& sound) { system.Start(sound); }));
    system.Subscriptions.push_back(loop.At(FrameStep::Draw).Subscribe([&] { system.Update(); }));
    system.Subscriptions.push_back(App::Paused.Subscribe([&](bool isPaused) {
        if (isPaused) system.FallSilent();
    }));
}

Speaker::~Speaker() = default;

void Speaker::Reopen() { _system->Reopen(); }

std::vector<StereoSample> Speaker::Record(int count) {
    std::vector<StereoSample> samples(static_cast<std::size_t>(count));
    alcRenderSamplesSOFT(_system->Device.get(), samples.data(), count);
    return samples;
}

} // namespace Engine
