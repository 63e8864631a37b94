/*
 * Loads boxes with rows, columns, grids and fitted sizes from JSON and compares where their
 * children land and how large they become. Right after a Load the layout is done and can be
 * measured. After a later change the tests run a frame or call RebuildLayout before they measure,
 * because places can be stale until then.
 */
#include "engine/canvas/graphics/label.h"
#include "engine/canvas/layout/layout.h"
#include "harness/checks/log_lines.h"
#include "harness/screen_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;
using testing::UnorderedElementsAre;

namespace {

class LayoutTest : public ScreenTest {
protected:
    // The path starts below the UI canvas. An object that is no RectTransform makes the cast throw
    // std::bad_cast.
    static RectTransform& Rect(const std::string& path) {
        return dynamic_cast<RectTransform&>(*Find<Canvas>("UI")->Tm().Child(path));
    }

    // The lower left corners of what stands in an object, from that of this itself.
    static std::vector<Vec2> Corners(const std::string& path) {
        const RectTransform& box = Rect(path);
        std::vector<Vec2> corners;
        for (int i = 0; i < box.ChildCount(); ++i) {
            const auto& child = dynamic_cast<const RectTransform&>(box.Child(i));
            // A child's position is that of its pivot, counted from the pivot of the box. Adding
            // the child's lower left corner and taking away that of the box gives the distance
            // from corner to corner.
            corners.push_back(Vec2(child.LocalPosition()) + child.LocalCorners()[0] - box.LocalCorners()[0]);
        }
        return corners;
    }
};

// The inactive child between a and b takes up no room and no gap, yet it keeps its index, so b is
// corner 2. The last brace closes the object that the caller has opened.
const std::string Children = R"("children": [{"name": "a", "rect": {"size": [100, 50]}}, {"active": false},
    {"name": "b", "rect": {"size": [60, 80], "anchor": "bottom-left"}}]})";

TEST_F(LayoutTest, GroupsPutTheirChildrenInPlace) {
    // In the first case the row is 100 + 60 wide, so a starts at (400 - 160) / 2 = 120 and b at
    // 220. Their heights of 50 and 80 are centred, which gives 175 and 160.
    const struct {
        std::string Layout;
        Vec2 A, B;
    } cases[] = {
        {R"("row": {})", {120, 175}, {220, 160}},
        {R"("row": {"gap": 10, "pad": 20, "align": "top-left"})", {20, 330}, {130, 300}},
        {R"("row": {"align": "right", "reverse": true})", {300, 175}, {240, 160}},
        {R"("column": {"gap": 10})", {150, 220}, {170, 130}},
        {R"("column": {"pad": 20, "align": "bottom-right", "reverse": true})", {280, 20}, {320, 70}},
        {R"("grid": {"cell": [150, 90], "gap": 10})", {0, 310}, {160, 310}},
        {R"("grid": {"cell": [150, 90], "gap": 10, "columns": 1})", {0, 310}, {0, 210}},
    };
    for (const auto& [layout, a, b] : cases) {
        Load(R"({"name": "box", "rect": {"size": [400, 400]}, )" + layout + ", " + Children);
        const std::vector<Vec2> corners = Corners("box");
        EXPECT_EQ(corners[0], a) << layout;
        EXPECT_EQ(corners[2], b) << layout;
    }

    Load(R"({"name": "box", "rect": {"size": [400, 400]}, "grid": {"cell": [150, 90], "gap": 10},
        "children": [{"rect": {}}, {"rect": {}}, {"rect": {}}]})");
    // Two cells and their gap are 310 wide, and the third cell is centred in that width, not in
    // the 400 of the box: (310 - 150) / 2 = 80.
    EXPECT_EQ(Corners("box")[2], Vec2(80, 210)); // a short last row stands in the middle
}

TEST_F(LayoutTest, FollowsWhatChanges) {
    Load(
        R"({"name": "card", "rect": {"size": [500, 0], "anchor": "top"}, "column": {"gap": 10, "pad": 20}, "fit": {"height": true}, "children": [
        {"name": "title", "rect": {"size": [460, 0]}, "fit": {"height": true}, "with": [{"type": "Label", "_text": "A"}]},
        {"name": "foot", "rect": {"size": [-40, 100], "anchor": [0, 0, 1, 0]}, "row": {"gap": 10}, "children": [
            {"name": "text", "grow": 1}, {"name": "button"}]}]})");
    // One line of text is 48 high, followed by the gap, the foot and two pads of 20. In the foot,
    // which is 460 wide, the text grows into what the gap and the button leave: 460 - 10 - 100 =
    // 350.
    EXPECT_EQ(Rect("card").Size(), Vec2(500, 48 + 10 + 100 + 40));
    EXPECT_EQ(Rect("card/foot/text").Size(), Vec2(350, 100));

    Find<Label>("title")->SetText("Two lines need more room");
    Rect("card").SetSize({300, 0});
    Frames.Run();
    EXPECT_EQ(Rect("card").Size(), Vec2(300, 96 + 10 + 100 + 40));
    EXPECT_EQ(Rect("card/foot/text").Size(), Vec2(150, 100));
    // The column moves the title but keeps its width of 460, so in a card of 300 it sticks out by
    // 80 on both sides.
    EXPECT_THAT(Corners("card"), ElementsAre(Vec2(-80, 130), Vec2(20, 20)));

    Rect("card/title").Object().SetActive(false);
    // The button joins the end of the card's column, and the text in the foot, now alone, grows to
    // the full 260.
    Rect("card/foot/button").SetParent(&Rect("card"), Keep::Local);
    Frames.Run();
    EXPECT_EQ(Rect("card").Size().y, 100 + 10 + 100 + 40);
    EXPECT_EQ(Rect("card/foot/text").Size(), Vec2(260, 100));
    Rect("card/button").SetSiblingIndex(0);
    Frames.Run();
    EXPECT_EQ(Corners("card")[0], Vec2(100, 130));
}

TEST_F(LayoutTest, OfACopyIsChangedByTheShortForm) {
    Content.Add(
        "layouts/Pair.json", R"({"object": {"rect": {}, "column": {"gap": 10, "pad": 20}, "fit": {"height": true},
        "children": [{"rect": {}}, {"rect": {}}]}})");
    Load(R"({"copy": "Pair", "name": "pair", "column": {"gap": 50}})");
    // The short form replaces the gap alone. The pad of 20 from the template still counts, once
    // above and once below.
    EXPECT_EQ(Rect("pair").Size().y, 200 + 50 + 40);
}

TEST_F(LayoutTest, ThatNeverComesToRestIsNamedAndLeftAlone) {
    const LogLines errors;
    Load(R"({"name": "shares", "rect": {"size": [100, 50]}, "row": {"gap": 20}, "children": [
        {"name": "a", "grow": 1.7}, {"name": "b", "grow": 1}]})");
    // The gap leaves 333 to share at 1.7 to 1, about 209.67 and 123.33. Such fractions must not be
    // taken for a layout that keeps changing.
    Rect("shares").SetSize({353, 50});
    Frames.Run();
    EXPECT_THAT(errors.Lines, IsEmpty()) << "for shares that are no round numbers";

    // Here the row wants the text to be 400 wide while its fit wants the width of one letter, so
    // the two undo each other's work. Both objects are named once, and a further frame adds no
    // more lines.
    Load(R"({"name": "box", "rect": {"size": [400, 100]}, "row": {}, "children": [
        {"name": "text", "grow": 1, "fit": {"width": true}, "with": [{"type": "Label", "_text": "A"}]}]})");
    EXPECT_THAT(errors.Lines, UnorderedElementsAre(StartsWith("/UI/box "), StartsWith("/UI/box/text ")));
    Frames.Run();
    EXPECT_EQ(errors.Lines.size(), 2);
}

TEST_F(LayoutTest, CanBeRebuiltAtOnce) {
    Load(R"({"name": "tag", "fit": {"width": true}, "with": [{"type": "Label", "_text": "I"}]},
            {"name": "box", "rect": {"size": [400, 400]}, "row": {"align": "left"}, "children": [{"name": "a"}, {"name": "b"}]})");
    const float narrow = Rect("tag").Size().x;
    Find<Label>("tag")->SetText("A longer text, which it takes in one line");
    RebuildLayout(Rect("tag"));
    EXPECT_GT(Rect("tag").Size().x, 10 * narrow);
    EXPECT_EQ(Find<Label>("tag")->Size().y, 48);

    Rect("box/a").SetSize({200, 100});
    // The new size of a is set, but b keeps its old place until the row is rebuilt.
    EXPECT_EQ(Corners("box")[1], Vec2(100, 150));
    RebuildLayout(Rect("box"));
    EXPECT_EQ(Corners("box")[1], Vec2(200, 150));
}

} // namespace
