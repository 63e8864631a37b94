/*
 * Renders small scenes into a hidden 128 by 128 window and reads pixels back to check particles,
 * animated sheets, trails and screenshots. The fixture builds the engine by hand, fills a test
 * content folder, loads one scene and runs a first frame. Tests then move objects, run frames and
 * compare colours at canvas points. An error logged along the way fails the test when the fixture
 * is torn down.
 */
#include "base/files/files.h"
#include "engine/app.h"
#include "engine/canvas/graphics/image.h"
#include "engine/drawing/drawing.h"
#include "engine/floor.h"
#include "engine/input/touch.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "engine/window.h"
#include "framework/dormant/ui_trail_renderer.h"
#include "framework/effects/particle_attraction.h"
#include "framework/effects/screen_capture.h"
#include "framework/floor.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_content.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Engine;
using testing::IsEmpty;

namespace {

constexpr auto Red = "#FF0000", Green = "#00FF00", Blue = "#0000FF", Black = "#000000";

// A sheet of two pictures behind a canvas that is 1440 units wide and high.
class EffectsTest : public testing::Test {
protected:
    EffectsTest() {
        DescribeEngine(_types);
        DescribeFramework(_types);
        // The shaders are the real ones, copied into the test content so that drawing works there.
        for (const auto& shader : Files::List(_shaders, "*.glsl"))
            _content.Add("shaders/" + shader.filename().string(), *Files::ReadText(shader));
        _content.Add("textures/sheet.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 32">
            <rect width="32" height="32" fill="#FF0000"/><rect x="32" width="32" height="32" fill="#00FF00"/></svg>)");
        _content.Add("materials/sheet.json", R"({"shader": "flat", "_MainTex": "sheet"})");
        _content.Add("bodies/sheet.json", R"({"parts": [{"plane": [720, 1440]}]})");
        _content.Add("scenes/quay.json", R"({"objects": [
            {"name": "Camera", "with": [{"type": "Camera", "_size": 720, "_layers": ["World"], "_isMain": true}]},
            {"name": "UICamera", "with": [
                {"type": "Camera", "_size": 720, "_layers": ["UI"], "_depth": 1, "_clears": false}]},
            {"name": "Sheet", "at": [-360, 0, 10], "turn": [-90, 0, 0], "with": [
                {"type": "MeshRenderer", "_mesh": "sheet", "_material": "sheet", "_hasShade": false},
                {"type": "TextureSheetAnimation", "_dimensions": [2, 1], "_fps": 10, "_startFrame": 1}]},
            {"name": "Canvas", "layer": "UI", "rect": {}, "with": [{"type": "Canvas", "_camera": "/UICamera"}],
             "children": [
                {"name": "Trail", "with": [{"type": "UITrailRenderer", "_width": [1], "_widthScale": 200,
                    "_minVertexDistance": 50, "_endCapVertices": 6, "_colorOverDistance": ["#0000FF"]}]},
                {"name": "Backdrop", "active": false, "rect": {"size": [720, 720], "pos": [360, -360]},
                 "with": [{"type": "RawImage"}]}]}]})");
        Scenes::Load("quay", LoadMode::Single).Forget();
        _frames.Run();
        Scenes::Wake();
    }
    // The screen size is global and has to be given back, or later tests would run with 128 by
    // 128.
    ~EffectsTest() override {
        App::ScreenSize = _usualSize;
        EXPECT_THAT(_errors.Lines, IsEmpty());
    }

    // The colour at a point of the canvas, from -720 to 720.
    static std::string At(float x, float y) {
        // Shifts the origin to the top left corner, turns y over and scales 1440 units to 128
        // pixels: (-600, 0) becomes (120, 720) and then pixel (10, 64). An x of 720 would already
        // land on pixel 128, past the edge.
        const glm::ivec2 pixel = Vec2(720 + x, 720 - y) / 1440.f * 128.f;
        return ToText(Color::FromBytes(Picture::OfFrame(App::ScreenSize).At(pixel.x, pixel.y)));
    }
    template <class T> static T& Find() { return *Scenes::FindAll<T>().at(0); }

    // Members are set up in the order they are declared, so the small square screen is in place
    // before the window and the drawing are made.
    const glm::ivec2 _usualSize = std::exchange(App::ScreenSize, glm::ivec2(128));
    const std::filesystem::path _shaders = ContentFolder() / "shaders";
    const LogLines _errors;
    TestContent _content;
    TypeRegistry _types;
    // The members below run on this loop, so it must come before them and be destroyed after them.
    ManualFrames _frames;
    Touch _touch{_frames.Loop};
    Window _window{_frames.Loop, _touch, Screen::None};
    Drawing _drawing{_frames.Loop};
    Scenes _scenes{_frames.Loop, _types};
};

TEST_F(EffectsTest, ParticlesGoToTheirTargetAfterAMoment) {
    // A life of 9 seconds outlasts the 179 frames run below, so no particle fades before the
    // check. Size zero keeps the bounds tight around the particles' positions.
    const std::string system = R"({"type": "ParticleSystem", "_playsAtOnce": false, "_burst": 20, "_life": 9,
        "_seconds": 0.1, "_size": 0})";
    const auto place = [&](const std::string& object) {
        _content.Add("templates/Coins.json", R"({"object": )" + object + "}");
        return Copy(Assets::Get<Template>("Coins"))->Find<ParticleAttraction>();
    };
    const auto coins = place(R"({"at": [5, 0, 0], "with": [)" + system +
                             R"(, {"type": "ParticleAttraction"}], "children": [{"name": "_target"}]})");
    const Ref<ParticleSystem> particles = coins->Object().Find<ParticleSystem>();
    const Vec3 purse(20, 10, 0);
    const auto farthest = [&] {
        const Box box = particles->Bounds();
        return std::max(glm::distance(box.Min, purse), glm::distance(box.Max, purse));
    };
    // The particles start about 18 units from the purse, sqrt(15² + 10²). After 29 frames, just
    // under half a second, they must still be more than 15 away; the pull sets in later.
    coins->Play(purse);
    _frames.Run(29);
    EXPECT_EQ(particles->Count(), 20);
    EXPECT_GT(farthest(), 15);
    _frames.Run(150);
    EXPECT_LT(farthest(), 1);
    coins->Object().SetActive(false);

    // This copy has no child named "_target". Play then emits nothing, and it does so quietly,
    // since a logged error would fail the fixture.
    const auto lost = place(R"({"with": [)" + system + R"(, {"type": "ParticleAttraction"}]})");
    lost->Play({1, 2, 3});
    _frames.Run(60);
    EXPECT_EQ(lost->Object().Find<ParticleSystem>()->Count(), 0);
    lost->Destroy();
    _frames.Run();
    EXPECT_FALSE(lost);
}

TEST_F(EffectsTest, SheetsShowOnePictureAfterAnother) {
    for (const char* color : {Green, Red, Green}) {
        // One frame of 1/60 s plus the longer one below make 0.1 s, which is one picture at 10 per
        // second. The sheet begins with picture 1, the green one, and wraps around after two.
        _frames.Run();
        EXPECT_EQ(At(-600, 0), color);
        // The sheet spans x from -720 to 0. Finding the same colour near both of its sides shows
        // that a single picture is stretched over the whole of it.
        EXPECT_EQ(At(-100, 0), color);
        _frames.Run(1, 0.1 - 1.0 / 60);
    }
}

TEST_F(EffectsTest, TrailsFollowAndFade) {
    Transform& trail = Find<UITrailRenderer>().Tm();
    // Moves in small steps with a frame for each, since the trail is laid from the positions seen
    // frame by frame.
    for (int x = 100; x <= 500; x += 20) {
        trail.SetPosition({x, 300, trail.Position().z});
        _frames.Run();
    }
    EXPECT_EQ(At(150, 300), Blue);
    // The trail is 200 wide, so it reaches 100 to each side of y = 300: 380 is covered and 420 is
    // not.
    EXPECT_EQ(At(300, 380), Blue);
    EXPECT_EQ(At(300, 420), Black);
    EXPECT_EQ(At(580, 300), Blue) << "both ends are round";
    // This point is 80 right and 80 up from the end at (500, 300), about 113 away and so beyond
    // the cap's radius of 100. A square end would have covered it.
    EXPECT_EQ(At(580, 380), Black);
    EXPECT_EQ(At(20, 300), Blue);
    EXPECT_EQ(At(20, 380), Black);
    // The trail fades from its oldest part: x = 150 was passed about 63 frames ago and is gone, x
    // = 450 about 48 frames ago and still shows.
    _frames.Run(45);
    EXPECT_EQ(At(150, 300), Black);
    EXPECT_EQ(At(450, 300), Blue);
    _frames.Run(60);
    EXPECT_EQ(At(450, 300), Black);
}

TEST_F(EffectsTest, ScreenShotsLeaveOutWhatIsIgnored) {
    Transform& trail = Find<UITrailRenderer>().Tm();
    // Two far points give a blue band across the canvas at y = 600, which only the UI camera
    // draws.
    for (const int x : {-500, 500}) {
        trail.SetPosition({x, 600, trail.Position().z});
        _frames.Run();
    }
    // Backdrop is found although the scene starts it inactive.
    RawImage& backdrop = Find<RawImage>();
    backdrop.Object().SetActive(true);
    _frames.Run();
    for (const bool all : {true, false}) {
        backdrop.Object().SetActive(false); // what has only just been hidden is left out, too
        const std::vector<Ref<Camera>> cameras = Scenes::FindAll<Camera>();
        // The list names cameras to leave out; the second one found is the UI camera, so the
        // second shot lacks the trail.
        backdrop.SetTexture(all ? ScreenCapture::MakeScreenShot() : ScreenCapture::MakeScreenShot({cameras.at(1)}));
        backdrop.Object().SetActive(true);
        _frames.Run();
        // Backdrop shows the whole shot at half size around (360, -360). The point (200, -60) is
        // (-160, 300) from that centre and so shows (-320, 600) of the shot: the trail, or the
        // sheet behind it when the UI is left out.
        EXPECT_EQ(At(200, -60), all ? Blue : Green);
        EXPECT_EQ(At(200, -500), Green);
        // Shows (280, -280) of the shot, right of the sheet, where nothing is drawn.
        EXPECT_EQ(At(500, -500), Black);
        EXPECT_EQ(At(-200, 600), Blue) << "the frame itself is whole";
    }
}

} // namespace
