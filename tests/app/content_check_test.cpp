#include "app/content_check.h"
#include "app/types.h"
#include "base/files/files.h"
#include "core/types/types.h"
#include "data/save/profile_storage.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::AllOf;
using testing::ElementsAre;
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
    for (const char* left : {"bodies/.crate.json.swp", "scenes/Shore.json~", "#labels.json#"})
        content.Add(left, "{ half");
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

TEST(ContentCheck, NamesWhatLoadsWithoutAWordAndFailsLater) {
    TypeRegistry types;
    DescribeTypes(types);
    const auto title = [](std::string term) {
        return R"({"object": {"name": "Title", "rect": {}, "with": [{"type": "Localize", "_term": ")" + term +
               R"("}, {"type": "Label"}]}})";
    };
    const struct {
        std::string File, Text, Name, Fault;
    } cases[] = {
        {"layouts/Card.json", title("Rop"), "Card: /Title", "there is no 'Rop' in English"},
        {"layouts/Card.json", title("Tar"), "Card: /Title", "there is no 'Tar' in Russian"},
        {"layouts/Card.json", R"({"object": {"copy": "Title", "set": {"Localize._term": "Rop"}}})", "Card", "'Rop'"},
        {"layouts/Card.json", R"({"object": {"with": [{"type": "UIPlayOnEnable", "_animation": "Pinch"}]}})", "Card",
            "there is no animation 'Pinch'"},
        {"sprites/ui/coin.svg", R"(<svg viewBox="0 0 8 8"><rect width="8" height="8"/><cir)", "coin.svg", "cut short"},
        {"scenes/Shore.json", R"({"objects": [{"name": "Sea", "with": [{"type": "Water", "_to": [1e8, 9]}]}]})",
            "Shore: /Sea", "Water: _to must lie 1 to 300 beyond _from"},
        {"scenes/Works.json", R"({"objects": [{"name": "Lane", "with": [{"type": "PathGraph", "_ways": [["a", "b"]]}],
            "children": [{"name": "a"}, {"name": "b"}, {"name": "shed"}]}]})",
            "Works: /Lane", "No way leads from its first point to 'shed'"},
        {"scenes/Works.json", R"({"objects": [{"name": "Lane", "with": [{"type": "MovementPath"}],
            "children": [{"name": "Inner", "children": [{"name": "_pathElements"}]}]}]})",
            "Works: /Lane", "'_pathElements' is not a direct child"},
        {"templates/labels.json", R"({"labels": "Pooled"})", "templates/labels.json", "a list of texts"},
        {"templates/labels.json", R"(["Pooled")", "templates/labels.json", "line 1"},
    };
    for (const auto& [file, text, name, fault] : cases) {
        TestContent content;
        content.Add("texts/English.json", R"({"Rope": "Rope", "Tar": "Tar"})");
        content.Add("texts/Russian.json", R"({"Rope": "Канат"})");
        content.Add("configs/UIAnimatorSettings.json", R"({"_animations": {}})");
        content.Add("layouts/Title.json", title("Rope"));
        content.Add(file, text);
        const LogLines errors;
        EXPECT_FALSE(CheckAssets(types)) << text;
        EXPECT_THAT(errors.Lines, testing::Contains(AllOf(HasSubstr(name), HasSubstr(fault))));
    }
}

TEST(ContentCheck, NamesWhatANewLanguageOrIslandHasForgotten) {
    TypeRegistry types;
    DescribeTypes(types);
    std::string map = Files::ReadText(ContentFolder() / "layouts/map/Map land.json").value();
    const std::string_view place = R"("name": "Island 3", "rect": { "pos": [-386, )";
    ASSERT_THAT(map, HasSubstr(place));
    const std::string english = Files::ReadText(ContentFolder() / "texts/English.json").value();
    TestContent content;
    content.Borrow();
    content.Add("layouts/map/Map land.json", map.insert(map.find(place) + place.size(), "1"));
    content.Add("texts/Pirate.json", english);
    const LogLines errors;
    EXPECT_FALSE(CheckAssets(types));
    EXPECT_THAT(errors.Lines, testing::Contains(HasSubstr("there is no 'Language/Pirate'")));
    EXPECT_THAT(errors.Lines, testing::Contains(HasSubstr("high for 'Island 3'")));
}

TEST(ContentCheck, NamesRecordsThatWouldNotComeBack) {
    struct Weather : IProfileStorageSegment {};
    struct Crew : ILocationStorageSegment {};
    struct Cargo : IMissionStorageSegment {};
    TypeRegistry types;
    DescribeTypes(types);
    types.Describe<Weather>("Tests.Weather", "#weather");
    types.Describe<Crew>("Tests.Crew", "#crew").Base<IProfileStorageSegment>();
    types.Describe<Cargo>("Tests.Cargo").Base<IMissionStorageSegment>();
    const auto named = [](const std::string& fault) {
        return AllOf(HasSubstr("content_check_test.cpp:"), HasSubstr(fault));
    };
    EXPECT_THAT(CheckDescriptions(types),
        ElementsAre(named("Tests.Weather: The description lacks .Base<IProfileStorageSegment>()"),
            named("Tests.Crew: The description lacks .Base<ILocationStorageSegment>()"),
            named("Tests.Cargo: A record of the save needs a type id")));
}

} // namespace
