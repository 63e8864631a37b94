/*
 * Tests sounds in two ways: by frames alone, where a source keeps its time without a device, and
 * through a Speaker that writes to memory, where the samples themselves are measured. Bell lasts
 * half a second and Surf two, which at 60 frames a second are 30 and 120 frames; the frame counts
 * in the tests rest on these. The Mixer's volume and pause are shared by the whole program and so
 * are put back after each test.
 */
#include "engine/app.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "engine/sound/sound_source.h"
#include "engine/sound/speaker.h"
#include "harness/checks/log_lines.h"
#include "harness/scene_test.h"
#include "harness/surroundings/note.h"

#include <gmock/gmock.h>

#include <cmath>

using namespace Engine;
using testing::AllOf;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::Ge;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Le;

namespace {

class SoundTest : public SceneTest {
protected:
    SoundTest() {
        Content.Add("sounds/Bell.wav", Note(0.5f));
        Content.Add("sounds/Surf.wav", Note(2, 2));
        _source->Clip = Assets::Get<SoundClip>("Bell");
    }
    ~SoundTest() override {
        Mixer::Volume = 1;
        Mixer::IsPaused = false;
    }

    Ref<SoundSource> _source = NewObject("Belfry")->Add<SoundSource>();
};

TEST_F(SoundTest, ClipsTakeTheirTimeWithoutASpeaker) {
    EXPECT_FLOAT_EQ(_source->Clip->Seconds(), 0.5f);
    _source->Play();
    Frames.Run(29);
    EXPECT_TRUE(_source->IsPlaying());
    Frames.Run(2);
    EXPECT_FALSE(_source->IsPlaying());

    _source->Pitch = 0.5f;
    _source->Play();
    // Half the pitch takes twice the time: Bell is over after 1 second, but Surf needs 4, so the
    // source still plays after 3.
    _source->PlayOnce(Assets::Get<SoundClip>("Surf"));
    Frames.Run(3 * 60);
    EXPECT_TRUE(_source->IsPlaying());
    _source->Stop();
    EXPECT_FALSE(_source->IsPlaying());

    _source->Loops = true;
    _source->Play();
    Frames.Run(3 * 60);
    EXPECT_TRUE(_source->IsPlaying());
    _source->SetEnabled(false);
    EXPECT_FALSE(_source->IsPlaying());
    _source->Play();
    EXPECT_FALSE(_source->IsPlaying());
}

TEST_F(SoundTest, APauseHoldsTheirPlaces) {
    _source->Play();
    Frames.Run(20);
    Mixer::IsPaused = true;
    Frames.Run(120);
    EXPECT_TRUE(_source->IsPlaying());
    Mixer::IsPaused = false;
    // The 120 paused frames do not count: 20 and 8 make 28, still inside the 30 of Bell, and 4
    // more make 32.
    Frames.Run(8);
    EXPECT_TRUE(_source->IsPlaying());
    Frames.Run(4);
    EXPECT_FALSE(_source->IsPlaying());
}

TEST_F(SoundTest, FilesSetThemUpAndBrokenOnesAreLogged) {
    Content.Add("sounds/Broken.ogg", "no sound at all");
    Content.Add("templates/Shore.json", R"({"object": {"name": "Shore", "children": [
        {"name": "Surf", "with": [{"type": "SoundSource", "_clip": "Surf", "_playsAtOnce": true}]},
        {"name": "Gulls", "with": [{"type": "SoundSource", "_clip": "Broken", "_playsAtOnce": true}]}]}})");
    const LogLines errors;
    const auto sources = Copy(Assets::Get<Template>("Shore"))->FindBelow<SoundSource>();
    EXPECT_TRUE(sources.at(0)->IsPlaying());
    EXPECT_FALSE(sources.at(1)->IsPlaying());
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("'Broken' is not a sound")));
}

TEST(GameSounds, AreWhole) {
    const LogLines errors;
    // Without this the loop would also pass on an empty list.
    EXPECT_THAT(Assets::Addresses<SoundClip>(), Contains("Main_Theme_1"));
    for (const std::string& address : Assets::Addresses<SoundClip>()) {
        const Asset<SoundClip> clip = Assets::Get<SoundClip>(address);
        const std::span all = clip->Samples(0, std::string::npos);
        const std::vector<StereoSample> whole(all.begin(), all.end());
        EXPECT_FALSE(whole.empty()) << address;
        // Reads from the middle, then back at the start, then ahead to a third, so a clip has to
        // give the same samples after a jump as it does in one go.
        for (const std::size_t from : {whole.size() / 2, std::size_t(0), whole.size() / 3})
            EXPECT_TRUE(std::ranges::equal(clip->Samples(from, 999), std::span(whole).subspan(from, 999))) << address;
    }
    EXPECT_THAT(errors.Lines, IsEmpty());
}

// What is heard

class SpeakerTest : public SoundTest {
protected:
    // Runs so many frames and tells how loud they are: 1 for the note as it is.
    float Hear(int frames = 6) {
        double sum = 0;
        for (int i = 0; i < frames; ++i) {
            Frames.Run();
            for (const StereoSample& sample : _speaker.Record(44100 / 60)) {
                sum += sample[1] * sample[1];
                _steepest = std::max(_steepest, std::abs(sample[1] - std::exchange(_last, sample[1])));
            }
        }
        // The mean square of a sine is half its squared peak, so twice the mean gives the peak
        // back; it is then set against 16000 and the speaker's own loudness. A frame is 44100 / 60
        // = 735 samples.
        return static_cast<float>(std::sqrt(2 * sum / (frames * 44100 / 60)) / 16000) / Speaker::Loudness;
    }

    Speaker _speaker{Frames.Loop, Speaker::Output::Memory};
    int _last = 0, _steepest = 0; // change from one sample to the next
};

TEST_F(SpeakerTest, PlaysClipsToTheirEndsAndLoopsWithoutAGap) {
    _source->Play();
    EXPECT_NEAR(Hear(29), 1, 0.02f);
    Hear(2);
    EXPECT_NEAR(Hear(), 0, 0.001f);

    _source->Loops = true;
    _source->Play();
    // Measured frame by frame over six rounds of the clip, so that a gap at the seam is not lost
    // in an average.
    for (int i = 0; i < 180; ++i) EXPECT_NEAR(Hear(1), 1, 0.05f);
    _source->Stop();
    Hear(2);
    EXPECT_NEAR(Hear(), 0, 0.001f);
}

TEST_F(SpeakerTest, IsAsLoudAsSourceGroupAndMixerSay) {
    _source->Loops = true;
    _source->Group = "SpeakerTest";
    _source->Play();
    const auto hear = [&] {
        Hear(2);
        return Hear();
    };
    _source->SetVolume(0.5f);
    EXPECT_NEAR(hear(), 0.5f, 0.02f);
    Mixer::Set("SpeakerTest", -6);
    EXPECT_NEAR(hear(), 0.25f, 0.02f);
    Mixer::Volume = 0.5f;
    // The source's 0.5, about 0.5 for the group's -6 decibels and the mixer's 0.5 multiply to
    // 0.125.
    EXPECT_NEAR(hear(), 0.125f, 0.01f);
    Mixer::Set("SpeakerTest", Mixer::Silence);
    EXPECT_NEAR(hear(), 0, 0.001f);
    _source->Group = "";
    EXPECT_NEAR(hear(), 0.25f, 0.02f);
    _source->IsMuted = true;
    EXPECT_NEAR(hear(), 0, 0.001f);
}

TEST_F(SpeakerTest, IsSilentInPausesAndInTheBackground) {
    _source->PlayOnce(Assets::Get<SoundClip>("Surf"));
    Hear(1);
    _steepest = 0;
    EXPECT_GT(Hear(), 0.9f);
    // The steepest step of the plain sound. Stopping and going on must stay within a fifth above
    // it, so the sound has to fade and cannot simply be cut.
    const int usual = _steepest;
    Mixer::IsPaused = true;
    Hear(8);
    EXPECT_NEAR(Hear(300), 0, 0.001f);
    Mixer::IsPaused = false;
    Hear(8);
    EXPECT_GT(Hear(), 0.9f);
    EXPECT_LT(_steepest, usual * 1.2f) << "what is cut off ticks";

    App::Paused.Raise(true);
    _speaker.Record(4410);
    EXPECT_THAT(_speaker.Record(44100), Each(Each(AllOf(Ge(-1), Le(1)))));
    App::Paused.Raise(false);
    Hear(8);
    // By the end of this, 89 of Surf's 120 frames are used up. Had the 1.1 seconds recorded in the
    // background counted as well, it would have run out on the way.
    EXPECT_GT(Hear(60), 0.9f);
}

TEST_F(SpeakerTest, AnotherDeviceGoesOnWithWhatIsPlaying) {
    _source->PlayOnce(_source->Clip);
    _source->PlayOnce(Assets::Get<SoundClip>("Surf"));
    Frames.Run(60); // the bell is over, though none of it has been heard
    _speaker.Reopen();
    Hear(8);
    // Surf goes on from what was recorded and not from the 60 frames that passed, or it would end
    // within this stretch. 68 frames after reopening it still sounds, and after 128 it is over.
    EXPECT_NEAR(Hear(60), 1, 0.02f);
    Hear(60);
    EXPECT_NEAR(Hear(), 0, 0.001f);
}

// The device may rest meanwhile, so nothing but the time tells that they are over.
TEST_F(SpeakerTest, SoundsThatNobodyHearsMakeRoomForOthers) {
    _source->IsMuted = true;
    for (int i = 0; i < 100; ++i) {
        // A new sound every 2 frames, each 30 frames long, keeps about 15 going; if unheard ones
        // stayed, 100 would pile up.
        _source->PlayOnce(_source->Clip);
        Frames.Run(2);
    }
    _source->IsMuted = false;
    Frames.Run(40);
    _source->Play();
    EXPECT_GT(Hear(20), 0.9f);
}

} // namespace
