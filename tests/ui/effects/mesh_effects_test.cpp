/*
 * Checks effects that change the triangles of a graphic: cutting, tinting and bending along a
 * spline. Each test loads an object named It and puts a spy on it, which copies the triangles
 * handed to it when the object is drawn. Tests then run a frame and compare positions, colours or
 * the total area with values worked out by hand.
 */
#include "engine/canvas/graphics/image.h"
#include "ui/controls_fixture.h"
#include "ui/dormant/ui_curved_label.h"
#include "ui/dormant/ui_mesh_slicer.h"
#include "ui/effects/ui_gradient.h"

using namespace Engine;

namespace {

// Stands behind the other effects of an object, and keeps what they have made.
struct MeshSpy : UIMeshEffect {
    void ModifyMesh(std::vector<Vertex>& triangles) override { Seen = triangles; }
    std::vector<Vertex> Seen;
};

class MeshEffectTest : public ControlsTest {
protected:
    void Watch(const std::string& object) {
        Load(object);
        // Added after the layout is loaded, the spy comes behind the effects named there and so
        // sees their result.
        _spy = RectOf("It").Object().Add<MeshSpy>();
    }
    const std::vector<Vertex>& Mesh() {
        Frames.Run();
        return _spy->Seen;
    }
    float Area() {
        const std::vector<Vertex>& mesh = Mesh();
        float area = 0;
        // Each three vertices are one triangle, whose area is half the length of the cross
        // product. Winding does not matter, and an empty mesh gives 0.
        for (std::size_t i = 0; i < mesh.size(); i += 3)
            area += glm::length(
                        glm::cross(mesh[i + 1].Position - mesh[i].Position, mesh[i + 2].Position - mesh[i].Position)) /
                    2;
        return area;
    }

private:
    Ref<MeshSpy> _spy;
};

TEST_F(MeshEffectTest, ASlicerKeepsOneSide) {
    Watch(R"({"name": "It", "with": [{"type": "Image"}, {"type": "UIMeshSlicer"}]})");
    for (const Vertex& vertex : Mesh()) EXPECT_GT(vertex.Position.x, -0.001);
    const auto slicer = Find<UIMeshSlicer>("It");
    // The image reaches from -50 to 50. A cut at x = 30 with 90 degrees keeps the right side, 20 *
    // 100 = 2000, and 270 degrees keeps the other 8000. Lines at 60 miss the image, so all or
    // nothing is left.
    for (const auto& [point, degrees, area] : {std::tuple(Vec2(30, 0), 90.f, 2000), {{30, 0}, 270.f, 8000},
             {{0, 0}, 45.f, 5000}, {{0, 60}, 0.f, 10000}, {{60, 0}, 90.f, 0}}) {
        slicer->SetSliceLocal(point, degrees);
        EXPECT_NEAR(Area(), area, 0.1) << degrees;
    }
    slicer->SetEnabled(false);
    EXPECT_NEAR(Area(), 10000, 0.1);
    // A filled image is left whole by the slicer.
    Watch(R"({"name": "It", "with": [{"type": "Image", "_type": "Filled"}, {"type": "UIMeshSlicer"}]})");
    EXPECT_NEAR(Area(), 10000, 0.1);
}

TEST_F(MeshEffectTest, ACutMixesColourAndPicture) {
    Watch(R"({"name": "It", "with": [{"type": "Image"}, {"type": "UIMeshSlicer", "_invert": true}]})");
    // Inverted, the slicer keeps what is left of x = 0. The edge from -10 to 30 is cut at a
    // quarter: y = 10, red = 200 / 4 = 50. The edge from -10 to 10 is cut at half, so red is 100.
    std::vector<Vertex> triangle{{{-10, 0, 0}, {}, {0, 0}, {0, 0, 0, 255}}, {{30, 40, 0}, {}, {1, 1}, {200, 0, 0, 255}},
        {{10, 0, 0}, {}, {1, 0}, {200, 0, 0, 255}}};
    Find<UIMeshSlicer>("It")->ModifyMesh(triangle);
    ASSERT_EQ(triangle.size(), 3);
    EXPECT_LT(glm::distance(triangle[1].Position, Vec3(0, 10, 0)), 1e-4);
    EXPECT_NEAR(triangle[1].Uv.y, 0.25, 1e-5);
    EXPECT_NEAR(triangle[1].Color[0], 50, 1);
    EXPECT_NEAR(triangle[2].Color[0], 100, 1);
}

TEST_F(MeshEffectTest, AGradientTintsTheCornersEvenOfNoWidth) {
    Watch(R"({"name": "It", "with": [{"type": "Image", "_color": "#80FFFF"}, {"type": "UIGradient",
        "_topLeftColor": "#FF0000", "_topRightColor": "#00FF00", "_botLeftColor": "#0000FF"}]})");
    for (const float width : {100.f, 0.f}) {
        RectOf("It").SetSize({width, 100});
        for (const Vertex& vertex : Mesh()) {
            // The tint multiplies the image's own colour, so #FF0000 on #80FFFF gives #800000; the
            // corner without a tint keeps #80FFFF. The first row, with the top colours, is for
            // vertices whose y is not above 0. With no width x is 0, so the left colours apply.
            const char* expected[2][2] = {{"#800000", "#00FF00"}, {"#0000FF", "#80FFFF"}};
            EXPECT_EQ(ToText(Color::FromBytes(vertex.Color)), expected[vertex.Position.y > 0][vertex.Position.x > 0]);
        }
    }
}

TEST_F(MeshEffectTest, LettersFollowTheSplineOnceTheirWindowHasASize) {
    Watch(R"({"name": "It", "rect": {"size": [900, 100]}, "scale": [0, 0, 0],
        "with": [{"type": "Label", "_text": "II    II    II", "_size": 100}, {"type": "UICurvedLabel"}], "children": [
        {"name": "_spline", "with": [{"type": "Spline"}], "children": [{"rect": {"pos": [-400, 0]}}, {"rect": {"pos": [0, 100]}}, {"rect": {"pos": [400, 0]}}]}]})");
    // A copy is needed here, as the next frame overwrites what the spy holds. At a scale of 0 the
    // letters are not bent yet.
    const std::vector<Vertex> straight = Mesh();
    RectOf("It").SetLocalScale(Vec3(0.3f));
    const std::vector<Vertex> bent = Mesh();
    // Six letters of two triangles each make 36 vertices; the spaces add none.
    ASSERT_EQ(bent.size(), 36);
    const auto rise = [&](int letter) { return bent[letter * 6].Position.y - straight[letter * 6].Position.y; };
    EXPECT_NEAR(rise(2), 100, 5);
    EXPECT_LT(rise(0), rise(2) - 10);
    EXPECT_LT(rise(5), rise(3) - 10);
    // The diagonal of a letter keeps its length, so letters are moved and turned but not
    // stretched.
    EXPECT_NEAR(glm::distance(bent[0].Position, bent[2].Position),
        glm::distance(straight[0].Position, straight[2].Position), 0.01);
}

} // namespace
