/*
 * Moves lists with fingers, with the wheel and from code, and checks where their content comes to
 * rest. The plain view is 1000 high and its content hangs from the top, so Top runs from 0 to the
 * content's height less 1000. Gliding and springing back take time, so the tests run frames before
 * they look. The last test fills a long list from a pool of rows and checks which of them are in
 * view.
 */
#include "engine/canvas/input/loop_scroll_view.h"
#include "engine/scene/behaviour_type.h"
#include "harness/screen_test.h"

#include <gmock/gmock.h>

#include <set>

using namespace Engine;
using testing::ElementsAre;
using testing::Pair;

namespace {

class ScrollViewTest : public ScreenTest {
protected:
    void LoadView(const std::string& contentSize) {
        Load(R"({"name": "view", "rect": {"size": [400, 1000]}, "with": [{"type": "ScrollView"}], "children": [
            {"name": "_content", "rect": {"anchor": "top", "size": )" +
             contentSize + "}}]}");
        View = Find<ScrollView>("view");
    }
    float Top() const { return View->Content().AnchoredPosition().y; }

    Ref<ScrollView> View;
    const Vec2 Middle = {720, 1559};
};

TEST_F(ScrollViewTest, FollowsTheFingerGlidesOnAndStaysWithinItsEnds) {
    LoadView("[400, 5000]");
    EXPECT_EQ(View->NormalizedPosition().y, 1);
    Hand.Drag(Middle, Middle + Vec2(50, 600), 10);
    // The finger goes 600 in ten steps of 60. The step that starts the drag does not move the
    // content, which leaves 540. The 50 to the side have no effect.
    EXPECT_NEAR(Top(), 540, 1); // from the first step on it is a drag
    EXPECT_EQ(View->Content().AnchoredPosition().x, 0);
    Hand.Touch.Lift(0);
    Frames.Run(2);
    EXPECT_GT(Top(), 600);
    Frames.Run(300);
    const float rest = Top();
    EXPECT_GT(rest, 1000);
    EXPECT_LT(rest, 3000);
    Frames.Run();
    EXPECT_EQ(Top(), rest);

    // A normalized 1 is the top and 0 the end, so this is 0.9 * 4000 = 3600. The drag would carry
    // the content to about 4800, but beyond 4000 it follows the finger less and less far.
    View->SetNormalizedPosition({0, 0.1f});
    Hand.Drag(Middle, Middle + Vec2(0, 1500), 5); // beyond the end
    EXPECT_GT(Top(), 4000);
    EXPECT_LT(Top(), 4500);
    Hand.Touch.Lift(0);
    Frames.Run(120);
    // The spring has to land exactly on the end, not just close to it.
    EXPECT_EQ(Top(), 4000);
    EXPECT_EQ(View->NormalizedPosition().y, 0);
}

TEST_F(ScrollViewTest, FollowsTheMousesWheelAsFarAsItsEnds) {
    LoadView("[400, 1500]");
    const auto turn = [&](int notches, Vec2 mouse) {
        Hand.Touch.TurnWheel(notches, mouse);
        // The content glides to its goal, so the result is read after 60 frames.
        Frames.Run(60);
        return Top();
    };
    const float notch = turn(-1, Middle);
    EXPECT_GT(notch, 200);
    Hand.Touch.TurnWheel(1, Middle);
    Frames.Run(2);
    // The turn back was still gliding after two frames. The new notch counts from where that turn
    // was heading, not from where the content happened to be, so the sum is one notch again.
    EXPECT_EQ(turn(-1, Middle), notch) << "turns add up";
    EXPECT_EQ(turn(-9, Middle), 500);
    // The view is 400 wide, so a mouse 500 to the left of its middle does not turn it.
    EXPECT_EQ(turn(9, Middle - Vec2(500, 0)), 500) << "beside it";
    EXPECT_EQ(turn(9, Middle), 0);
}

TEST_F(ScrollViewTest, CodeMayPutTheContentAnywhere) {
    LoadView("[400, 1500]");
    View->Content().SetAnchoredPosition({0, -300});
    Frames.Run(60);
    // Content that code puts beyond the ends stays there until a touch sets the view going.
    EXPECT_EQ(Top(), -300);
    Hand.Tap(Middle);
    Frames.Run(60);
    EXPECT_EQ(Top(), 0);

    View->Content().SetAnchoredPosition({0, 900});
    // Setting the position brings the content back within its range, here from 900 to 1500 - 1000
    // = 500.
    View->SetNormalizedPosition({0, View->NormalizedPosition().y});
    EXPECT_EQ(Top(), 500);
    View->SetNormalizedPosition({0, 0.5f});
    EXPECT_EQ(Top(), 250);

    View->Content().SetSize({400, 300}); // all of it is seen
    Hand.Drag(Middle, Middle + Vec2(0, 300), 3);
    Hand.Touch.Lift(0);
    Frames.Run(120);
    EXPECT_EQ(Top(), 0);
}

TEST_F(ScrollViewTest, SurvivesAWindowThatShrinksToNothing) {
    LoadView("[400, 5000]");
    const auto blink = [&] {
        // A scale of 0 has no inverse, so for these frames a point on the screen has no place
        // within the view.
        View->Tm().SetLocalScale(Vec3(0));
        Frames.Run(3);
        View->Tm().SetLocalScale(Vec3(1));
        Frames.Run();
    };
    Hand.Drag(Middle, Middle + Vec2(0, 600), 10);
    blink();
    EXPECT_NEAR(Top(), 540, 1);
    Hand.Touch.Move(0, Middle + Vec2(0, 700));
    Frames.Run();
    Hand.Touch.Lift(0);
    Frames.Run(2);
    blink();
    // These bounds also catch a position that is not a number, since every comparison with NaN
    // fails.
    EXPECT_GT(Top(), 540);
    EXPECT_LT(Top(), 4000);
}

// A list of rows, each of which knows its number

struct RowFactory : Behaviour, ILoopScrollItemViewFactory {
    Ref<SceneObject> GetObject() override {
        // Rows that were given back are used again first, so Made counts the rows that had to be
        // created.
        if (Idle.empty()) {
            ++Made;
            const Ref<SceneObject> row = NewObject("row", &Tm());
            dynamic_cast<RectTransform&>(row->Tm()).SetSize({400, 90});
            return row;
        }
        const Ref<SceneObject> row = Idle.back();
        Idle.pop_back();
        return row;
    }
    // The row is neither hidden nor moved away here, which is why the test has to leave out the
    // idle ones itself.
    void ReturnObject(Transform& row) override { Idle.emplace_back(row.Object()); }

    std::vector<Ref<SceneObject>> Idle;
    int Made = 0;
};

struct Numbers : ILoopScrollModelSource {
    // The index becomes the name, so the test can read from a row which item it shows.
    void FillView(Transform& row, int index) override { row.Object().SetName(std::to_string(index)); }
};

TEST_F(ScrollViewTest, LongListsHoldOnlyWhatIsSeen) {
    BehaviourType<RowFactory>(Types, "Test.RowFactory");
    Load(
        R"({"name": "list", "rect": {"size": [400, 1000]}, "with": [{"type": "LoopScrollView", "_gap": 10}, {"type": "RowFactory"}],
        "children": [{"name": "_content", "rect": {"anchor": "top", "size": [400, 0]}}]})");
    const Ref<LoopScrollView> list = Find<LoopScrollView>("list");
    const Ref<RowFactory> factory = Find<RowFactory>("list");
    const auto seen = [&] { // the first and the last row
        const RectTransform& view = list->Viewport();
        std::set<std::pair<float, std::string>> rows;
        for (const auto& row : list->Content().Children()) {
            const float top = view.ToLocal(row->Position()).y;
            // The set sorts by the negated height, so the highest row comes first. It needs at
            // least one row in use.
            if (std::ranges::count(factory->Idle, Ref(row->Object())) == 0) rows.emplace(-top, row->Object().Name());
        }
        return std::pair(rows.begin()->second, rows.rbegin()->second);
    };

    list->SetSource(std::make_shared<Numbers>());
    list->TotalCount = 1000;
    list->RefillCells();
    // A row of 90 and a gap of 10 make 100, so ten rows fill the view.
    EXPECT_THAT(seen(), Pair("0", "9"));
    for (int i = 0; i < 20; ++i) {
        Hand.Drag(Middle, Middle + Vec2(0, 900), 4);
        Hand.Touch.Lift(0);
        Frames.Run(30);
    }
    EXPECT_GT(list->NormalizedPosition(), 0.2f);
    // The list has moved on by far more than 20 rows, so rows must have been used again.
    EXPECT_LE(factory->Made, 20);

    // Here 1 is the end of the list, the other way round than in ScrollView.
    list->SetNormalizedPosition(1);
    EXPECT_THAT(seen(), Pair("990", "999"));
    list->RefillCells(500);
    EXPECT_THAT(seen(), Pair("500", "509"));
    list->TotalCount = 3;
    list->RefillCells(2);
    // Starting at item 2 would leave most of the view empty, so the list moves back and shows all
    // three.
    EXPECT_THAT(seen(), Pair("0", "2"));
}

} // namespace
