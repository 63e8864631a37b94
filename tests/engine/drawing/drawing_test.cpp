/*
 * Draws small scenes with the engine and compares single pixels with the colours expected there. A
 * test adds its bodies, materials or shaders as content first, then loads a scene under a camera
 * that looks straight down, and reads the picture by ground coordinates; after a change it steps
 * the loop before reading again. Some tests drive the sight and the backdrop by hand, or compare a
 * picture built up over many frames with one drawn from nothing, to check what is kept between
 * frames. Shader values and keywords set for all, and the clock's scale, are shared state, so
 * their order within a test matters.
 */
#include "engine/drawing/backdrop.h"
#include "engine/drawing/renderers/mesh_renderer.h"
#include "engine/drawing/renderers/sorting_group.h"
#include "engine/drawing/renderers/sprite_renderer.h"
#include "engine/drawing/renderers/tile_map.h"
#include "engine/drawing/surfaces/material.h"
#include "harness/picture_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// A scene whose camera looks down on the ground, from -2 to 2 to the right and up the picture.
class DrawingTest : public PictureTest {
protected:
    // The picture is square, so that the camera's size of 2 reaches equally far to the sides and
    // up: 4 units on 128 pixels, or 32 pixels a unit.
    DrawingTest() : PictureTest({128, 128}) {
        AddBox("red", "#E4693F");
        AddBox("green", "#8DB45A");
    }

    // A box stands on its position rather than around it: at height 0 it fills heights 0 to 1, and
    // half a unit to each side. The sample points in the tests are worked out from this.
    void AddBox(const std::string& name, const std::string& color) {
        Content.Add("bodies/" + name + ".json", R"({"parts": [{"box": [1, 1, 1], "color": ")" + color + R"("}]})");
    }

    void Load(const std::string& objects) {
        // The camera's entry ends with a comma, so `objects` must hold at least one object. Tests
        // read the picture right after this call, without a step of their own.
        PictureTest::Load(R"({"name": "Camera", "at": [0, 10, 0], "turn": [90, 0, 0],
            "with": [{"type": "Camera", "_size": 2, "_layers": ["World"], "_background": "#102030"}]}, )" +
                          objects);
    }
    // Gives the first match, or an empty reference if the name is not there. Callers use the
    // result unchecked, so a misspelt name ends the test badly instead of failing an expectation.
    template <class T> Ref<T> Find(const std::string& name) {
        for (const Ref<T>& found : Scenes::FindAll<T>())
            if (found->Object().Name() == name) return found;
        return {};
    }

    // What the picture shows at a point of the ground.
    static std::string At(float x, float z) { return ColorAt(Vec2(2 + x, 2 - z) * 32.f); }
};

const std::string Background = "#102030", Red = "#E4693F", Green = "#8DB45A";

// Colours go through linear light and back.
MATCHER_P(Shows, color, "") {
    // Both texts must be valid colours, as the results of parsing are used unchecked. The limit is
    // for the three channels together, about 7 steps of 255 in sum, and alpha is not compared.
    const Color a = *Color::Parse(arg), b = *Color::Parse(color);
    return std::abs(a.R - b.R) + std::abs(a.G - b.G) + std::abs(a.B - b.B) < 0.03f;
}

TEST_F(DrawingTest, ShowsBodiesWhereTheyAre) {
    // Seen from above, "low" covers x from 0 to 1 and "high" covers -0.5 to 0.5, so both lie under
    // x = 0.3 and just the red one under 0.8. The third is on a layer that the camera does not
    // list.
    Load(R"({"name": "low", "at": [0.5, 0, 0], "with": [{"type": "MeshRenderer", "_mesh": "red"}]},
            {"name": "high", "at": [0, 1, 0], "with": [{"type": "MeshRenderer", "_mesh": "green"}]},
            {"name": "hidden", "at": [-1, 0, 0], "layer": "UI", "with": [{"type": "MeshRenderer", "_mesh": "green"}]})");
    EXPECT_THAT(At(0.3f, 0), Shows(Green)); // the nearer one covers the other
    EXPECT_THAT(At(0.8f, 0), Shows(Red));
    EXPECT_THAT(At(-1, 0), Shows(Background));

    const Ref<MeshRenderer> high = Find<MeshRenderer>("high");
    // Moved to z = 1.2 the green box covers 0.7 to 1.7 up the picture, which uncovers the lower
    // box at x = 0.3. The black colour is multiplied with the red of the body and leaves nothing
    // of it.
    high->Tm().SetPosition({0, 1, 1.2f});
    Find<MeshRenderer>("low")->OwnMaterial().SetColor("_Color", {0, 0, 0, 1});
    Find<MeshRenderer>("hidden")->Object().SetLayerBelow(Layer::World);
    Loop.Step();
    EXPECT_THAT(At(0.3f, 0), Shows("#000000"));
    EXPECT_THAT(At(0, 1.2f), Shows(Green));
    EXPECT_THAT(At(-1, 0), Shows(Green));

    high->Object().SetActive(false);
    Loop.Step();
    EXPECT_THAT(At(0, 1.2f), Shows(Background));
    EXPECT_THAT(Errors.Lines, IsEmpty());
}

TEST_F(DrawingTest, WhatIsKeptOfThingsAtRestFollowsEveryChange) {
    Load(R"({"name": "house", "at": [0, 1, 0], "with": [{"type": "MeshRenderer", "_mesh": "red"}]},
            {"name": "cart", "with": [{"type": "MeshRenderer", "_mesh": "green"}]})");
    const Ref<MeshRenderer> house = Find<MeshRenderer>("house"), cart = Find<MeshRenderer>("cart");
    // The cases build on each other: each begins with the scene as the one before left it. Left,
    // Middle and Right are the colours at x = -0.8, 0 and 0.8 after the change. In the last one
    // the camera moves 0.8 to the right, so the black house shows up at the left.
    const struct {
        const char* What;
        std::function<void()> Change;
        std::string Left, Middle, Right;
    } cases[] = {
        {"below the house", [&] { cart->Tm().SetPosition({0.4f, 0, 0}); }, Background, Red, Green},
        {"above the house", [&] { cart->Tm().SetPosition({-0.4f, 2, 0}); }, Green, Green, Background},
        {"gone", [&] { cart->Object().SetActive(false); }, Background, Red, Background},
        {"another body", [&] { house->SetMesh(Assets::Get<Body>("green")); }, Background, Green, Background},
        {"painted", [&] { house->OwnMaterial().SetColor("_Color", {0, 0, 0, 1}); }, Background, "#000000", Background},
        {"seen from elsewhere", [&] { Find<Camera>("Camera")->Tm().SetPosition({0.8f, 10, 0}); }, "#000000", Background,
            Background},
    };
    for (const auto& [what, change, left, middle, right] : cases) {
        // The long wait lets the scene come to rest, so that the change meets a picture that is
        // already being kept.
        for (int frame = 0; frame < 250; ++frame) Loop.Step();
        change();
        // The first frame after a change must be right already, and the next two must stay so
        // while the kept picture is being renewed.
        for (int frame = 0; frame < 3; ++frame) {
            Loop.Step();
            EXPECT_THAT(std::vector({At(-0.8f, 0), At(0, 0), At(0.8f, 0)}),
                ElementsAre(Shows(left), Shows(middle), Shows(right)))
                << what << ", frame " << frame;
        }
    }
}

// Whatever happens on the way, the picture is the one that would be drawn from nothing.
TEST_F(DrawingTest, WhatIsKeptMovesWithTheCameraWithoutASeam) {
    // The two repeats multiply: 19 times 19 makes 361 spheres, from -9 to 9 both ways. The small
    // rise at every step to the right keeps the rows from lying at one height.
    Content.Add("bodies/field.json", R"({"parts": [{"sphere": 0.45, "sides": 6, "color": "#8DB45A", "at": [-9, 0, -9],
        "repeat": [{"times": 19, "step": [1, 0.02, 0]}, {"times": 19, "step": [0, 0, 1]}]}]})");
    Load(R"({"name": "Rig", "children": [{"name": "Eye", "at": [-20, 25, -20], "turn": [40, 45, 0], "with": [
                {"type": "Camera", "_size": 3, "_near": 1, "_far": 80, "_layers": ["World"], "_background": "#102030"}]}]},
            {"name": "field", "with": [{"type": "MeshRenderer", "_mesh": "field"}]},
            {"name": "house", "at": [0.5, 1, 0], "turn": [10, 20, 0], "with": [{"type": "MeshRenderer", "_mesh": "red"}]},
            {"name": "far", "at": [6, 1, 6], "turn": [10, 20, 0], "with": [{"type": "MeshRenderer", "_mesh": "green"}]})");
    // The fixture's own camera would draw as well, so it is switched off and the picture comes
    // from "Eye" alone.
    Find<Camera>("Camera")->SetEnabled(false);
    // The camera is moved through its parent, so steps are given along the world's axes although
    // the camera itself is turned by 40 and 45 degrees.
    Transform &rig = *Find<Camera>("Eye")->Tm().Parent(), &house = Find<MeshRenderer>("house")->Tm(),
              &far = Find<MeshRenderer>("far")->Tm();
    // The change comes before the step, so the last frame drawn already shows the last change.
    const auto run = [&](int frames, const std::function<void()>& change) {
        for (int frame = 0; frame < frames; ++frame) {
            change();
            Loop.Step();
        }
    };
    // The step is captured by value because the returned function outlives this call; a reference
    // to the parameter would dangle.
    const auto go = [&](Vec3 step) { return [&rig, step] { rig.SetPosition(rig.Position() + step); }; };
    // The cases run in this order on one scene, and each starts where the last one stopped. They
    // mix shifts smaller than a pixel, long ways, a jump, a change of size, and things that move
    // or turn while the camera is elsewhere.
    const struct {
        const char* What;
        std::function<void()> Happens;
    } cases[] = {
        {"it stands", [&] { run(3, [] {}); }},
        {"to the right, by parts of pixels", [&] { run(30, go({0.017f, 0, -0.017f})); }},
        {"down, across the edge of what is kept", [&] { run(40, go({-0.1f, 0, -0.1f})); }},
        {"up and to the left", [&] { run(50, go({0.01f, 0, 0.13f})); }},
        {"there and back", [&] { run(9, go({0.5f, 0, 0.2f})), run(9, go({-0.5f, 0, -0.2f})); }},
        {"a leap", [&] { run(1, go({5, 0, 5})), run(2, [] {}); }},
        {"closer", [&] { run(5, [&] { Find<Camera>("Eye")->Size *= 0.97f; }), run(20, go({-0.11f, 0, -0.07f})); }},
        {"something leaves", [&] { run(20, [&] { go({-0.05f, 0, -0.05f})(), house.Turn({0, 1, 0}, 3); }); }},
        {"it comes to rest", [&] { run(250, go({0.002f, 0, 0.003f})); }},
        {"it goes on beside the view",
            [&] { run(20, go({0.3f, 0, 0.3f})), house.SetPosition({1, 1, 0}), run(20, go({-0.3f, 0, -0.3f})); }},
        {"another one is found",
            [&] { run(40, go({0.1f, 0, 0.1f})), far.Turn({0, 1, 0}, 30), run(2, go({0.1f, 0, 0})); }},
    };
    bool isOdd = false;
    for (const auto& [what, happens] : cases) {
        happens();
        // This picture must be taken before the keyword changes, as it is the one that may rest on
        // earlier frames.
        const Picture kept = Drawing::Take();
        // What counts is that the value changes, not which value it has; setting the same one
        // twice would not be a change. Hence it is flipped from case to case.
        Shader::SetKeywordForAll("ODD", isOdd = !isOdd); // all is forgotten then
        const Picture fresh = Drawing::Take();
        int differences = 0;
        // Counts pixels that differ at all, by however little. Fewer than 8 of the 16384 may do
        // so.
        for (std::size_t i = 0; i < kept.Pixels().size(); ++i) differences += kept.Pixels()[i] != fresh.Pixels()[i];
        EXPECT_LT(differences, 8) << what; // where an edge goes through the middle of a pixel, rounding decides
    }
    // After eleven flips the keyword stands at true. It belongs to all shaders and not to this
    // scene, so it is taken back.
    Shader::SetKeywordForAll("ODD", false);
}

TEST_F(DrawingTest, ABlinkingLampDoesNotHaveTheBackdropDrawnAgainAndAgain) {
    Load(R"({"name": "house", "with": [{"type": "MeshRenderer", "_mesh": "red"}]},
            {"name": "lamp", "at": [0, 1, 0], "with": [{"type": "MeshRenderer", "_mesh": "green"}]})");
    Backdrop backdrop;
    Sight sight;
    int copies = 0;
    for (int frame = 0; frame < 100; ++frame) {
        // The colour differs in every one of the hundred frames, so the lamp never comes to rest
        // while the house does.
        Find<MeshRenderer>("lamp")->OwnMaterial().SetColor("_Color", {frame / 100.f, 0, 0, 1});
        Loop.Step();
        sight.Take(*Find<Camera>("Camera"));
        // The view handed in stays the same throughout, so nothing but the things in sight can
        // make the backdrop change.
        copies += backdrop.Plan({{}, {9, 9}, {}}, sight, sight.Groups()) == Backdrop::Use::Copy;
    }
    // Two of the hundred frames may do something else than copy, which leaves room to set the
    // backdrop up but none for drawing it again whenever the lamp changes.
    EXPECT_EQ(copies, 98);
}

TEST_F(DrawingTest, WhereOneThingLeavesOrComesToRestNotAllOfTheBackdropIsDrawnAgain) {
    Load(R"({"name": "house", "at": [1, 0, 1], "with": [{"type": "MeshRenderer", "_mesh": "red"}]},
            {"name": "cart", "at": [-1, 0, -1], "with": [{"type": "MeshRenderer", "_mesh": "green"}]})");
    Backdrop backdrop;
    Sight sight;
    int pixels = 0, whole = 0;
    for (int frame = 0; frame < 500; ++frame) {
        // By now both boxes have stood still for a hundred frames. The cart has to leave the
        // backdrop at its old place, and has 400 frames to come to rest at the new one.
        if (frame == 100) Find<MeshRenderer>("cart")->Tm().SetPosition({-1, 0, 0.5f});
        Loop.Step();
        const Camera& camera = *Find<Camera>("Camera");
        sight.Take(camera);
        whole += backdrop.Plan({camera.ToClipSpace(), {128, 128}, {}}, sight, sight.Groups()) == Backdrop::Use::Renew;
        // The parts belong to the plan just made, so they are added up frame by frame. Their areas
        // together are the cost of keeping the backdrop up to date.
        for (const PixelArea& part : backdrop.Parts()) pixels += part.Size.x * part.Size.y;
    }
    EXPECT_EQ(whole, 1);
    // The limit is 24576 pixels, one and a half pictures. Two full drawings would come to 32768,
    // so the cart's leaving and its coming to rest must both be dealt with in small areas.
    EXPECT_LT(pixels, 128 * 128 * 3 / 2);
}

TEST_F(DrawingTest, AnOutlinedThingIsDrawnAnewWhileTheOthersRest) {
    Content.Add("materials/marked.json", R"({"shader": "body", "_OutlineWidth": 0.2, "_OutlineColor": "#0000FF"})");
    Load(R"({"name": "house", "at": [0, 0, 1], "with": [{"type": "MeshRenderer", "_mesh": "green"}]},
            {"name": "box", "at": [0, 0, -1], "with": [{"type": "MeshRenderer", "_mesh": "red", "_material": "marked"}]})");
    for (int frame = 0; frame < 3; ++frame) {
        Loop.Step();
        // The box ends at x = 0.5 and its outline is 0.2 wide, so x = 0.6 lies in the outline. It
        // must stay there from frame to frame, beside a house that has come to rest.
        EXPECT_THAT(
            std::vector({At(0, 1), At(0, -1), At(0.6f, -1)}), ElementsAre(Shows(Green), Shows(Red), Shows("#0000FF")));
    }
    Sight sight;
    sight.Take(*Find<Camera>("Camera"));
    // One group at rest is the house; the outlined box must not be among them, although it has not
    // moved either.
    EXPECT_EQ(std::ranges::count_if(sight.Groups(), &Sight::Group::Rests), 1);
}

TEST_F(DrawingTest, ShowsTilesInTheirCellsAsTheyChange) {
    Load(R"({"name": "map", "at": [-2, 0, -2], "with": [{"type": "TileMap", "_cellSize": [2, 2],
             "_tiles": {"r": "red", "g": "green"}, "_rows": ["rg", ".r"]}]})");
    // The order is that of reading: upper left, upper right, lower left, lower right. Each point
    // is the middle of a cell two units wide.
    const auto cells = [] { return std::vector{At(-1, 1), At(1, 1), At(-1, -1), At(1, -1)}; };
    EXPECT_THAT(cells(), ElementsAre(Shows(Red), Shows(Green), Shows(Background), Shows(Red)));

    const Ref<TileMap> map = Find<TileMap>("map");
    // Rows are written from the top, but cells are counted from the lower left. Cell (1, 1) is
    // thus the green one at the upper right, and its tile is copied to the empty lower left before
    // it is cleared.
    map->SetTile({0, 0}, map->TileAt({1, 1}));
    map->SetTile({1, 1}, {});
    Loop.Step();
    EXPECT_THAT(cells(), ElementsAre(Shows(Red), Shows(Background), Shows(Green), Shows(Red)));
    // Two units to the right, the left column lands where the right one was, and the right column
    // leaves the picture.
    map->Tm().SetPosition({0, 0, -2});
    Loop.Step();
    EXPECT_THAT(cells(), ElementsAre(Shows(Background), Shows(Red), Shows(Background), Shows(Green)));
    EXPECT_THAT(Errors.Lines, IsEmpty());
}

TEST_F(DrawingTest, ShadesFallToOneSideHoweverAThingIsTurned) {
    Content.Add("bodies/ground.json", R"({"parts": [{"plane": [4, 4], "color": "#8DB45A"}]})");
    Load(R"({"with": [{"type": "MeshRenderer", "_mesh": "ground"}]},
            {"name": "tower", "scale": [1, 2, 1], "with": [{"type": "MeshRenderer", "_mesh": "red"}]})");
    // The shade must stay on the same side at each heading, so it follows the light and not the
    // thing's own axes.
    for (const float heading : {0.f, 90.f, 200.f}) {
        Find<MeshRenderer>("tower")->Tm().SetLocalAngles({0, heading, 0});
        Loop.Step();
        // The point lies beside the tower, beyond its corners even when it is turned. Just the
        // green channel is compared, as the ground is green and the shade has to darken it by a
        // clear amount.
        EXPECT_LT(Color::Parse(At(1, -0.7f))->G, Color::Parse(Green)->G - 0.05f) << heading;
        for (const Vec2& sunny : {Vec2(-1, 0.7f), Vec2(1, 0.9f), Vec2(-1, -0.9f)})
            EXPECT_THAT(At(sunny.x, sunny.y), Shows(Green)) << heading;
    }
}

TEST_F(DrawingTest, HigherOrdersCoverWhateverStandsInFront) {
    Content.Add("materials/late.json", R"({"shader": "body", "queue": 2350})");
    Load(R"({"name": "slot", "with": [{"type": "SortingGroup"}], "children": [
                {"name": "low", "with": [{"type": "MeshRenderer", "_mesh": "red"}]}]},
            {"name": "high", "at": [0, 2, 0], "with": [{"type": "MeshRenderer", "_mesh": "green"}]})");
    // Without an order the distance decides, and the green box is two units nearer to the camera.
    EXPECT_THAT(At(0, 0), Shows(Green));
    const Ref<SortingGroup> slot = Find<SortingGroup>("slot");
    slot->SetOrder(1001);
    Loop.Step();
    EXPECT_THAT(At(0, 0), Shows(Red));

    // Both boxes now share one group and its order, so distance decides between them again.
    // Keeping the world position matters, since the green box must remain the nearer one.
    Find<MeshRenderer>("high")->Tm().SetParent(&slot->Tm(), Keep::World);
    Loop.Step();
    EXPECT_THAT(At(0, 0), Shows(Green));
    Find<MeshRenderer>("high")->Tm().SetParent(nullptr, Keep::World);
    const Ref<SortingGroup> other = NewObject("other")->Add<SortingGroup>();
    other->SetOrder(5);
    // The group still holds its order of 1001 while it is off. The second group has nothing in it
    // to draw, and is there so that another order is in use at the same time.
    slot->SetEnabled(false); // counts no more, whatever others do
    Loop.Step();
    EXPECT_THAT(At(0, 0), Shows(Green));
    slot->SetEnabled(true);
    slot->SetOrder(0);
    Find<MeshRenderer>("low")->SetSharedMaterial(Assets::Get<Material>("late")); // solid things mind it in every queue
    Loop.Step();
    EXPECT_THAT(At(0, 0), Shows(Green));
}

TEST_F(DrawingTest, SpritesShineThroughFromFarToNear) {
    // The picture is blue on its left half and empty on the right, which shows both what shines
    // through and which way round the sprite lies.
    Content.Add("sprites/signs/blue.svg",
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 32"><rect width="32" height="32" fill="#0000FF"/></svg>)");
    Content.Add("sprites/signs/broken.svg", "<svg");
    Content.Add("sprites/signs/white.svg",
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" fill="#FFFFFF"/></svg>)");
    // The text stops right after the key, so whoever adds to it must supply the sprite's name and
    // close the component, the list and the object.
    const std::string flat = R"("turn": [90, 0, 0], "with": [{"type": "SpriteRenderer", "_sprite": )";
    Load(R"({"name": "near", "at": [0, 2, 0], )" + flat + R"("white", "_color": "#FF000080", "_size": [2, 1]}]},
            {"name": "far", "at": [0, 1, 0], )" +
         flat + R"("blue", "_size": [2, 2]}]},
            {"name": "bad", )" +
         flat + R"("broken"}]})");
    EXPECT_THAT(At(-0.5f, 0), Shows("#80007F"));
    // Here red with an alpha of 0x80, about one half, lies over the bare background #102030: 128 +
    // 8, 16 and 24 give #881018. To the left the same red lies over blue.
    EXPECT_THAT(At(0.5f, 0), Shows("#881018"));
    // The sprite is drawn 2 by 2 although its picture is twice as wide as high, so the given size
    // wins and stretches it; otherwise this point would be empty.
    EXPECT_THAT(At(-0.5f, 0.6f), Shows("#0000FF"));
    // A broken picture is told twice, once for the file itself and once for the member that asked
    // for it.
    EXPECT_THAT(Errors.Lines, ElementsAre(HasSubstr("broken.svg"), HasSubstr("SpriteRenderer._sprite")));

    // A negative width mirrors the sprite, and the blue half moves to the right.
    Find<SpriteRenderer>("far")->SetSize({-2, 2});
    Find<SpriteRenderer>("near")->OwnMaterial().SetNumber("_Saturation", 0);
    Loop.Step();
    EXPECT_THAT(At(0.5f, 0.6f), Shows("#0000FF"));
    // Red without saturation is a grey of about 76. Half of that is 38, and half the background
    // adds 8, 16 and 24, which gives 46, 54 and 62, or #2E363E.
    EXPECT_THAT(At(-0.5f, 0), Shows("#2E363E"));

    // At the same distance the tree decides.
    Find<SpriteRenderer>("near")->SetSharedMaterial({});
    // Both sprites are now at height 1. The later sibling is drawn last and covers the other:
    // first the opaque blue one, then, once it is moved to the end, the half transparent red one.
    Find<SpriteRenderer>("near")->Tm().SetPosition({0, 1, 0});
    Loop.Step();
    EXPECT_THAT(At(0.5f, 0), Shows("#0000FF"));
    Find<SpriteRenderer>("near")->Tm().SetAsLastSibling();
    Loop.Step();
    EXPECT_THAT(At(0.5f, 0), Shows("#80007F"));
}

TEST_F(DrawingTest, MaterialsOutlineAndPaintBodies) {
    Content.Add("textures/halves.svg",
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" fill="#FFFFFF"/><rect width="32" height="64" fill="#000000"/></svg>)");
    Content.Add("materials/halves.json", R"({"shader": "flat", "_MainTex": "halves", "_Color": "#00FF00"})");
    Content.Add("materials/marked.json", R"({"shader": "body", "_OutlineWidth": 0.2, "_OutlineColor": "#0000FF"})");
    Content.Add("bodies/mat.json", R"({"parts": [{"plane": [2, 1]}]})");
    Load(
        R"({"name": "mat", "at": [0, 0.1, 1], "with": [{"type": "MeshRenderer", "_mesh": "mat", "_material": "halves"}]},
            {"name": "ground", "at": [0, -1.1, 0], "scale": [4, 1, 4], "with": [{"type": "MeshRenderer", "_mesh": "green"}]},
            {"name": "box", "at": [-0.5, -0.1, -1], "with": [{"type": "MeshRenderer", "_mesh": "red", "_material": "marked"}]},
            {"name": "box", "at": [0.5, -0.1, -1], "with": [{"type": "MeshRenderer", "_mesh": "red", "_material": "marked"}]})");
    EXPECT_THAT(At(-0.5f, 1), Shows("#000000"));
    EXPECT_THAT(At(0.5f, 1), Shows("#00FF00"));
    // The place on the texture is scaled first, then shifted, and wraps around. At x = -0.75 it is
    // 0.125, then 0.25 + 0.5 = 0.75, the white half. At x = -0.25 it is 0.375, then 0.75 + 0.5 =
    // 1.25, which wraps to 0.25, the black half.
    Find<MeshRenderer>("mat")->OwnMaterial().SetTexturePlace("_MainTex", {2, 1}, {0.5f, 0});
    Loop.Step();
    EXPECT_THAT(At(-0.75f, 1), Shows("#00FF00"));
    EXPECT_THAT(At(-0.25f, 1), Shows("#000000"));

    EXPECT_THAT(At(0.3f, -1), Shows(Red)); // one outline goes around both
    // The two boxes meet at x = 0 and cover -1 to 1, so points up to 0.2 outside that common edge
    // are blue and those further out show the ground.
    EXPECT_THAT(At(0, -1.6f), Shows("#0000FF"));
    EXPECT_THAT(At(1.1f, -1), Shows("#0000FF"));
    EXPECT_THAT(At(1.4f, -1), Shows(Green));
    EXPECT_THAT(Errors.Lines, IsEmpty());
}

TEST_F(DrawingTest, AGlowAddsItsLight) {
    Content.Add("materials/lamp.json", R"({"shader": "glow", "_Color": "#0000FF", "_AnimVector0": "#FF0000"})");
    Content.Add("bodies/mat.json", R"({"parts": [{"plane": [2, 1]}]})");
    Load(
        R"({"name": "lamp", "at": [0, 0.1, 1], "with": [{"type": "MeshRenderer", "_mesh": "mat", "_material": "lamp"}]})");
    EXPECT_THAT(At(0, 1), Shows("#0000FF"));
    // At first the blue shows alone. With the number at 1 the red vector is added to it in full,
    // and the sum is #FF00FF.
    Find<MeshRenderer>("lamp")->OwnMaterial().SetNumber("_AnimTime", 1);
    Loop.Step();
    EXPECT_THAT(At(0, 1), Shows("#FF00FF"));
    EXPECT_THAT(Errors.Lines, IsEmpty());
}

TEST_F(DrawingTest, WaterFoamsAlongTheShore) {
    // The sea gets one plain colour under all these names and the foam gets white, so that foam
    // can be told from water by its red channel alone.
    for (const char* name :
        {"ColorMain", "ColorMainMasked", "FadeColor", "FadeColorMasked", "OnWaterFoamColor", "OnWaterFoamColorMasked"})
        Shader::SetForAll(name, ToLight(*Color::Parse("#1F6F8B")));
    for (const char* name : {"FoamColor", "FoamColorMasked"}) Shader::SetForAll(name, Vec4(1));
    Load(
        R"({"name": "Water", "with": [{"type": "Water", "_from": [-2, -2], "_to": [2, 2]}], "children": [{"name": "_land",
            "children": [{"at": [0.1, -0.5, 0], "scale": [2, 1, 2], "with": [{"type": "MeshRenderer", "_mesh": "green", "_hasShade": false}]},
                         {"at": [1, -0.5, 0], "with": [{"type": "MeshRenderer", "_mesh": "red", "_hasShade": false}]}]}]})");
    // The land reaches from -0.9 to 1.5 across and from -1 to 1 up the picture. These points lie
    // 0.04 outside it, one on each side, and one of them is beside the smaller box.
    for (const Vec2& shore : {Vec2(-0.94f, 0), Vec2(0, -1.04f), Vec2(1.54f, 0.25f), Vec2(-0.5f, 1.04f)})
        EXPECT_THAT(At(shore.x, shore.y), Shows("#FFFFFF"));
    for (const Vec2& sea : {Vec2(-1.9f, -1.9f), Vec2(1.8f, -1.8f)}) EXPECT_LT(Color::Parse(At(sea.x, sea.y))->R, 0.5f);
    EXPECT_THAT(At(0.5f, 0.25f), Shows(Green)); // inland there is none, even where bodies overlap

    // It flows on evenly when the shaders' time begins anew.
    const Ref<Camera> camera = Find<Camera>("Camera");
    camera->SetEnabled(false); // drawing takes long
    Clock::SetTimeScale(10);
    // Stops at the first frame at or after `end`. The sleep has to come before the step, as the
    // step is what takes the passed time into the clock.
    const auto runTo = [&](double end, double step) {
        while (Clock::Time() < end) {
            Time.Sleep(step);
            Loop.Step();
        }
    };
    runTo(625, 0.3);
    // The camera has to draw again, and the clock has to run at its usual rate, before pictures
    // are compared; otherwise the steps of 0.05 would not be that long.
    camera->SetEnabled(true);
    Clock::SetTimeScale(1);
    // Adds up how much the red channel changes between two moments. Foam and water differ most in
    // that channel, so the sum grows with how far the foam has moved.
    const auto changesUpTo = [&](double end) {
        const Picture before = Picture::OfFrame(App::ScreenSize);
        runTo(end, 0.05);
        const Picture after = Picture::OfFrame(App::ScreenSize);
        int changes = 0;
        for (std::size_t i = 0; i < before.Pixels().size(); ++i)
            changes += std::abs(before.Pixels()[i][0] - after.Pixels()[i][0]);
        return changes;
    };
    runTo(628.05, 0.05);
    // The first fifth of a second sets the measure for the next one. They must be taken in this
    // order, as the clock does not go back; a jump in the flow would exceed one and a half times
    // the usual change.
    const int usual = changesUpTo(628.25);
    EXPECT_LT(changesUpTo(628.45), usual * 3 / 2);
    EXPECT_THAT(Errors.Lines, IsEmpty());
}

TEST_F(DrawingTest, ShadersFollowTheDetailLevelAndKeywordsAtOnce) {
    // This takes the place of the shader that bodies use. Each channel shows one setting: red the
    // detail level, green the keyword for all, blue the keyword of a single material.
    Content.Add("shaders/body.glsl", R"(
        #ifdef VERTEX
        void main() { gl_Position = OnScreen(Position); }
        #else
        void main() {
            Pixel = vec4(DETAIL >= 300, 0, 0, 1);
        #ifdef FOGGY
            Pixel.g = 1.0;
        #endif
        #ifdef WET
            Pixel.b = 1.0;
        #endif
        }
        #endif)");
    Load(R"({"name": "Left", "at": [-1, 0, 0], "with": [{"type": "MeshRenderer", "_mesh": "red"}]},
        {"name": "Right", "at": [1, 0, 0], "with": [{"type": "MeshRenderer", "_mesh": "red"}]})");
    const auto both = [&] {
        // One step is all that a changed setting gets before it has to show.
        Loop.Step();
        return At(-1, 0) + " " + At(1, 0);
    };
    EXPECT_EQ(both(), "#FF0000 #FF0000");
    Shader::SetDetailLevel(200);
    Find<MeshRenderer>("Left")->OwnMaterial().SetKeyword("WET", true);
    // A level of 200 is below the shader's 300, so red goes out on both sides; the keyword on the
    // left box's own material lights blue there and leaves the right one black.
    EXPECT_EQ(both(), "#0000FF #000000");
    Shader::SetDetailLevel(500);
    Shader::SetKeywordForAll("FOGGY", true);
    EXPECT_EQ(both(), "#FFFFFF #FFFF00");
    Shader::SetKeywordForAll("FOGGY", false);
    Find<MeshRenderer>("Left")->OwnMaterial().SetKeyword("WET", false);
    EXPECT_EQ(both(), "#FF0000 #FF0000");
}

TEST_F(DrawingTest, ABrokenShaderIsToldOnceAndTheRestIsDrawn) {
    // The undeclared name is on the second line. The message must say 0:2, so lines are counted as
    // in the file, whatever is put in front of it.
    Content.Add("shaders/flat.glsl", "void main() {\n    fog = 1.0;\n}\n");
    Content.Add("sprites/signs/white.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"></svg>)");
    Load(R"({"name": "sign", "with": [{"type": "SpriteRenderer", "_sprite": "white"}]},
            {"name": "box", "with": [{"type": "MeshRenderer", "_mesh": "red"}]})");
    // Another frame uses the broken shader once more, which would show a message that is repeated.
    Loop.Step();
    EXPECT_THAT(At(0, 0), Shows(Red));
    EXPECT_THAT(Errors.Lines, testing::Contains(testing::AllOf(HasSubstr("'flat'"), HasSubstr("0:2"))).Times(1));
}

} // namespace
