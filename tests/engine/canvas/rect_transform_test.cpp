/*
 * Checks how a rectangle's size and position come from its parent's rectangle, its anchors and its
 * pivot, and that they follow when the parent is resized. A copied card supplies a filling, a
 * top-anchored and a stretched child.
 */
#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

class RectTransforms : public SceneTest {};

TEST_F(RectTransforms, HoldOnToTheirParents) {
    Content.Add("layouts/Card.json", R"({"object": {"name": "Card", "rect": {"size": [400, 200]}, "children": [
        {"name": "shade", "rect": {"fill": 10}},
        {"name": "title", "rect": {"anchor": "top", "size": [300, 50], "pos": [0, -20]}},
        {"name": "bar", "rect": {"anchor": [0, 0, 0.5, 0], "size": [0, 30], "pivot": [0, 0]}}]}})");
    Transform& card = Copy(Assets::Get<Template>("Card"))->Tm();
    const auto part = [&](const char* name) -> RectTransform& {
        return dynamic_cast<RectTransform&>(*card.Child(name));
    };

    EXPECT_EQ(part("shade").Size(), Vec2(380, 180));
    // The card's top edge is 100 above its middle, and 20 less is 80. The title hangs from its own
    // upper edge, so its corners reach from -50 to 0.
    EXPECT_EQ(part("title").LocalPosition(), Vec3(0, 80, 0));
    EXPECT_THAT(
        part("title").LocalCorners(), ElementsAre(Vec2(-150, -50), Vec2(-150, 0), Vec2(150, 0), Vec2(150, -50)));
    EXPECT_EQ(part("bar").Size(), Vec2(200, 30));
    // The bar spans the left half of the card, 0.5 * 400, and starts in its lower left corner.
    EXPECT_EQ(part("bar").LocalPosition(), Vec3(-200, -100, 0));

    dynamic_cast<RectTransform&>(card).SetSize({800, 400});
    EXPECT_EQ(part("title").LocalPosition(), Vec3(0, 180, 0));
    EXPECT_EQ(part("bar").Size(), Vec2(400, 30));
    EXPECT_TRUE(part("bar").Contains({0, 0}));
    // The lower edge belongs to the rectangle, the upper one does not.
    EXPECT_FALSE(part("bar").Contains({0, 30}));

    part("title").SetLocalPosition({10, 100, 0});
    // The upper edge is at 200 now, so a local y of 100 is 100 below the anchor.
    EXPECT_EQ(part("title").AnchoredPosition(), Vec2(10, -100));
    const auto& added = dynamic_cast<RectTransform&>(NewObject("new", &card)->Tm());
    EXPECT_EQ(added.Size(), Vec2(100));
}

} // namespace
