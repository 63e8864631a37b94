/*
 * Covers helpers that search and change an object tree, scale pictures, combine meshes and export
 * what a camera sees. The tree tests look at references and child counts, while the drawing tests
 * compare pixels of rendered frames. Both need frames to run before removals or new meshes can be
 * observed.
 */
#include "base/math/color_extensions.h"
#include "engine/dormant/mesh_combiner.h"
#include "framework/dormant/hierarchy_extensions.h"
#include "framework/dormant/more_ui_extensions.h"
#include "framework/dormant/texture_extensions.h"
#include "harness/picture_test.h"
#include "harness/scene_test.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

struct Lamp : Behaviour {};
using HierarchyExtensions = SceneTest;

TEST_F(HierarchyExtensions, SearchAndClearTheTree) {
    const Ref<SceneObject> pier = NewObject("Pier"), post = NewObject("Post", &pier->Tm()),
                           arm = NewObject("Arm", &post->Tm()), bench = NewObject("Bench", &pier->Tm());
    const Ref<Lamp> low = GetOrAddComponent<Lamp>(*post), high = GetOrAddComponent<Lamp>(*arm);
    EXPECT_EQ(GetOrAddComponent<Lamp>(*post), low);
    EXPECT_EQ(GetComponent<Lamp>(*pier, "Post/Arm"), high);
    // The search starts above the object: Arm has a Lamp of its own, yet Post's is returned.
    EXPECT_EQ(GetComponentInParent<Lamp>(*arm), low);
    EXPECT_THAT(ChildrenOfType<Lamp>(*pier, false), ElementsAre(low));
    EXPECT_THAT(ChildrenOfType<Lamp>(*pier, true), ElementsAre(low, high));
    EXPECT_THAT(EnumerateParents(*arm), ElementsAre(Ref(post->Tm()), Ref(pier->Tm())));
    EXPECT_EQ(&GetRootObject(*arm), pier.Get());

    const LogLines errors;
    // A missing component is reported in the log and returned as an empty reference, not thrown.
    EXPECT_FALSE(GetExistingComponent<Lamp>(*pier, "Bench"));
    EXPECT_THAT(errors.Lines, ElementsAre("Pier: required component or child object not found: 'Bench'.Lamp"));

    post->Tm().SetLocalPosition({1, 2, 3});
    // Arm has no offset of its own, so its world position is Post's (1, 2, 3), and Bench takes
    // that over.
    AlignAs(bench->Tm(), arm->Tm(), true);
    EXPECT_EQ(bench->Tm().Position(), Vec3(1, 2, 3));

    // The filter picks Post, which has a child, and spares Bench. The child count drops at once;
    // the frame run below completes the destruction, which takes Arm along with its parent.
    DestroyAllChildren(pier->Tm(), [](const Transform& child) { return child.ChildCount() > 0; });
    EXPECT_EQ(pier->Tm().ChildCount(), 1);
    Frames.Run();
    EXPECT_TRUE(bench && !post && !arm);
}

TEST(TextureExtensions, ScaleAPictureBothWays) {
    Picture picture({2, 1});
    picture.At(1, 0) = MulRGB({1, 0, 0}, 200 / 255.f).ToBytes();
    // The red pixel is averaged with an empty one: 200 / 2 = 100, and alpha 255 / 2 rounds up to
    // 128.
    EXPECT_THAT(GetScaled(picture, {1, 1}).At(0, 0), ElementsAre(100, 0, 0, 128));
    // Column 2 of 4 falls within the second source pixel, so its colour arrives unblended.
    EXPECT_EQ(GetScaled(picture, {4, 3}).At(2, 2), picture.At(1, 0));
}

class DrawnHelpers : public PictureTest {
protected:
    DrawnHelpers() : PictureTest({40, 40}) {
        Content.Add("bodies/crate.json", R"({"parts": [{"box": [1, 1, 1], "color": "red", "glows": true}]})");
        // Both crates are inactive, so whatever appears at their places was drawn by the combiner.
        // It stands at (5, 5, 5) to show that its own position does not shift the result.
        Load(R"({"at": [0, 0.5, -9], "with": [{"type": "Camera", "_size": 2, "_layers": ["World"]}]},
            {"name": "A", "at": [-1, 0, 0], "active": false, "with": [{"type": "MeshRenderer", "_mesh": "crate"}]},
            {"name": "B", "at": [1, 0, 0], "active": false, "with": [{"type": "MeshRenderer", "_mesh": "crate"}]},
            {"at": [5, 5, 5], "with": [{"type": "MeshCombiner", "_sources": ["/A", "/B"]}]})");
    }
};

TEST_F(DrawnHelpers, CombineBodiesAndExportThePicture) {
    const std::string background = ColorAt({10, 20});
    // Combining a second time must give the same picture as the first. The view is 4 units over 40
    // pixels, which puts the crates at x = -1 and 1 on pixels 10 and 30, with a gap at 20.
    for (int time = 0; time < 2; ++time) {
        Scenes::FindAll<MeshCombiner>().at(0)->CombineMeshes();
        Loop.Step();
        EXPECT_NE(ColorAt({10, 20}), background);
        EXPECT_EQ(ColorAt({20, 20}), background);
        EXPECT_NE(ColorAt({30, 20}), background);
    }

    const TestFolder folder;
    Camera& camera = *Scenes::FindAll<Camera>().at(0);
    ExportScreenToPNG(camera, folder / "here.png");
    // The last argument moves the camera for this one picture, so the two files must differ.
    ExportScreenToPNG(camera, folder / "away.png", Vec3(50));
    EXPECT_NE(Files::Read(folder / "here.png"), Files::Read(folder / "away.png"));
    // The folder is not created on demand. The checks below also show that the camera returns to
    // its place after this failure.
    EXPECT_THROW(ExportScreenToPNG(camera, folder / "missing/away.png", Vec3(50)), Error);
    EXPECT_TRUE(UIExtensions::PointInFrustum(camera, {})); // it is back
    EXPECT_FALSE(UIExtensions::PointInFrustum(camera, {0, 0, -10}));
    EXPECT_THAT(Errors.Lines, ElementsAre());
}

} // namespace
