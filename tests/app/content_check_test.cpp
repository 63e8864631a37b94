#include "app/content_check.h"
#include "app/types.h"
#include "core/types/types.h"
#include "harness/content.h"
#include "harness/log_lines.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

TEST(ContentCheck, NamesWhatIsWrongInEachKindOfFile) {
    TypeRegistry types;
    DescribeTypes(types);
    TestContent content;
    content.Add("bodies/crate.json", R"({"parts": [{"box": [1, 1, 1]}]})");
    content.Add("templates/Crate.json", R"({"object": {"with": [{"type": "MeshRenderer", "_mesh": "crate"}]}})");
    content.Add("scenes/Shore.json", R"({"objects": [{"name": "Pier"}]})");
    content.Add("scenes/Works.json",
        R"({"objects": [{"name": "Boat", "with": [{"type": "SplineWalker", "_spline": "/Fairway"}]}]})");
    content.Add("scenes/UiScene.json", R"({"objects": [{"name": "Fairway", "with": [{"type": "Spline"}]}]})");
    content.Add("scene-sets/Level.json", R"({"scenes": ["Shore", "Works"]})");
    {
        const LogLines errors;
        EXPECT_TRUE(CheckAssets(types));
        EXPECT_THAT(errors.Lines, IsEmpty());
    }
    content.Add("bodies/barrel.json", R"({"parts": [{"cylinder": [1, 1], "sides": 2}]})");
    content.Add("templates/Barrel.json", R"({"object": {"with": [{"type": "MeshRenderer", "_mesh": "cask"}]}})");
    content.Add("scenes/UiScene.json", R"({"objects": []})");
    const LogLines errors;
    EXPECT_FALSE(CheckAssets(types));
    EXPECT_THAT(errors.Lines, UnorderedElementsAre(HasSubstr("barrel"), HasSubstr("There is no 'cask' in bodies"),
                                  "Works: /Boat: SplineWalker._spline: there is no object '/Fairway'"));
}

} // namespace
