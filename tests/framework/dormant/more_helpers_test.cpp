/*
 * Exercises three unrelated sets of helpers: placing the screen's shape between two aspect ratios,
 * copying material properties, and carrying rectangles between cameras and transforms. The first
 * works on the global screen size, the second on bare materials, and the last needs a scene with
 * two cameras.
 */
#include "engine/app.h"
#include "framework/dormant/gfx_utils.h"
#include "framework/dormant/more_ui_extensions.h"
#include "framework/dormant/shader_utils.h"
#include "harness/scene_test.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Engine;

TEST(GfxUtils, PlacesTheScreenBetweenShapes) {
    using enum GfxUtils::AspectRatio;
    // The screen size is shared by the whole program, so it is kept here and put back at the end.
    const glm::ivec2 before = std::exchange(App::ScreenSize, {1080, 2340});
    // 2340 / 1080 is 2.1667, which lies (2.1667 - 1.7778) / (2.2222 - 1.7778) = 0.875 of the way
    // from 16:9 to 20:9. Results are held between 0 and 1, and two equal shapes give 0 instead of
    // a division by zero.
    EXPECT_NEAR(GfxUtils::AspectRatioK(Aspect_16_9, Aspect_20_9), 0.875, 1e-5);
    EXPECT_EQ(GfxUtils::AspectRatioK(Aspect_4_3, Aspect_16_9), 1);
    EXPECT_EQ(GfxUtils::AspectRatioK(Aspect_16_9, Aspect_16_9), 0);
    App::ScreenSize = {800, 800};
    EXPECT_EQ(GfxUtils::AspectRatioK(Aspect_4_3, Aspect_20_9), 0);
    App::ScreenSize = before;
}

TEST(ShaderUtils, CopyWhatBothMaterialsHave) {
    Material label("text"), icon("flat");
    const Material stone("body");
    icon.SetColor("_Color", {1, 0, 0, 1});
    icon.SetNumber("_Saturation", 0.5f);
    // The second source must not overwrite the 0.5 copied from the first. as_const gives both
    // pointers one type, which the braced list needs.
    for (const Material* source : {&std::as_const(icon), &stone}) {
        ShaderUtils::CopyFloatFrom(label, "_Saturation", *source);
        ShaderUtils::CopyFloatFrom(label, "_OutlineWidth", *source);
    }
    ShaderUtils::CopyColorFrom(label, "_Color", icon);
    EXPECT_EQ(label.NumberOf("_Saturation"), 0.5f);
    EXPECT_EQ(label.ColorOf("_Color"), (Color{1, 0, 0, 1}));
}

using MoreUIExtensions = SceneTest;

MATCHER_P2(Spans, min, max, "") { return glm::distance(arg.Min, min) + glm::distance(arg.Max, max) < 0.1f; }

TEST_F(MoreUIExtensions, CarryRectanglesBetweenSpaces) {
    using namespace UIExtensions;
    Show(R"({"name": "Card", "rect": {"size": [100, 250]}, "with": [{"type": "ScrollView"}], "children": [
                {"name": "_content", "rect": {"size": [100, 300]}}]},
            {"name": "World", "at": [50, 20, -5], "with": [{"type": "Camera", "_size": 10}]},
            {"name": "UI", "with": [{"type": "Camera", "_size": 100}]})");
    const Ref<ScrollView> view = Scenes::FindAll<ScrollView>().at(0);
    EXPECT_TRUE(NeedVerticalScroll(*view) && !NeedHorizontalScroll(*view));

    const std::vector<Ref<Camera>> cameras = Scenes::FindAll<Camera>();
    // The UI camera shows ten times the height of the world camera, so the offset (2, 5) from the
    // world camera's centre becomes (20, 50).
    EXPECT_THAT(
        ConvertWorldRect({{50, 20}, {52, 25}}, *cameras.at(0), *cameras.at(1)), Spans(Vec2(0, 0), Vec2(20, 50)));

    RectTransform& card = RectTransform::Of(view->Object());
    card.SetLocalPosition({10, 20, 0});
    card.SetLocalScale(Vec3(2));
    // Take away the position (10, 20), then divide by the scale 2: (30, 60) becomes (10, 20).
    EXPECT_THAT(ToLocalSpace(card, {{10, 20}, {30, 60}}, *cameras.at(1)), Spans(Vec2(0, 0), Vec2(10, 20)));
    EXPECT_THAT(GetLocalRect(card), Spans(Vec2(-50, -125), Vec2(50, 125)));
    // Upper edges count as outside, so a rectangle does not contain itself, while sharing the
    // lower corner is allowed.
    EXPECT_FALSE(Contains(GetLocalRect(card), GetLocalRect(card)));
    EXPECT_TRUE(Contains(GetLocalRect(card), {{-50, -125}, {49, 124}}));
    // The quarter turn lays the card's height along z; with scale 2 it measures 200 by 500.
    card.SetAngles({90, 0, 0});
    EXPECT_LT(glm::distance(GetWorldRectXZ(card).Size(), Vec2(200, 500)), 0.1f);
}
