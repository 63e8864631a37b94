/*
 * Checks what is made ready for drawing without opening a window: the meshes of bodies, the groups
 * a camera sees, the poses of figures and the lives of particles. Bodies are described as short
 * texts, built through one content file and measured by volume, bounds and vertex colours. The
 * other tests load content, change objects or let frames pass, then ask the engine for counts and
 * bounds. Faults in content mostly end up in the log, so the collected lines are part of the
 * result and are cleared before a new group of them is expected.
 */
#include "engine/drawing/drawable.h"
#include "engine/drawing/renderers/figure.h"
#include "engine/drawing/renderers/mesh_renderer.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "harness/checks/allocations.h"
#include "harness/checks/log_lines.h"
#include "harness/scene_test.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

#include <cmath>
#include <map>
#include <numbers>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// What can be seen of a scene, without a window.
class SceneryTest : public SceneTest {
protected:
    // `parts` is a list of JSON objects with commas between them and without the brackets. Each
    // call replaces the same file, so a body that names "thing" as a part refers to itself.
    Body Build(const std::string& parts) {
        Content.Add("bodies/thing.json", R"({"parts": [)" + parts + "]}");
        Body body(Assets::File("bodies", "thing"));
        body.Mesh(); // its faults are logged now
        return body;
    }

    LogLines _errors;
};

// Its content, if it is closed on all sides and everything faces outwards.
float Volume(const Mesh& mesh) {
    // Adds up the signed pyramids from the origin to each triangle, a third of base times height.
    // For a unit cube with a corner at the origin, three faces add 0 and the other three 1/3 each,
    // which makes 1.
    const auto& [vertices, indices] = mesh.Triangles();
    float volume = 0;
    Vec3 facing;
    for (std::size_t i = 0; i < indices.size(); i += 3) {
        const Vec3 a = vertices[indices[i]].Position, b = vertices[indices[i + 1]].Position,
                   c = vertices[indices[i + 2]].Position;
        const Vec3 area = glm::cross(b - a, c - a) / 2.f;
        // The order of a triangle's corners must agree with its normal; the small margin is for
        // triangles with next to no area.
        EXPECT_GE(glm::dot(area, vertices[indices[i]].Normal), -1e-5f);
        facing += area;
        volume += glm::dot(a, area) / 3;
    }
    // On a closed surface the area vectors cancel out, so a remainder means a hole, and the volume
    // would then depend on where the origin is.
    EXPECT_NEAR(glm::length(facing), 0, 1e-3f);
    return volume;
}

TEST_F(SceneryTest, BodiesAreClosedSolidsOfTheirSize) {
    constexpr float pi = std::numbers::pi_v<float>;
    // Shapes stand on the ground, so a sphere of radius 1 reaches from 0 to 2. The last case fixes
    // the order: scaled to 2 along x, then turned so that this length lies along z, then moved to
    // x = 5.
    const struct {
        const char* Part;
        Box Bounds;
        float Volume;
    } cases[] = {
        {R"("box": [2, 1, 4])", {{-1, 0, -2}, {1, 1, 2}}, 8},
        {R"("cylinder": [1, 2], "sides": 40)", {{-1, 0, -1}, {1, 2, 1}}, 2 * pi},
        {R"("cone": [1, 3], "sides": 40)", {{-1, 0, -1}, {1, 3, 1}}, pi},
        {R"("sphere": 1, "sides": 40)", {{-1, 0, -1}, {1, 2, 1}}, 4 * pi / 3},
        {R"("box": [1, 1, 1], "at": [5, 0, 0], "turn": [0, 90, 0], "scale": [2, 1, 1])", {{4.5f, 0, -1}, {5.5f, 1, 1}},
            2},
    };
    for (const auto& [part, bounds, volume] : cases) {
        for (const char* bevel : {"0", "0.05"}) {
            SCOPED_TRACE(std::string(part) + " " + bevel);
            const Body body = Build(std::string("{") + part + R"(, "bevel": )" + bevel + "}");
            // The margin of 5 percent takes in the bevel and the flat sides: with 40 sides a
            // circle loses about 0.4 percent of its area.
            EXPECT_NEAR(Volume(body.Mesh()), volume, 0.05f * volume);
            EXPECT_LT(glm::distance(body.Mesh().Bounds().Min, bounds.Min), 0.25f);
            EXPECT_LT(glm::distance(body.Mesh().Bounds().Max, bounds.Max), 0.25f);
        }
    }
    EXPECT_GT(Volume(Build(R"({"sphere": 0.5, "sides": 7, "crooked": 0.1, "scale": [1, 0.5, 1]})").Mesh()), 0.1f);
    // A bay, and corners that are narrower than the beach is wide.
    EXPECT_GT(Volume(Build(R"({"land": [[-4, -4], [-4, 4], [4, 4], [4, -4], [0, 0]],
        "slopes": [{"up": 0}, {"in": 0.8, "up": 1}]})")
                      .Mesh()),
        20);
    // With `round` the sides stay straight; a way is a strip around its points, with round ends.
    const std::string kerb = R"("round": 0.2, "slopes": [{"up": 0}, {"up": 1}]})";
    // The area is 3 by 2 and the height 1. Rounding four corners by 0.2 takes away about 0.03,
    // which is within the margin.
    EXPECT_NEAR(Volume(Build(R"({"land": [[0, 0], [0, 2], [3, 2], [3, 0]], )" + kerb).Mesh()), 6, 0.05f);
    // The way is 8 long and 0.2 wide, which makes 1.6, and two half circles of radius 0.1 at its
    // ends add about 0.03.
    EXPECT_NEAR(Volume(Build(R"({"way": [[0, 0], [4, 0], [4, 4]], "width": 0.2, )" + kerb).Mesh()), 1.62f, 0.03f);
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(SceneryTest, PartsTaperAreHollowAndRepeat) {
    Content.Add("bodies/cube.json", R"({"parts": [{"box": [1, 1, 1], "bevel": 0}]})");
    // Reach is the far corner of the bounds. Repeats multiply, and one without "times" makes two:
    // three cubes upwards, then the same turned by 180 degrees, are six. In the last case the
    // outer turn also applies to the step inside, so 4 along z becomes 4 along x.
    const struct {
        const char* Part;
        Vec3 Reach;
        float Volume;
    } cases[] = {
        {R"("box": [2, 1, 2], "taper": [1, 0])", {1, 1, 1}, 2},
        {R"("box": [2, 1, 2], "hollow": 0.5)", {1, 1, 1}, 3.5f},
        {R"("body": "cube", "at": [1, 0, 0], "scale": [1, 3, 1])", {1.5f, 3, 0.5f}, 3},
        {R"("body": "cube", "at": [0, 0, -2], "repeat": [{"times": 3, "step": [0, 1, 0]}, {"turn": [0, 180, 0]}])",
            {0.5f, 3, 2.5f}, 6},
        {R"("turn": [0, 90, 0], "parts": [{"box": [1, 1, 1], "repeat": [{"step": [0, 0, 4]}]}])", {4.5f, 1, 0.5f}, 2},
    };
    for (const auto& [part, reach, volume] : cases) {
        SCOPED_TRACE(part);
        // Without bevels the volumes are exact, hence the narrow margins. In the nested case the
        // value is given to the outer part and reaches the box within.
        const Body body = Build(std::string("{") + part + R"(, "bevel": 0})");
        EXPECT_NEAR(Volume(body.Mesh()), volume, 0.001f);
        EXPECT_LT(glm::distance(body.Mesh().Bounds().Max, reach), 0.001f);
    }

    const Body painted =
        Build(R"({"color": "#FF0000", "parts": [{"body": "cube"}, {"sphere": 1, "color": "#0000FF"}]})");
    // The cube has no colour of its own and takes that of the part around it, while the sphere
    // keeps its own. Vertices follow the order of the parts, so the first belongs to the cube and
    // the last to the sphere.
    EXPECT_THAT(painted.Mesh().Triangles().Vertices.front().Color, ElementsAre(255, 0, 0, 255));
    EXPECT_THAT(painted.Mesh().Triangles().Vertices.back().Color, ElementsAre(0, 0, 255, 255));

    // Colours that run into each other: those of the slopes, or of a base and its top.
    for (const char* part : {R"("land": [[-2, -2], [-2, 2], [2, 2], [2, -2]], "soft": true,
                                 "slopes": [{"color": "#FF0000"}, {"in": 1, "up": 1, "color": "#FF000000"}])",
             R"("cylinder": [1, 1], "bevel": 0, "color": "#FF0000", "top": "#FF000000")"}) {
        const Body body = Build(std::string("{") + part + "}");
        // Both colours are the same red and differ in alpha alone, so alpha tells which end a
        // vertex took its colour from: 255 below, 0 at the top.
        for (const Vertex& vertex : body.Mesh().Triangles().Vertices)
            EXPECT_EQ(vertex.Color[3], vertex.Position.y > 0.5f ? 0 : 255);
    }
    EXPECT_THAT(_errors.Lines, IsEmpty());

    Build(R"({"body": "thing"})");
    EXPECT_THAT(_errors.Lines, ElementsAre(HasSubstr("contains itself")));

    _errors.Lines.clear();
    Content.Add("bodies/speck.json", R"({"parts": [{"box": [0, 0, 0]}]})");
    // The faulty body is used twice, yet its fault is told once, under its own name and not under
    // that of the body using it.
    Build(R"({"body": "speck"}, {"body": "speck"})");
    EXPECT_THAT(_errors.Lines, ElementsAre("speck: parts[0]: this part is flat"));
}

TEST_F(SceneryTest, FaultsNameTheirPlaceAndTheRestIsBuilt) {
    // Seven parts, of which the first alone is sound. Parts 1 and 2 are told twice: once when the
    // file is read, and again when they are built without the shape that could not be read.
    const Body body = Build(
        R"({"box": [1, 1, 1]}, {"box": "big"}, {"colour": "#FF0000"}, {"cone": [1, 1], "sides": 2}, {"land": [[0, 0], [1, 1], [1, 0]]},
        {"sphere": 1, "scale": [1, 0, 1]}, {"box": [0, 0, 0]})");
    // What remains is the one sound box, a little less than 1 because of its bevel.
    EXPECT_NEAR(Volume(body.Mesh()), 1, 0.05f);
    EXPECT_THAT(_errors.Lines,
        ElementsAre(HasSubstr("thing: BodyFile.parts[1].box: "),
            "thing: BodyFile.parts[2]: there is no member 'colour'", "thing: parts[1]: this part is flat",
            "thing: parts[2]: this part has no shape", "thing: parts[3]: a part must have 3 to 64 sides",
            "thing: parts[4]: land needs three points or more, and slopes", "thing: parts[5]: a scale must be above 0",
            "thing: parts[6]: this part is flat"));
    try {
        // Text that is not valid JSON cannot be built in part, so it is thrown as an error instead
        // of being logged.
        Build("{");
        FAIL();
    } catch (const FormatError& error) {
        EXPECT_THAT(error.what(), HasSubstr("thing: line 1"));
    }

    _errors.Lines.clear();
    Content.Add("materials/glass.json",
        R"({"shader": "flat", "queue": 3200, "_Color": "#00FF0080", "_Shine": 1, "_Saturation": "no"})");
    Content.Add("materials/odd.json", R"({"shader": "velvet"})");
    const Asset<Material> glass = Assets::Get<Material>("glass");
    EXPECT_EQ(glass->Queue(), 3200);
    EXPECT_EQ(ToText(glass->ColorOf("_Color")), "#00FF00");
    // A value of the wrong kind is logged and the property stays at 1, while the rest of the
    // material is still read.
    EXPECT_EQ(glass->NumberOf("_Saturation"), 1);
    // An unknown shader is replaced by "body", so the material remains usable.
    EXPECT_EQ(Assets::Get<Material>("odd")->ShaderName(), "body");
    EXPECT_THAT(_errors.Lines, ElementsAre("glass: _Shine: the shader 'flat' has no such property",
                                   HasSubstr("glass: _Saturation: "), "odd: there is no shader 'velvet'"));

    _errors.Lines.clear();
    Content.Add("rigs/bird.json", R"({"parts": {"body": {}, "wing": {"of": "back"}},
        "clips": {"fly": {"seconds": 0}, "rest": {"turn": {"tail": [[0, 1, 2, 3]]}}}})");
    // The wing hangs on a part that does not exist and is left out, which leaves the body as the
    // single part.
    EXPECT_EQ(Assets::Get<Rig>("bird")->Parts().size(), 1u);
    EXPECT_THAT(_errors.Lines, ElementsAre("bird: parts.wing: there is no part 'back' that it could hang on",
                                   "bird: clips.fly: it takes no time", "bird: clips.rest: there is no part 'tail'"));
}

TEST_F(SceneryTest, EqualThingsAreDrawnInOneGo) {
    Content.Add("bodies/crate.json", R"({"parts": [{"box": [1, 1, 1]}]})");
    Content.Add("bodies/barrel.json", R"({"parts": [{"cylinder": [0.5, 1]}]})");
    const Ref<Camera> camera = NewObject("Camera")->Add<Camera>();
    camera->Layers = {Layer::World};
    camera->Size = 30;
    std::vector<Ref<MeshRenderer>> things;
    for (int i = 0; i < 400; ++i) {
        const Ref<SceneObject> object = NewObject("Thing");
        // Twenty in a row, 20 rows deep, from -10 to 9 across, so that the camera's size of 30
        // takes them in. Crates and barrels alternate, so equal things are not neighbours in the
        // order they are made.
        object->Tm().SetPosition({i % 20 - 10, 0, 5 + i / 20});
        things.push_back(object->Add<MeshRenderer>());
        things.back()->SetMesh(Assets::Get<Body>(i % 2 ? "crate" : "barrel"));
    }
    const auto look = [&] {
        // No frame loop runs here, so the renderers must be brought up to date before the camera
        // looks; otherwise changes made just before would be missed.
        Renderer::UpdateAll();
        Sight sight;
        sight.Take(*camera);
        std::size_t count = 0;
        for (const Sight::Group& group : sight.Groups()) count += group.Count;
        return std::pair(sight.Groups().size(), count);
    };
    EXPECT_EQ(look(), std::pair(std::size_t(3), std::size_t(800))); // with what they shade

    // Three things drop out: one beyond the view, one switched off, one destroyed. Each takes its
    // shade along, so 800 falls by 6. The fourth stays in sight but has a material of its own,
    // which costs one more group.
    things[0]->Tm().SetPosition({500, 0, 10});
    things[1]->SetEnabled(false);
    DestroyNow(things[2]->Object());
    things[3]->OwnMaterial();
    EXPECT_EQ(look(), std::pair(std::size_t(4), std::size_t(794)));
    things[0]->Tm().SetPosition({0, 0, 10});
    things[1]->SetEnabled(true);
    things[3]->SetSharedMaterial({});
    // The destroyed thing stays away, so 798 remain, and giving up its own material puts the
    // fourth back among its equals.
    EXPECT_EQ(look(), std::pair(std::size_t(3), std::size_t(798)));
}

TEST_F(SceneryTest, FiguresMoveByTheClipsOfTheirRig) {
    Content.Add("bodies/stick.json", R"({"parts": [{"box": [0.2, 1, 0.2]}]})");
    Content.Add("rigs/mill.json", R"({"parts": {"arm": {"of": "tower", "at": [0, 1, 0]}, "tower": {}},
        "clips": {"turn": {"seconds": 2, "loop": true, "turn": {"arm": [[0, 0, 0, 0], [2, 0, 0, 360]]}},
                  "wave": {"seconds": 2, "loop": true, "turn": {"arm": [[0, 0, 0, -90], [1, 0, 0, 90]]}},
                  "fall": {"seconds": 1, "move": {"tower": [[0, 0, 0, 0], [1, 0, -1, 0]]}}}})");
    Content.Add(
        "looks/mill.json", R"({"parts": {"arm": {"body": "stick", "color": "#FF0000"}, "tower": {"body": "stick"}}})");
    Content.Add(
        "templates/Mill.json", R"({"object": {"with": [{"type": "Figure", "_rig": "mill", "_look": "mill"}]}})");
    // The figure stands at x = 10, so its bounds must be given in the world and not around itself;
    // the tests below subtract that place again.
    const Ref<Figure> mill = Copy(Assets::Get<Template>("Mill"), nullptr, {.Position = Vec3(10, 0, 0)})->Find<Figure>();

    // How far the arm reaches to the right and up.
    const auto reach = [&](const char* clip, float seconds) {
        mill->ShowClip(clip, seconds);
        return Vec2(mill->Bounds().Max) - Vec2(10, 0);
    };
    const auto isNear = [](Vec2 a, Vec2 b) { return glm::distance(a, b) < 0.01f; };
    // An unknown clip leaves the figure at rest: the arm stands on the tower, from 1 to 2 up, and
    // is 0.1 wide to either side.
    EXPECT_TRUE(isNear(reach("none", 0), {0.1f, 2}));
    const int before = allocations;
    mill->Bounds();
    EXPECT_EQ(allocations, before); // a pose takes no new memory
    EXPECT_EQ(mill->ClipLength("turn"), 2);
    EXPECT_EQ(mill->ClipLength("none"), 0);
    for (const float round : {0.f, 2.f, 6.f}) { // at an even speed
        // After 1.5 of 2 seconds the arm has turned by 270 degrees and points to the right: 1
        // across, and half its width above the tower's top. Whole rounds added to the time change
        // nothing.
        EXPECT_TRUE(isNear(reach("turn", round + 1.5f), {1, 1.1f}));
        EXPECT_TRUE(isNear(reach("turn", round + 1.75f), {0.707f + 0.0707f, 1.707f + 0.0707f}));
    }
    EXPECT_TRUE(isNear(reach("wave", 0), {1, 1.1f}));
    EXPECT_TRUE(isNear(reach("wave", 0.5f), {0.1f, 2}));
    // This is 1.5 seconds into the second round. The last key is at 1, so the arm is on its way
    // back from 90 to -90 degrees and halfway there stands upright.
    EXPECT_TRUE(isNear(reach("wave", 3.5f), {0.1f, 2}));
    // The clip does not loop, so long after its end the last pose holds: the tower has sunk by 1
    // and has taken the arm with it.
    EXPECT_TRUE(isNear(reach("fall", 5), {0.1f, 1}));
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(SceneryTest, ParticlesFlyForTheirTimeAndInTheirNumber) {
    Content.Add(
        "templates/Spray.json", R"({"object": {"with": [{"type": "ParticleSystem", "_playsAtOnce": false, "_burst": 5,
        "_rate": 10, "_seconds": 1, "_life": 0.5, "_speed": 2, "_spread": 0, "_size": 0}],
        "children": [{"name": "below", "with": [{"type": "ParticleSystem", "_playsAtOnce": false, "_burst": 1, "_life": 9}]}]}})");
    const Ref<SceneObject> spray = Copy(Assets::Get<Template>("Spray"));
    const std::vector<Ref<ParticleSystem>> systems = spray->FindBelow<ParticleSystem>();
    // The object's own system comes first, the child's after it.
    const Ref<ParticleSystem> own = systems.at(0), below = systems.at(1);
    EXPECT_FALSE(own->IsEmitting());

    own->Play();
    Frames.Run(15, 1.0 / 60);
    // A quarter of a second gives the burst of 5 and two or three more at a rate of 10.
    EXPECT_NEAR(own->Count(), 5 + 2, 1);
    // With no spread and no size the bounds are the way flown: 2 a second for a quarter of a
    // second.
    EXPECT_NEAR(own->Bounds().Max.y, 0.5f, 0.01f);
    EXPECT_EQ(below->Count(), 1);
    Frames.Run(30);
    EXPECT_NEAR(own->Count(), 5, 1); // the burst has gone
    own->Play();
    // Playing again adds a new burst at once, without a frame in between, to the five or so still
    // in the air.
    EXPECT_NEAR(own->Count(), 10, 1);
    Frames.Run(61);
    EXPECT_FALSE(own->IsEmitting());
    Frames.Run(31);
    // Emission has ended by itself after its second, and the last particles have lived out their
    // half second since.
    EXPECT_EQ(own->Count(), 0);

    EXPECT_EQ(below->Count(), 2);
    // A plain stop lets living particles fly on. With Clear they are removed at once, and this
    // reaches the child's system too.
    own->Stop();
    EXPECT_EQ(below->Count(), 2);
    own->Stop(ParticleSystem::Living::Clear);
    EXPECT_EQ(below->Count(), 0);

    Content.Add("templates/Flash.json", R"({"object": {"with": [
        {"type": "ParticleSystem", "_burst": 5, "_life": 0, "_colors": ["#FF0000", "#0000FF"]}]}})");
    const Ref<ParticleSystem> flash = Copy(Assets::Get<Template>("Flash"))->Find<ParticleSystem>();
    EXPECT_EQ(flash->Count(), 5);
    // The particles still exist here with a life of 0 and two colours to blend, so the update has
    // to cope with a span of no length. One frame later they are gone.
    Renderer::UpdateAll();
    Frames.Run(1, 1.0 / 60);
    EXPECT_EQ(flash->Count(), 0);
}

} // namespace
