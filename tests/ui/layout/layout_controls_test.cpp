/*
 * Checks the behaviours that place, scale, order and turn UI objects when the screen, the safe
 * area or another object changes. The tests load a small layout, change a static of App or Clock
 * or move an object, let frames run where the behaviour needs them, and compare the result with
 * exact numbers. LoadInRoot adds the root with its layers and safe area for the tests that dock
 * windows.
 */
#include "ui/controls_fixture.h"
#include "ui/dormant/ui_scalers.h"
#include "ui/layout/ui_root_view.h"

using namespace Engine;

namespace {

class LayoutControlsTest : public ControlsTest {
protected:
    // The covered margins are static and would otherwise carry over into the next test.
    ~LayoutControlsTest() override { App::CoveredLowerLeft = App::CoveredUpperRight = {0, 0}; }

    void LoadInRoot(const std::string& objects) {
        Load(R"({"name": "Root", "rect": {"fill": true}, "with": [{"type": "UIRootView"}], "children": [
            {"name": "_windowsSafeArea", "rect": {"fill": true}, "with": [{"type": "SafeArea"}]},
            {"name": "_overlayLayer"}, {"name": "_systemLayer"},
            {"name": "_mainLayer", "rect": {"fill": true}, "children": [)" +
             objects + "]}]}");
    }
};

TEST_F(LayoutControlsTest, WindowsAreMovedOutFromUnderNotchAndBar) {
    App::CoveredLowerLeft = {0, 59}; // leaves -1500 to 1400
    App::CoveredUpperRight = {0, 159};
    struct Case {
        const char* Rect;
        float Y;
    };
    // A window 100 high at 1390 would reach 1440, so it moves down to 1350. A scale of 0 changes
    // nothing in this. The last one is taller than the 2900 that are left: 50 puts its lower edge
    // at -1500 and lets the top stick out.
    for (const auto& [rect, y] :
        {Case{R"("rect": {"pos": [0, -1490]})", -1450}, {R"("rect": {"pos": [0, 1390]})", 1350},
            {R"("rect": {"pos": [0, 1390]}, "scale": [0, 0, 0])", 1350}, {R"("rect": {"pos": [0, 30]})", 30},
            {R"("rect": {"pos": [700, 30]})", 30}, {R"("rect": {"size": [100, 3100]})", 50}}) {
        LoadInRoot(std::string(R"({"name": "Window", "with": [{"type": "UIDockInSafeArea"}], )") + rect + "}");
        EXPECT_NEAR(RectOf("Window").AnchoredPosition().y, y, 0.01) << rect;
    }

    // One that is shown by a tap has not been laid out when it starts.
    LoadInRoot(R"({"name": "Window", "active": false, "rect": {"pos": [0, 1300]}, "column": {}, "fit": {"height": true},
        "with": [{"type": "UIDockInSafeArea"}], "children": [{"rect": {"size": [100, 600]}}]})");
    RectOf("Window").Object().SetActive(true);
    Frames.Run();
    // Half of the child's 600 above 1100 is 1400, so the fitted height was used.
    EXPECT_NEAR(RectOf("Window").AnchoredPosition().y, 1100, 0.01);

    App::CoveredUpperRight = {0, 0};
    Frames.Run();
    // The canvas is 3118 high, from -1559 to 1559, and only the lower 59 are still taken off.
    EXPECT_NEAR(Find<UIRootView>("Root")->SafeAreaRect().Size().y, 3059, 0.01);
}

TEST_F(LayoutControlsTest, ACanvasIsMatchedByTheScreensShape) {
    Load("");
    const auto scaler = RectOf("UI").Object().Add<UIAspectRatioScaler>();
    // The long side over the short one is 1.33, 1.6, 1.78 and 2.17 here, and the match falls from
    // 1 through 0.5 to 0.
    for (const auto& [screen, match] :
        {std::pair(glm::ivec2(1024, 768), 1.f), {{800, 1280}, 0.5f}, {{1920, 1080}, 0.f}, {{1080, 2340}, 0.f}}) {
        App::ScreenSize = screen;
        scaler->UpdateAspectRatio();
        EXPECT_EQ(Find<Canvas>("UI")->Match(), match) << screen.x;
    }
}

TEST_F(LayoutControlsTest, ContentAndPatternsFollowTheCanvas) {
    Load(
        R"({"name": "Map", "with": [{"type": "UIContentScaler", "_referenceSizeWidth": 720, "_referenceSizeHeight": 2560}]},
        {"name": "Waves", "rect": {"fill": true}, "with": [{"type": "RawImage"}, {"type": "UIRawImageScaler", "_textureHeight": 256}]})");
    App::ScreenSize = {1440, 2560};
    Frames.Run(2);
    // 1440 / 720 gives the 2 and 2560 / 2560 the 1, so the two axes are scaled apart.
    EXPECT_EQ(RectOf("Map").LocalScale(), Vec3(2, 1, 1));
    EXPECT_EQ(Find<RawImage>("Waves")->Part(), Vec4(0, 0, 144, 10));
}

TEST_F(LayoutControlsTest, ThingsFollowComeToTheFrontAndTurn) {
    Load(
        R"({"name": "Hint", "with": [{"type": "UIBringToFront"}, {"type": "UISyncPosition", "_masterObject": "/UI/Rays", "_offset": [0, 50]}]},
        {"name": "Rays", "with": [{"type": "UIRotateIt", "_degPerSec": 200}]})");
    // Loaded first, at index 0, and moved behind its sibling in the order, which draws it on top.
    EXPECT_EQ(RectOf("Hint").SiblingIndex(), 1);

    // Following and turning have to go on while game time stands still.
    Clock::SetTimeScale(0);
    RectOf("Rays").SetAnchoredPosition({30, 30});
    const float before = RectOf("Rays").LocalAngles().z;
    Run(1.5);
    EXPECT_EQ(RectOf("Hint").AnchoredPosition(), Vec2(30, 80));
    RectOf("Rays").Object().SetActive(false);
    Run(1);
    // 200 degrees a second for 1.5 seconds; the second spent inactive adds nothing.
    EXPECT_NEAR(RectOf("Rays").LocalAngles().z - before, 300, 0.1);
}

} // namespace
