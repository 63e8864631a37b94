/*
 * Draws images into a real window and compares single pixels with the colors expected. The fixture
 * supplies the shaders of the game and small test pictures with plain areas of color, so one pixel
 * tells which part of a picture landed there. Tests load a scene, pick points measured from the
 * middle of the screen and read them with ColorAt; the last one measures how smooth a tilted edge
 * is.
 */
#include "base/files/files.h"
#include "engine/canvas/graphics/image.h"
#include "engine/drawing/drawing.h"
#include "engine/window.h"
#include "harness/checks/log_lines.h"
#include "harness/screen_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::IsEmpty;

namespace {

// Images as they are seen, on a wide screen with one pixel for each unit.
class ImageTest : public ScreenTest {
protected:
    ImageTest() {
        for (const auto& shader : Files::List(GameContent / "shaders", "*.glsl"))
            Content.Add("shaders/" + shader.filename().string(), *Files::ReadText(shader));
        // Red above, green below, blue at the left edge
        Content.Add("sprites/ui/flag.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
            <rect width="40" height="20" fill="#FF0000"/><rect y="20" width="40" height="20" fill="#00FF00"/>
            <rect width="10" height="40" fill="#0000FF"/></svg>)");
        // Blue on the left half and red on the right, so repeating it gives four stripes.
        Content.Add("textures/halves.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
            <rect width="40" height="40" fill="#FF0000"/><rect width="20" height="40" fill="#0000FF"/></svg>)");
        Content.Add("materials/grey.json", R"({"shader": "flat", "_Saturation": 0})");
    }
    // The body of a destructor runs before the members go, so the scene is unloaded while the
    // window and the drawing still exist.
    ~ImageTest() override {
        Scenes::Unload(); // before its window
        Frames.Run();
    }

    static std::string ColorAt(Vec2 fromMiddle) {
        // Points count upwards from the middle, pixels downwards from the top: {-75, 30} on 1440
        // by 200 is pixel 645, 70.
        const glm::ivec2 pixel = Vec2(App::ScreenSize) * 0.5f + fromMiddle * Vec2(1, -1);
        return ToText(Color::FromBytes(Picture::OfFrame(App::ScreenSize).At(pixel.x, pixel.y)));
    }

    // Sets the screen size as it is initialized, and stands before the window so that the window
    // is made with that size.
    const glm::ivec2 _size = App::ScreenSize = {1440, 200};
    const LogLines _errors;
    Window _window{Frames.Loop, Hand.Touch, Screen::None};
    Drawing _drawing{Frames.Loop};
};

const std::string Red = "#FF0000", Green = "#00FF00", Blue = "#0000FF", Sea = "#000000", Sand = "#F0D9A8";

TEST_F(ImageTest, FillsItsRectangleInManyWays) {
    // The image spans -80 to 80 and -40 to 40. Stretched, the blue quarter of the flag ends at
    // -40; sliced, it keeps its 10 units and ends at -70; tiled, it comes back every 40 units, as
    // at 0 and 40. A fill of 0.25 shows 40 units from the left or 20 from below. Colors multiply,
    // so magenta keeps the red and turns green into black, which equals the background.
    const struct {
        std::string Image;
        std::vector<std::pair<Vec2, std::string>> Colors;
    } cases[] = {
        {R"("_color": "#F0D9A8")", {{{-75, 0}, Sand}, {{75, 35}, Sand}, {{85, 0}, Sea}, {{0, 45}, Sea}}},
        {R"("_sprite": "flag")", {{{-50, 20}, Blue}, {{-30, 20}, Red}, {{30, -20}, Green}}},
        {R"("_sprite": "flag", "_type": "Sliced")", {{{-75, 30}, Blue}, {{-65, 30}, Red}, {{70, -30}, Green}}},
        {R"("_sprite": "flag", "_type": "Tiled")",
            {{{-65, -10}, Red}, {{-65, -30}, Green}, {{5, -30}, Blue}, {{45, 10}, Blue}, {{60, 30}, Red}}},
        {R"("_sprite": "flag", "_type": "Filled", "_fillAmount": 0.25)", {{{-45, 20}, Blue}, {{-35, 20}, Sea}}},
        {R"("_sprite": "flag", "_type": "Filled", "_fillAmount": 0.25, "_fillsUpwards": true)",
            {{{70, -25}, Green}, {{70, -15}, Sea}, {{-70, 30}, Sea}}},
        {R"("_sprite": "flag", "_color": "#FF00FF")", {{{30, 20}, Red}, {{30, -20}, Sea}}},
        {R"("_sprite": "flag", "_material": "grey")", {{{30, 20}, "#4C4C4C"}}},
        {R"("_color": "#FF0000", "_material": "grey")", {{{30, 20}, "#4C4C4C"}}},
    };
    for (const auto& [image, colors] : cases) {
        Load(R"({"rect": {"size": [160, 80]}, "with": [{"type": "Image", )" + image + "}]}");
        for (const auto& [place, color] : colors) EXPECT_EQ(ColorAt(place), color) << image << place.x;
    }
    // A missing shader or sprite might still give a plausible color, so the log is checked as
    // well.
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(ImageTest, LaterOnesCoverEarlierOnesWhateverTheyShow) {
    // The texture is 80 wide and repeated twice, so it shows blue from -40, red from -20, blue
    // again from 0 and red from 20. Each later image is smaller, so every layer has a place where
    // it can be seen.
    Load(R"({"name": "a", "rect": {"size": [160, 80]}, "with": [{"type": "Image", "_color": "#F0D9A8"}], "children": [
                {"name": "b", "rect": {"size": [80, 80]}, "with": [{"type": "RawImage", "_texture": "halves", "_part": [0, 0, 2, 1]}]},
                {"name": "c", "rect": {"size": [40, 40]}, "with": [{"type": "Image", "_sprite": "flag"}]}]},
            {"name": "d", "rect": {"size": [20, 20]}, "with": [{"type": "Image", "_color": "#F0D9A8"}]})");
    EXPECT_EQ(ColorAt({-60, 30}), Sand);
    EXPECT_EQ(ColorAt({-35, 30}), Blue);
    EXPECT_EQ(ColorAt({5, 30}), Blue); // the texture goes on
    EXPECT_EQ(ColorAt({25, 30}), Red);
    EXPECT_EQ(ColorAt({15, -15}), Green);
    EXPECT_EQ(ColorAt({5, 5}), Sand);

    Find<Image>("a")->SetSprite(Assets::Get<Sprite>("flag"));
    Find<Image>("a")->SetColor({1, 1, 1, 1});
    // Without a sprite the image is a plain rectangle in its own color, here white.
    Find<Image>("c")->SetSprite({});
    Frames.Run();
    EXPECT_EQ(ColorAt({-60, 30}), Blue);
    EXPECT_EQ(ColorAt({60, -30}), Green);
    EXPECT_EQ(ColorAt({15, -15}), "#FFFFFF");

    // The half turn mirrors the children too: the point at -25 now shows what was at 25, and 60
    // shows the blue edge from -60.
    Find<Graphic>("a")->Tm().SetAngles({0, 180, 0}); // seen from behind
    Frames.Run();
    EXPECT_EQ(ColorAt({-25, 30}), Red);
    EXPECT_EQ(ColorAt({60, 30}), Blue);
}

TEST_F(ImageTest, TiltedSpritesHaveSoftEdges) {
    Content.Add("sprites/ui/white.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40">
        <rect width="40" height="40" fill="#FFFFFF"/></svg>)");
    for (const std::string type : {"Simple", "Sliced"}) {
        Load(
            R"({"rect": {"size": [100, 40]}, "turn": [0, 0, 5], "with": [{"type": "Image", "_sprite": "white", "_type": ")" +
            type + "\"}]}");
        const Picture seen = Picture::OfFrame(App::ScreenSize);
        int most = 0; // that the edge grows by from one pixel to the next
        // Stays well inside the width of 100, away from the corners, so that only the long edge is
        // measured.
        for (int x = -30; x < 30; ++x) {
            const auto covered = [&](int column) {
                int sum = 0;
                // Adds up the brightness of the upper half of a column, and so finds the height of
                // the top edge in fractions of a pixel. At 5 degrees it moves by 0.087 pixels per
                // column, about 22 of 255; a hard edge would stay level and then jump by 255.
                for (int y = 0; y < 100; ++y) sum += seen.At(720 + column, y)[0];
                return sum;
            };
            most = std::max(most, std::abs(covered(x + 1) - covered(x)));
        }
        EXPECT_LT(most, 64) << type; // of 255; on average it is 22
    }
}

} // namespace
