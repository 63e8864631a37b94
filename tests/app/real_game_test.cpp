#include "base/files/preferences.h"
#include "base/tasks/waits.h"
#include "engine/canvas/input/button.h"
#include "engine/input/gesture.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/template.h"
#include "engine/text/texts.h"
#include "harness/checks/error_of.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

using namespace Engine;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct IBell {
    virtual ~IBell() = default;
    int Rings = 0;
};
struct Bell : IBell {};

// Rings when it is clicked.
class BellRope : public Behaviour, public IPointerClick {
public:
    static void Describe(TypeRegistry& types) { BehaviourType<BellRope>(types, "Test.BellRope"); }
    void Construct(IBell& bell) { _bell = &bell; }
    void OnPointerClick(const Finger&) override { ++_bell->Rings; }

private:
    IBell* _bell = nullptr;
};

struct BellInstaller : Behaviour, IInstaller {
    void Install(Container& mission) override { mission.Bind<Bell>().As<IBell>(); }
};

// The island with a scene of its own beside it: a bell on a canvas, and two buoys, the one behind the other.
class WithBell : public testing::Test {
protected:
    WithBell() {
        _game.AddTypes([](TypeRegistry& types) {
            BellRope::Describe(types);
            BehaviourType<BellInstaller>(types, "Test.BellInstaller");
        });
        _game.AddContent("scene-sets/Island_1.json", R"({"scenes": ["Shore_1", "Works_1", "Bell"]})");
        _game.AddContent("scenes/Bell.json", R"({"objects": [
            {"name": "BellCamera", "with": [{"type": "BellInstaller"},
                {"type": "Camera", "_width": 1440, "_depth": 50, "_clears": false, "_layers": ["Effects"]}]},
            {"name": "Tower", "layer": "Effects", "rect": {}, "with": [{"type": "Canvas", "_camera": "/BellCamera"}], "children": [
                {"name": "Top", "rect": {"pos": [0, -800]}, "children": [
                    {"name": "Bellpull", "rect": {"size": [300, 300]}, "with": [{"type": "Image", "_color": "#FF0000"}, {"type": "BellRope"}]}]},
                {"name": "Fog", "active": false, "rect": {"size": [4000, 4000]}, "with": [{"type": "Image"}]}]},
            {"name": "Bellbuoy", "with": [{"type": "BoxCollider"}]},
            {"name": "FarBuoy", "with": [{"type": "BoxCollider"}]}]})");
        _game.Replace<IBell>(_bell);
        _game.Start();
    }

    Bell _bell;
    RealGame _game;
};

TEST_F(WithBell, TheHandFindsThingsByNameAndSaysWhatIsInTheWay) {
    for (const char* name : {"Bellpull", "Top/Bellpull", "/Tower/Top/Bellpull", "Tower/../Bellpull", "Top/../Bellpull"})
        _game.Tap(name);
    EXPECT_EQ(_bell.Rings, 5);
    for (const std::string name : {"/Bellpull", "Tower/Bellpull", "pull"})
        EXPECT_EQ(ErrorOf([&] { _game.Tap(name); }), "There is no " + name);
    EXPECT_EQ(TouchTarget("Fog").Obstacle(), "it is hidden");

    const Ray ray = Camera::Main()->ScreenRay({480, 480}); // nothing there opens a window
    ByName::One("Bellbuoy").Tm().SetPosition(ray.Origin + ray.Direction * 2.f);
    ByName::One("FarBuoy").Tm().SetPosition(ray.Origin + ray.Direction * 5.f);
    int taps = 0;
    const Subscription tapped = Scenes::FindAll<TouchInput>()[0]->Tapped.Subscribe(
        [&](Vec2, const auto& hits) { taps += hits.at(0)->Object().Name() == "Bellbuoy"; });
    _game.Tap("Bellbuoy");
    _game.Hold("Bellbuoy", 1); // too long for a tap
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(ErrorOf([&] { _game.Tap("FarBuoy"); }), "Nobody can touch /FarBuoy: the finger meets /Bellbuoy");
    ByName::One("FarBuoy").Tm().SetPosition({500, 0, 0});
    EXPECT_EQ(TouchTarget("FarBuoy").Obstacle(), "it is off the screen");

    ByName::One("Fog").SetActive(true);
    _game.Run(0.1);
    for (const char* name : {"Bellpull", "Bellbuoy"})
        EXPECT_EQ(TouchTarget(name).Obstacle(), "the finger meets /Tower/Fog");
    EXPECT_THAT(_game.Dump("Top"), HasSubstr("\n  Bellpull 300x300 at pixel 270,285 [Image] [BellRope]\n"));
}

TEST_F(WithBell, PinchAndBackReachTheGame) {
    float closed = 1;
    int backs = 0;
    const Subscription frame = Scenes::At(FrameStep::Update).Subscribe([&] {
        closed *= Fingers().PinchRatio(0);
        backs += Touch::IsBackReleased();
    });
    _game.Pinch({270, 600}, 2);
    _game.Back();
    EXPECT_NEAR(closed, 0.5f, 0.001f);
    EXPECT_EQ(backs, 1);
}

TEST_F(WithBell, PicturesShowWhatIsThereAlsoAfterARestart) {
    const Picture::Pixel red = {255, 0, 0, 255};
    EXPECT_EQ(_game.Picture("bell").At(270, 1170 - 285), red);
    _game.Restart();
    EXPECT_EQ(_game.Picture("bell-again").At(270, 1170 - 285), red);
    ByName::One("Bellpull").SetActive(false);
    EXPECT_NE(_game.Picture("bell-gone").At(270, 1170 - 285), red);
}

TEST(RealGameTest, ANewStartFindsOnlyWhatWasSaved) {
    RealGame game({.Utc = "2031-01-01 00:00:00", .Screen = {540, 960}, .Language = "Russian"});
    game.Start();
    EXPECT_EQ(Texts::Language(), "Russian");
    game.Get<Preferences>().Set("boat", "Wren");
    game.StayAway(8h);
    EXPECT_GE(Clock::Utc(), *DateTime::Parse("2031-01-01 08:00:00"));

    game.Get<Preferences>().Set("boat", "Odo");
    Texts::SetLanguage("English");
    Clock::SetTimeScale(0);
    game.Die();
    game.Start();
    EXPECT_EQ(game.Get<Preferences>().Text("boat", ""), "Wren");
    EXPECT_EQ(Texts::Language(), "Russian");
    EXPECT_EQ(Clock::TimeScale(), 1);
    EXPECT_EQ(game.Picture("short-screen").Size(), glm::ivec2(540, 960));

    Texts::SetLanguage("English");
    game.Restart();
    EXPECT_EQ(Texts::Language(), "English");
}

Task<> WaitFor(const bool* isOver) {
    co_await WaitUntil([isOver] { return *isOver; });
}

TEST(RealGameTest, ErrorsThatNobodyTakesFailTheTest) {
    const auto play = [](void (*mistake)(RealGame&)) {
        RealGame game;
        game.Start();
        mistake(game);
    };
    EXPECT_NONFATAL_FAILURE(play([](RealGame&) { Log::Error("The pier is gone"); }), "The pier is gone");
    play([](RealGame& game) {
        Log::Error("The boat is late");
        static bool isOver;
        isOver = false;
        WaitFor(&isOver).Forget();
        game.Quit();
        isOver = true;
        EXPECT_THAT(game.TakeErrors(), ElementsAre("The boat is late", HasSubstr("WaitFor")));
    });
}

} // namespace
