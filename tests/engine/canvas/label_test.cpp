/*
 * Draws one label into a small picture and compares its measured size and single colours with what
 * is expected. The tests change the label through its setters. Size answers right after a setter,
 * while a colour is read through At, which steps the loop first so that the change gets drawn.
 */
#include "engine/canvas/graphics/label.h"
#include "engine/canvas/layout/rect_transform.h"
#include "harness/checks/counting_new.h"
#include "harness/picture_test.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <new>

using namespace Engine;
using testing::IsEmpty;

namespace {

// A label in the middle of a picture that is 100 units wide and high.
class LabelTest : public PictureTest {
protected:
    LabelTest() : PictureTest({200, 200}) {
        Content.Add("sprites/text/flag.svg",
            R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 32"><rect width="64" height="32" fill="#0000FF"/></svg>)");
        Load(R"(
            {"name": "Camera", "at": [0, 0, -10], "with": [{"type": "Camera", "_isMain": true, "_size": 50, "_layers": ["World"], "_background": "#102030"}]},
            {"name": "Label", "rect": {"size": [100, 100]}, "with": [{"type": "Canvas"}, {"type": "Label", "_text": "I", "_size": 100, "_color": "#FFF7E8"}]})");
        _label = Scenes::FindAll<Label>().at(0);
    }

    // What the next picture shows so far to the right of its middle.
    std::string At(float x) {
        // The camera shows 50 units to either side of the middle on 200 pixels, so a unit is 2
        // pixels and At(12) reads the pixel at 124.
        Loop.Step();
        return ColorAt(Vec2(100 + 2 * x, 100));
    }

    Ref<Label> _label;
};

TEST_F(LabelTest, KnowsItsSizeAtOnceAndEqualValuesCostNothing) {
    const Vec2 letter = _label->Size();
    _label->SetText("I and some longer words");
    EXPECT_GT(_label->Size().y, 2 * letter.y);
    // Words that broke over several lines at 100 units fit into one line at 2000, so the height
    // falls back to that of the single letter.
    dynamic_cast<RectTransform&>(_label->Tm()).SetSize({2000, 100});
    EXPECT_FLOAT_EQ(_label->Size().y, letter.y);
    _label->SetLetterSize(50);
    EXPECT_FLOAT_EQ(_label->Size().y, letter.y / 2);

    // The step runs before the count is read, so whatever it allocates for the changes above is
    // left out.
    Loop.Step();
    const int before = allocations;
    _label->SetText("I and some longer words");
    _label->SetLetterSize(50);
    _label->SetColor(_label->Color());
    EXPECT_GT(_label->Size().x, 0);
    EXPECT_EQ(allocations, before);
}

TEST_F(LabelTest, IsDrawnAsItsMaterialSays) {
    const std::string sea = "#102030", cream = "#FFF7E8", ink = "#23323D";
    EXPECT_EQ(At(0), cream);
    EXPECT_EQ(At(12), sea);
    Material inked("text");
    inked.SetNumber("_EdgeWidth", 0.12f);
    _label->SetMaterial(std::make_shared<Material>(inked));
    EXPECT_EQ(At(0), cream);
    EXPECT_EQ(At(12), ink);
    EXPECT_EQ(At(30), sea);

    _label->SetText("<color=red>I");
    inked.SetNumber("_Saturation", 0);
    _label->SetMaterial(std::make_shared<Material>(inked));
    EXPECT_EQ(At(0), "#747474");
    _label->SetMaxVisible(0);
    EXPECT_EQ(At(0), sea);
    EXPECT_THAT(Errors.Lines, IsEmpty());
}

TEST_F(LabelTest, HoldsPicturesAsHighAsTheText) {
    _label->SetLetterSize(40);
    _label->SetText("<sprite name=flag>");
    // The picture is 64 by 32, twice as wide as high. At a letter size of 40 it is 80 wide and
    // ends 40 from the middle, between the points 30 and 45.
    EXPECT_FLOAT_EQ(_label->Size().x, 80);
    EXPECT_EQ(At(-30), "#0000FF");
    EXPECT_EQ(At(30), "#0000FF");
    EXPECT_EQ(At(45), "#102030");
    _label->SetMaxVisible(0);
    EXPECT_EQ(At(0), "#102030");
    EXPECT_THAT(Errors.Lines, IsEmpty());
}

} // namespace
