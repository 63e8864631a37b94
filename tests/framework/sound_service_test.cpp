/*
 * Checks the music lists, effects and volumes of SoundService in a game that the tests move
 * forward step by step. The fixture supplies the player's template, the lists, the tracks and a
 * scene with a looping source of its own. Results are read from the source named _musicPlayer and
 * from the Mixer. Music asked for before Initialize begins once that has run, while an effect
 * asked for earlier is dropped.
 */
#include "base/files/files.h"
#include "engine/floor.h"
#include "engine/scene/template.h"
#include "engine/sound/sound_source.h"
#include "framework/core_config.h"
#include "framework/floor.h"
#include "framework/flow/scene_loader.h"
#include "framework/sound/sound_service.h"
#include "harness/scene_game.h"
#include "harness/surroundings/note.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>

#include <chrono>
#include <thread>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
using testing::UnorderedElementsAre;

namespace {

struct Installer : IInstaller {
    // With no UI scene named, a scene change here loads just Empty and the scene that was asked
    // for.
    Installer() { Config.UISceneName.clear(); }
    void Install(Container& project) override {
        Scenes::SetProjectServices(&project);
        project.BindInstance(Config).AsSelf();
        project.Bind<Preferences>().AsSelf();
        project.Bind<SceneLoader>().AsSelf();
        project.Bind<SoundService>().AsSelf();
    }
    void Dispose() override {
        // The scenes go first, so their objects can still reach the project services while they
        // end.
        Scenes::Unload();
        Scenes::SetProjectServices(nullptr);
    }
    CoreConfig Config;
};

struct Game : SceneGame {
    Game(TypeRegistry& types, Installer& installer) : SceneGame(types) { Start({&installer}); }
};

class SoundServiceTest : public testing::Test {
protected:
    SoundServiceTest() {
        // The members are built before this body runs, so the game has already started. The
        // service may therefore need these files no sooner than in InitializeAsync.
        _content.Add("templates/SoundManager.json", _template);
        _content.Add("configs/MusicPlayListConfig.json", R"({"lists": {
            "Sea": ["Waves", "Wind"], "Port": ["Bell"], "Fog": ["Nothing"], "Works": ["Hammer"], "Calm": []}})");
        for (const std::string track : {"Waves", "Wind", "Bell"})
            _content.Add("sounds/" + track + ".wav", Note(60, 1, 100));
        _content.Add("sounds/Hammer.wav", Note(5, 1, 100));
        _content.Add("scenes/Empty.json", R"({"objects": []})");
        _content.Add("scenes/quay.json", R"({"objects": [{"name": "Surf", "with": [
            {"type": "SoundSource", "_clip": "Bell", "_playsAtOnce": true, "_loops": true}]}]})");
    }

    void Initialize() { _game.RunUntil(_sounds.InitializeAsync({}), 1); }
    static SoundSource& SourceOf(std::string_view object) {
        for (const Ref<SoundSource>& source : Scenes::FindAll<SoundSource>()) {
            if (source->Object().Name() == object) return *source;
        }
        // Throws instead of returning null, so a missing source fails the test with a message.
        throw Error("There is no such source");
    }
    static SoundSource& Music() { return SourceOf("_musicPlayer"); }
    // Silence reads as an empty name, whatever clip the source still holds.
    static std::string Track() { return Music().IsPlaying() ? Music().Clip.Address() : ""; }

    struct Types : TypeRegistry {
        Types() {
            DescribeEngine(*this);
            DescribeFramework(*this);
        }
    };
    // Declared before _content, so the template is read before the test content exists; the
    // constructor then adds it there.
    const std::string _template = Files::ReadText(ContentFolder() / "templates/SoundManager.json").value();
    TestContent _content;
    Types _types;
    Installer _installer;
    // Needs the types and the installer above it, and _sounds below needs the started game.
    Game _game{_types, _installer};
    SoundService& _sounds = _game.Get<SoundService>();
};

TEST_F(SoundServiceTest, PlaysTheTracksOfAListInTurnsToTheirEnds) {
    // The list is called "Sea", so its name is matched without regard to case.
    _sounds.PlayMusic("sea");
    Initialize();
    for (int round = 0; round < 3; ++round) {
        std::vector<std::string> heard;
        for (int track = 0; track < 2; ++track) {
            // One pass takes 30 + 29.1, just under the 60 of a track, so each sample falls into
            // the middle, where the volume is full.
            _game.Run(30);
            heard.push_back(Track());
            EXPECT_EQ(Music().Volume(), 1);
            _game.Run(29.1); // the last second of each is nearly silent
        }
        // Each round must bring both tracks, but their order within it is free.
        EXPECT_THAT(heard, UnorderedElementsAre("Waves", "Wind"));
    }

    _game.Run(30);
    // A track that has just begun is still getting louder, so full volume a moment later shows
    // that asking for the same list does not start it again.
    _sounds.PlayMusic("sea");
    _game.Run(1);
    EXPECT_EQ(Music().Volume(), 1) << "the list goes on";
    _sounds.PlayMusic("Port");
    _game.Run(20);
    // A list with a single track has to play it again and again.
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(Track(), "Bell");
        _game.Run(59.1);
    }
}

TEST_F(SoundServiceTest, IsSilentWhereThereIsNothingToPlay) {
    Initialize();
    // Calm is empty and Nowhere is unknown, so a short wait will do. Works has a track of 5 and is
    // checked after 6.
    for (const auto& [list, seconds] : {std::pair("Calm", 1), std::pair("Nowhere", 1), std::pair("Works", 6)}) {
        _sounds.PlayMusic("Sea");
        _game.Run(1);
        // Makes sure that music was playing, so the silence below is a result of the change.
        EXPECT_NE(Track(), "");
        _sounds.StopMusic();
        _sounds.PlayMusic(list);
        _game.Run(seconds);
        EXPECT_EQ(Track(), "") << list;
    }
    EXPECT_THAT(_game.Errors(), IsEmpty());
    // A track without a sound file is logged as an error, unlike an empty or unknown list, and
    // this happens within the call itself.
    _sounds.PlayMusic("Fog");
    EXPECT_THAT(_game.Errors(), ElementsAre(StartsWith("Cannot load music=Nothing")));
}

TEST_F(SoundServiceTest, ATrackThatIsStillLoadingDoesNotBeginAfterTheStop) {
    Initialize();
    Assets::Load<SoundClip>("Bell").Forget();
    // Uses up the frame's time for loading, so the track asked for next is still pending when
    // StopMusic is called.
    std::this_thread::sleep_for(std::chrono::milliseconds(8)); // more than a frame has for loading
    _sounds.PlayMusic("Sea");
    _sounds.StopMusic();
    _game.Run(1);
    EXPECT_EQ(Track(), "");
}

TEST_F(SoundServiceTest, FollowsThePlayersVolumes) {
    Initialize();
    _game.RunUntil(_game.Get<SceneLoader>().LoadSceneAsync("quay", {}, {}), 1);
    SoundSource& surf = SourceOf("Surf");
    _sounds.PlayMusic("Port");
    _game.Run(1);
    const float volume = Music().Volume();

    _sounds.SetSoundVolume(1);
    _game.Run(1);
    EXPECT_GT(Music().Volume(), volume) << "nothing has changed, so the track goes on";
    // Sources in the scene are muted below a half and heard from 0.5 on; the music source is left
    // alone.
    _sounds.SetSoundVolume(0.49f);
    EXPECT_TRUE(surf.IsMuted);
    EXPECT_FALSE(Music().IsMuted);
    _sounds.SetSoundVolume(0.5f);
    EXPECT_FALSE(surf.IsMuted);
    // Half the volume gives -40, not the -6 or so that 20 * log10(0.5) would.
    EXPECT_FLOAT_EQ(Mixer::Get("SFX_Volume"), -40);

    _sounds.SetMusicVolume(0);
    EXPECT_EQ(Track(), "");
    EXPECT_EQ(Mixer::Get("Music_Volume"), Mixer::Silence);
    // The list is remembered while the music is off, so turning it up is enough to hear it again.
    _sounds.SetMusicVolume(1);
    _game.Run(0.1);
    EXPECT_EQ(Track(), "Bell");

    _sounds.SetSoundVolume(0);
    _game.RunUntil(_game.Get<SceneLoader>().LoadSceneAsync("quay", {}, {}), 1);
    // The scene has been loaded anew, so surf is no longer valid and the source is looked up
    // again. A source that arrives while effects are off must be muted too.
    EXPECT_TRUE(SourceOf("Surf").IsMuted);
    EXPECT_EQ(Track(), "Bell") << "the music outlives the scene";
    // A second service built on the same preferences reads the volume that was stored.
    EXPECT_EQ(SoundService(_game.Get<Preferences>(), _game.Get<SceneLoader>()).SoundVolume(), 0);
}

TEST_F(SoundServiceTest, TheMusicGoesOnWhenEffectsAreSwitched) {
    Initialize();
    _sounds.PlayMusic("Sea");
    // At this point the volume is full and the end of the track still far off, so a dip could only
    // come from the switch.
    _game.Run(25);
    for (const float volume : {0.f, 1.f}) {
        _sounds.SetSoundVolume(volume);
        _game.Run(2);
        EXPECT_EQ(Music().Volume(), 1);
    }
}

TEST_F(SoundServiceTest, PlaysEffectsByTheirKinds) {
    const auto bell = Assets::Get<SoundClip>("Bell");
    std::vector<std::shared_ptr<const Sound>> sounds;
    const Subscription started = Mixer::Started.Subscribe([&](const auto& sound) { sounds.push_back(sound); });
    _sounds.PlaySoundFx(bell, MixerType::Ui);
    Initialize();
    _sounds.PlaySoundFx({}, MixerType::Ui);
    EXPECT_THAT(sounds, IsEmpty());

    _sounds.SetSoundVolume(0);
    _sounds.PlaySoundFx(bell, MixerType::Ui);
    _sounds.PlaySoundFx(bell, MixerType::Master, 0.5f, 2);
    ASSERT_EQ(sounds.size(), 2);
    // The Ui effect still starts but follows the sound volume of 0, while the Master one keeps the
    // volume given in the call.
    EXPECT_EQ(sounds[0]->Volume, 0);
    EXPECT_EQ(sounds[1]->Volume, 0.5f);
    EXPECT_EQ(sounds[1]->Pitch, 2);
}

} // namespace
