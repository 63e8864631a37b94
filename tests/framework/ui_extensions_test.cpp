/*
 * Checks scrolling a list to a row, carrying a place from one camera to another, and the world
 * rectangle of a UI element. The scroll tests build a view from JSON, lay it out, scroll, and then
 * measure where the row lies in the viewport, from 0 at its lower or left edge to 250 at the
 * other.
 */
#include "engine/floor.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "framework/helpers/ui_extensions.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_content.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Engine;
using namespace UIExtensions;

namespace {

MATCHER_P(IsNear, place, "") { return glm::distance(Vec2(arg), Vec2(place)) < 0.1f; }

// A list of ten rows, 100 high or wide each, of which two and a half are seen.
class UIExtensionsTest : public testing::Test {
protected:
    UIExtensionsTest() {
        DescribeEngine(_types);
        _content.Add("layouts/List.json", Layout("column", R"("size": [100, 250])", R"("_horizontal": false)"));
        _content.Add(
            "layouts/Strip.json", Layout("row", R"("size": [250, 100])", R"("_horizontal": true, "_vertical": false)"));
    }
    static std::string Layout(const std::string& line, const std::string& size, const std::string& ways) {
        std::string rows;
        for (int i = 0; i < 10; ++i) rows += std::string(i ? "," : "") + R"({"name": ")" + char('0' + i) + R"("})";
        return R"({"object": {"rect": {)" + size + R"(}, "with": [{"type": "ScrollView", )" + ways +
               R"(}], "children": [{"name": "_content", ")" + line +
               R"(": {}, "fit": {"width": true, "height": true}, "children": [)" + rows + "]}]}}";
    }

    void Show(const std::string& layout) {
        _view = Copy(Assets::Get<Template>(layout))->Find<ScrollView>();
        // Sizes have to be worked out first, as the content fits itself to its rows. The position
        // (0, 1) is then the beginning either way: left for the strip, top for the list.
        RecursiveUpdateLayout(_view->Tm());
        _view->SetNormalizedPosition({0, 1});
    }
    Ref<RectTransform> Row(int index) { return dynamic_cast<RectTransform&>(_view->Content().Child(index)); }
    // Between which places of the view the row is seen.
    Vec2 Place(int index) {
        // The flag serves as the index: 1 is y for a vertical view, 0 is x for a horizontal one.
        const int axis = _view->Vertical;
        const float start = GetWorldRect(_view->Viewport()).Min[axis];
        const Rect row = GetWorldRect(*Row(index));
        return {row.Min[axis] - start, row.Max[axis] - start};
    }

    TestContent _content;
    TypeRegistry _types;
    ManualFrames _frames;
    Scenes _scenes{_frames.Loop, _types};
    Ref<ScrollView> _view;
};

TEST_F(UIExtensionsTest, ScrollsALongListToItsRows) {
    Show("List");
    // Row 4 lies below what is seen and comes to the upper edge, 150 to 250. Row 2, further on,
    // lies above and comes to the lower one, 0 to 100.
    ScrollToView(_view, Row(4));
    EXPECT_THAT(Place(4), IsNear(Vec2(150, 250)));
    ScrollToView(_view, Row(5));
    EXPECT_THAT(Place(4), IsNear(Vec2(150, 250))) << "it is seen already";
    ScrollToView(_view, Row(5), true);
    EXPECT_THAT(Place(5), IsNear(Vec2(150, 250)));
    ScrollToView(_view, Row(2));
    EXPECT_THAT(Place(2), IsNear(Vec2(0, 100)));

    ScrollToCenter(_view, Row(6));
    EXPECT_THAT(Place(6), IsNear(Vec2(75, 175)));
    ScrollToCenter(_view, Row(0));
    EXPECT_THAT(Place(0), IsNear(Vec2(150, 250))) << "there is nothing above";
    // The row should come to the upper edge, but the list ends with it, so it stops at the lower
    // one.
    ScrollToView(_view, Row(9), true);
    EXPECT_THAT(Place(9), IsNear(Vec2(0, 100)));

    // The row slides down from 600..700, above the view. After 15 frames its upper edge is still
    // over 260; after 31 it has arrived at 250.
    ScrollToView(_view, Row(3), true, 0.5f);
    _frames.Run(15);
    EXPECT_GT(Place(3).y, 260);
    _frames.Run(16);
    EXPECT_THAT(Place(3), IsNear(Vec2(150, 250)));
    ScrollToView(_view, {});
    ScrollToCenter({}, Row(3));
}

TEST_F(UIExtensionsTest, ScrollsSidewaysAtOnce) {
    Show("Strip");
    ScrollToView(_view, Row(4), false, 5);
    EXPECT_THAT(Place(4), IsNear(Vec2(150, 250)));
    ScrollToView(_view, Row(1));
    EXPECT_THAT(Place(1), IsNear(Vec2(0, 100)));
    ScrollToCenter(_view, Row(6));
    EXPECT_THAT(Place(6), IsNear(Vec2(75, 175)));
    ScrollToView(_view, Row(6), true); // lies well inside
    EXPECT_THAT(Place(6), IsNear(Vec2(75, 175)));

    Row(6)->SetSize({400, 100});
    // The row is wider than the view, so it sticks out on both sides: (250 - 400) / 2 = -75.
    ScrollToCenter(_view, Row(6));
    EXPECT_THAT(Place(6), IsNear(Vec2(-75, 325)));
    for (const int from : {0, 6, 9}) {
        ScrollToCenter(_view, Row(from));
        for (int i = 0; i < 2; ++i) {
            ScrollToView(_view, Row(6));
            EXPECT_THAT(Place(6), IsNear(Vec2(0, 400))) << "a wide one begins at the edge, and stays there";
        }
    }
    // With both directions on there is no single axis to scroll along.
    _view->Vertical = true;
    EXPECT_THROW(ScrollToView(_view, Row(4), true), NotSupportedError);
}

TEST_F(UIExtensionsTest, CarriesPlacesFromCameraToCamera) {
    const Ref<Camera> world = NewObject("World")->Add<Camera>(), ui = NewObject("UI")->Add<Camera>();
    world->Size = 10;
    world->Tm().SetLocalPosition({50, 20, -5});
    ui->Size = 100;
    // The building is (2, 5, 8) away from the world camera. The UI camera has ten times the size,
    // so x and y become 20 and 50, while the depth stays 8.
    const Vec3 building(52, 25, 3);
    const Vec3 coin = ConvertWorldPosition(building, *world, *ui);
    EXPECT_LT(glm::distance(coin, Vec3(20, 50, 8)), 0.01f);
}

TEST_F(UIExtensionsTest, KnowsWhatARectangleCovers) {
    Show("List");
    RectTransform& rect = _view->Viewport();
    rect.SetPosition({10, 20, 0});
    EXPECT_THAT(GetWorldRect(rect).Min, IsNear(Vec2(-40, -105)));
    EXPECT_THAT(GetWorldRect(rect).Max, IsNear(Vec2(60, 145)));
    rect.SetAngles({0, 0, 180});
    // Half a turn swaps the corners, so Min holds the greater numbers, yet Size stays positive.
    EXPECT_THAT(GetWorldRect(rect).Min, IsNear(Vec2(60, 145)));
    EXPECT_THAT(GetWorldRect(rect).Size(), IsNear(Vec2(100, 250)));
}

} // namespace
