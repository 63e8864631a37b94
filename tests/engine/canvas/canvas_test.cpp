/*
 * Checks what a canvas hands to its camera: how many meshes it builds, how much room each takes,
 * and in what order they are drawn. Each test loads objects from JSON, changes them, and calls
 * Drawn, which runs the frames and returns one box for each mesh. Graphics may share a mesh even
 * when they are not neighbours, as long as nothing between them would be covered wrongly, and
 * several tests look for the point where that sharing has to end. Other tests cover the size of
 * the canvas, clipping, tweens and faults.
 */
#include "engine/canvas/graphics/clip_area.h"
#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/renderers/renderer.h"
#include "engine/motion/tween.h"
#include "engine/scene/behaviour_type.h"
#include "harness/checks/log_lines.h"
#include "harness/screen_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

// Notes each time that its graphic has been built, and moves it upwards.
class Lift : public Behaviour, public IMeshEffect {
public:
    // Shared by all lifts, so a test sets it back to zero after loading.
    static inline int Count = 0;
    void ModifyMesh(std::vector<Vertex>& triangles) override {
        ++Count;
        // The shift is easy to see in the result: a graphic around y = 0 is drawn around y = 1000,
        // and running twice on the same vertices would give 2000.
        for (Vertex& vertex : triangles) vertex.Position.y += 1000;
    }
};

class Break : public Behaviour, public IMeshEffect {
    void ModifyMesh(std::vector<Vertex>&) override { throw Error("It breaks"); }
};

class CanvasTest : public ScreenTest {
protected:
    CanvasTest() {
        BehaviourType<Lift>(Types, "Test.Lift");
        BehaviourType<Break>(Types, "Test.Break");
        // The scenes refer to these by the last part of the name: card, cog and soft.
        for (const char* name : {"ui/card", "icons/cog", "text/soft"})
            Content.Add(std::string("sprites/") + name + ".svg", R"(<svg viewBox="0 0 80 80"></svg>)");
    }

    // The meshes of the canvas, each with the room that it takes in whole units.
    std::vector<Box> Drawn() {
        Frames.Run();
        _sight.Take(*Find<Camera>("UICamera"));
        std::vector<Box> drawn;
        for (const Sight::Group& group : _sight.Groups()) {
            Box& room = drawn.emplace_back();
            const Triangles& triangles = group.Style.Shape->Triangles();
            for (std::size_t i = 0; i < triangles.Indices.size(); ++i) {
                // Compares each corner with the next one of the same triangle; for i = 5 that is 5
                // / 3 * 3 + 6 % 3 = 3. A triangle whose three indices are equal covers nothing and
                // must not widen the box, even though its vertices are still in the mesh.
                const bool hasArea = triangles.Indices[i] != triangles.Indices[i / 3 * 3 + (i + 1) % 3];
                if (hasArea) room.Add(glm::round(triangles.Vertices[triangles.Indices[i]].Position));
            }
        }
        return drawn;
    }

    // Runs no frames itself, so a test must do that before it asks for the order. Groups without a
    // shape count as sprites.
    std::vector<std::string> Order() {
        Renderer::UpdateAll();
        _sight.Take(*Find<Camera>("UICamera"));
        std::vector<std::string> order;
        for (const Sight::Group& group : _sight.Groups()) order.push_back(group.Style.Shape ? "mesh" : "sprites");
        return order;
    }

private:
    Sight _sight;
};

TEST_F(CanvasTest, FillsTheViewOfItsCamera) {
    Load(R"({"name": "corner", "rect": {"anchor": "top-right", "size": [10, 10]}})");
    // Match 0 keeps the width at 1440 units: 720 pixels make a scale of 0.5, and 1559 pixels
    // become 3118 units. Match 1 keeps the height at 3118 in the same way. Halfway the two scales
    // are multiplied and the root is taken: 1 and about 0.25 give 0.5, thus 2880 by about 1559.
    const struct {
        glm::ivec2 Screen;
        float Match;
        Vec2 Size;
    } cases[] = {{{720, 1559}, 0, {1440, 3118}}, {{1440, 1440}, 0, {1440, 1440}}, {{1559, 1559}, 1, {3118, 3118}},
        {{1440, 3118 / 4}, 0.5f, {2880, 1559}}};
    const Ref<Canvas> canvas = Find<Canvas>("UI");
    for (const auto& [screen, match, size] : cases) {
        App::ScreenSize = screen;
        canvas->SetMatch(match);
        Frames.Run();
        EXPECT_NEAR(canvas->Rect().Size().x, size.x, 2);
        EXPECT_NEAR(canvas->Rect().Size().y, size.y, 2);
        // Whatever the scale, an object anchored at the top right must land on that corner of the
        // screen.
        const Vec3 corner = canvas->Camera()->WorldToScreen(canvas->Tm().Child("corner")->Position());
        EXPECT_NEAR(corner.x, screen.x, 0.01f);
        EXPECT_NEAR(corner.y, screen.y, 0.01f);
    }
}

TEST_F(CanvasTest, DrawsAListInFewMeshes) {
    std::string rows;
    for (int i = 0; i < 30; ++i) {
        rows += R"({"rect": {"size": [1000, 100]}, "with": [{"type": "Image", "_sprite": "card"}], "children": [
            {"rect": {"size": [80, 80]}, "with": [{"type": "Image", "_sprite": "cog"}]},
            {"rect": {"size": [200, 80], "pos": [200, 0]}, "with": [{"type": "Label", "_text": "<sprite name=soft>25"}]}]},)";
    }
    // Every row ends with a comma, so the empty object "line" closes the list of children.
    Load(R"({"name": "list", "rect": {"size": [1000, 3000]}, "column": {}, "children": [)" + rows +
         R"({"name": "line"}]},
        {"name": "above", "with": [{"type": "Image", "_sprite": "card"}]})");
    // Ninety graphics in the rows make three meshes. "above" shows the same card as the rows but
    // covers them, so it cannot join the mesh of the cards beneath.
    EXPECT_THAT(Drawn(), SizeIs(4)); // cards, icons, texts, and what lies over them
}

TEST_F(CanvasTest, BuildsOnlyWhatHasChanged) {
    Load(
        R"({"name": "price", "rect": {"size": [300, 100]}, "with": [{"type": "Label", "_text": "250"}, {"type": "Lift"}]},
            {"name": "icon", "with": [{"type": "Image", "_sprite": "cog"}, {"type": "Lift"}]})");
    // Loading has already built both graphics; from here on only new builds count.
    Lift::Count = 0;
    const Ref<Label> price = Find<Label>("price");
    const Ref<Image> icon = Find<Image>("icon");
    // Setting the values that are already there must not lead to a build.
    price->SetText("250");
    icon->SetSprite(Assets::Get<Sprite>("cog"));
    icon->SetColor({1, 1, 1, 1});
    Drawn();
    EXPECT_EQ(Lift::Count, 0);

    price->SetText("25000000");
    EXPECT_GT(Drawn().at(0).Size().x, 150);
    EXPECT_EQ(Lift::Count, 1);
    price->SetText("");
    // The emptied label is built once more, into nothing, and leaves only the icon: 100 units wide
    // and lifted by 1000.
    EXPECT_EQ(Drawn().at(0), (Box{{-50, 950, 0}, {50, 1050, 0}})); // the icon
    EXPECT_EQ(Lift::Count, 2);

    // Moving shifts the finished vertices without building them again, so the count stays at 2.
    icon->Rect().SetAnchoredPosition({500, 0});
    EXPECT_EQ(Drawn().at(0), (Box{{450, 950, 0}, {550, 1050, 0}}));
    EXPECT_EQ(Lift::Count, 2);
    // Outside the canvas the icon is no longer drawn, and the label is still empty.
    icon->Tm().SetParent(nullptr, Keep::World);
    EXPECT_THAT(Drawn(), IsEmpty());
    price->SetText("250");
    EXPECT_THAT(Drawn(), SizeIs(1));
}

TEST_F(CanvasTest, WhatMovesOntoAnotherGraphicCoversIt) {
    Load(R"({"rect": {"pos": [-500, 0]}, "with": [{"type": "Image", "_sprite": "card"}]},
            {"rect": {}, "with": [{"type": "Image", "_sprite": "cog"}]},
            {"name": "last", "rect": {"pos": [500, 0]}, "with": [{"type": "Image", "_sprite": "card"}]})");
    RectTransform& last = Find<Image>("last")->Rect();
    // Both cards share the first mesh, whose box reaches from -550 to the right edge of the moving
    // card. At x = 150 that card begins at 100, still clear of the cog, which ends at 50.
    for (float x = 500; x >= 150; x -= 5) { // most of these steps stay within the room that it has
        last.SetAnchoredPosition({x, 0});
        ASSERT_THAT(Drawn(), ElementsAre(Box{{-550, -50, 0}, {x + 50, 50, 0}}, Box{{-50, -50, 0}, {50, 50, 0}}));
    }
    // The last step is x = 95, where the card begins at 45 and overlaps the cog. It must then be
    // drawn after the cog, in a third mesh. The steps between are not checked.
    for (float x = 150; x > 90; x -= 5) {
        last.SetAnchoredPosition({x, 0});
        Drawn();
    }
    EXPECT_THAT(Drawn(), SizeIs(3));
}

TEST_F(CanvasTest, WhatGrowsOntoAnotherGraphicCoversIt) {
    Load(R"({"rect": {"pos": [-700, 0]}, "with": [{"type": "Image", "_sprite": "card"}]},
            {"rect": {}, "with": [{"type": "Image", "_sprite": "cog"}]},
            {"rect": {"pos": [-350, 0], "size": [300, 100]}, "children": [
              {"name": "fill", "rect": {"pos": [-150, 0], "pivot": [0, 0.5]}, "with": [{"type": "Image", "_sprite": "card"}]}]})");
    RectTransform& fill = Find<Image>("fill")->Rect();
    // The bar starts at -350 - 150 = -500 and grows to the right, so it ends at width - 500. It
    // leaves its parent beyond a width of 300, and at 400 it ends at -100, still short of the cog
    // at -50.
    for (float width = 100; width <= 400; width += 20) { // within its parent, then beyond it
        fill.SetSizeDelta({width, 100});
        ASSERT_THAT(Drawn(), ElementsAre(Box{{-750, -50, 0}, {width - 500, 50, 0}}, Box{{-50, -50, 0}, {50, 50, 0}}));
    }
    // Now it ends at 0, on top of the cog, and needs a mesh of its own.
    fill.SetSizeDelta({500, 100});
    EXPECT_THAT(Drawn(), SizeIs(3));
}

TEST_F(CanvasTest, ParticlesFlyBetweenTheGraphicsThatTheyStandBetween) {
    Load(R"({"name": "card", "with": [{"type": "Image"}]},
            {"name": "sparks", "with": [{"type": "ParticleSystem", "_sprite": "cog", "_burst": 9, "_spread": 90, "_speed": 200}]},
            {"name": "cover", "with": [{"type": "Image"}]})");
    Frames.Run(10);
    // The particles part the two images, which would otherwise fit into one mesh.
    EXPECT_THAT(Order(), ElementsAre("mesh", "sprites", "mesh"));
    // With the cover first, both images lie below the particles and share a mesh again.
    Find<Graphic>("cover")->Tm().SetSiblingIndex(0);
    Frames.Run();
    EXPECT_THAT(Order(), ElementsAre("mesh", "sprites"));
}

TEST_F(CanvasTest, ClipAreasCutWhatReachesOut) {
    Load(R"({"name": "view", "rect": {"size": [200, 100]}, "with": [{"type": "ClipArea"}], "children": [
        {"name": "card", "rect": {"size": [100, 400], "pos": [100, 0]}, "with": [{"type": "Image"}]}]})");
    // The card spans 50 to 150 across and -200 to 200 upwards; the view leaves 50 to 100 and -50
    // to 50 of it.
    EXPECT_THAT(Drawn(), ElementsAre(Box{{50, -50, 0}, {100, 50, 0}}));
    // The middle of the screen is at 720, 1559. The first point lies 80 to the right, in the
    // visible part; the other two are on the card but outside the view, so they must not hit it.
    EXPECT_THAT(HitsAt({800, 1559}), ElementsAre("card"));
    EXPECT_THAT(HitsAt({830, 1559}), IsEmpty());
    EXPECT_THAT(HitsAt({800, 1700}), IsEmpty());

    const Ref<ClipArea> view = Find<ClipArea>("view");
    // At 300 wide the view reaches 150, so the card is cut only above and below.
    dynamic_cast<RectTransform&>(view->Tm()).SetSize({300, 100});
    EXPECT_THAT(Drawn(), ElementsAre(Box{{50, -50, 0}, {150, 50, 0}}));
    // Wholly outside the view, the card leaves no mesh at all, not an empty one.
    Find<Graphic>("card")->Rect().SetAnchoredPosition({300, 0});
    EXPECT_THAT(Drawn(), IsEmpty());
    view->SetEnabled(false);
    EXPECT_THAT(Drawn(), ElementsAre(Box{{250, -200, 0}, {350, 200, 0}}));
}

TEST_F(CanvasTest, APictureFollowsItsPivot) {
    Load(R"({"name": "icon", "rect": {}, "with": [{"type": "Image"}]})");
    // Draws once with the old pivot, so that the change has to reach a picture that is already
    // built.
    Drawn();
    Find<Image>("icon")->Rect().SetPivot({0, 1});
    EXPECT_EQ(Drawn().at(0), (Box{{0, -100, 0}, {100, 0, 0}}));
}

TEST_F(CanvasTest, TweensChangeWhatItShows) {
    // Red with an alpha of zero: the fade must raise the alpha and leave the red as it is.
    Load(R"({"name": "bar", "with": [{"type": "Image", "_type": "Filled", "_fillAmount": 0, "_color": "#FF000000"}]})");
    const Ref<Image> bar = Find<Image>("bar");
    Tweens::Resize(bar->Rect(), {200, 50}, 1);
    Tweens::MoveAnchored(bar->Rect(), {10, 20}, 1);
    Tweens::Fill(*bar, 0.5f, 1);
    Tweens::Fade(*bar, 1, 0.5f);
    // Enough frames to outlast the longest tween. Each has to end exactly on its target, hence the
    // exact comparisons.
    Frames.Run(70);
    EXPECT_EQ(bar->Rect().Size(), Vec2(200, 50));
    EXPECT_EQ(bar->Rect().AnchoredPosition(), Vec2(10, 20));
    EXPECT_EQ(bar->FillAmount(), 0.5f);
    EXPECT_EQ(bar->Color(), (Color{1, 0, 0, 1}));
}

TEST_F(CanvasTest, AFaultTakesNothingElseFromTheScreen) {
    // Listens before the load, since some of the faults are reported while loading.
    const LogLines errors;
    Load(R"({"name": "a", "with": [{"type": "Image", "_sprite": "ghost"}]},
            {"name": "b", "with": [{"type": "Image", "_sprite": "card"}, {"type": "Break"}]},
            {"name": "c", "rect": {"anchor": "middle", "size": [50, 50]}, "with": [{"type": "Image"}], "column": {"gab": 5}})");
    Frames.Run(3);
    // Three frames have run, but the effect that throws is reported once and not in each frame.
    EXPECT_THAT(errors.Lines,
        ElementsAre(HasSubstr("'middle'"), HasSubstr("'ghost'"), HasSubstr("'gab'"), HasSubstr("breaks")));
    // All three still take hits, the topmost first, in spite of an unknown anchor, sprite, key and
    // a failing effect.
    EXPECT_THAT(HitsAt({720, 1559}), ElementsAre("c", "b", "a"));
}

} // namespace
