/*
 * Checks progress bars, a column, texts made of pictures and a scrolling list, each built from a
 * small layout. The bar tests share a fixture with two kinds of bar, one that changes the width of
 * a child and one that changes the fill of its own image, and compare them as shares from 0 to 1.
 * The other tests load what they need themselves. The list test registers its own row type, which
 * records the model it was given so that the test can read back what is shown.
 */
#include "engine/scene/behaviour_type.h"
#include "framework/text/rich_tag.h"
#include "ui/controls/loop_scroll_model_source.h"
#include "ui/controls/ui_progress_bar.h"
#include "ui/controls/ui_sprite_text.h"
#include "ui/controls_fixture.h"
#include "ui/dormant/ui_vertical_progress_bar.h"

using namespace Engine;

namespace {

class ProgressBarTest : public ControlsTest {
protected:
    ProgressBarTest() {
        Load(
            R"({"name": "Wide", "rect": {"size": [300, 40]}, "with": [{"type": "UIProgressBar", "_minProgressWidth": 20}],
                 "children": [{"name": "_imgFill", "rect": {"anchor": "left"}, "with": [{"type": "Image"}]}]},
            {"name": "Filled", "with": [{"type": "Image", "_type": "Filled"}, {"type": "UIProgressBar", "_imgFill": "."}]})");
    }
    static float Width() { return RectOf("_imgFill").Size().x; }
    // The width is divided by 300, the size in the layout, so the share of Wide holds only until a
    // test resizes it.
    static float ShareOf(std::string_view bar) {
        return bar == "Wide" ? Width() / 300 : Find<Image>("Filled")->FillAmount();
    }
};

TEST_F(ProgressBarTest, AWidthIsNothingOrAtLeastTheLeast) {
    const auto bar = Find<UIProgressBar>("Wide");
    // With 300 units, 0.0005 is too little to show and gives 0, while 0.01 would be 3 and is
    // raised to the least width of 20. NaN counts as nothing, and 7 is cut to the full 300.
    for (const auto& [value, width] : {std::pair(0.0005f, 0), {0.01f, 20}, {NAN, 0}, {7.f, 300}, {0.5f, 150}}) {
        bar->SetValue(value, false);
        EXPECT_EQ(Width(), width) << value;
    }
    bar->SetValue(0, false);
    bar->SetValue(0.5f); // in steps of 8
    EXPECT_EQ(Width(), 20);
    // A resize in the middle of the animation ends it: a frame later the bar stands at its target
    // in the new size, 0.5 * 500 = 250.
    RectOf("Wide").SetSize({500, 40});
    Frames.Run();
    EXPECT_EQ(Width(), 250);
}

TEST_F(ProgressBarTest, OnlyTheWantedDirectionsTakeTime) {
    using enum AnimDirection;
    for (const char* name : {"Wide", "Filled"}) {
        // All cases start at 0.5. Forward animates only growth, so going to 0 jumps, and Back
        // jumps when growing to 1. Both always takes time and None never does.
        for (const auto& [direction, to, jumps] : {std::tuple(Forward, 1.f, false), {Forward, 0.f, true},
                 {Back, 1.f, true}, {Both, 0.f, false}, {None, 1.f, true}}) {
            Find<UIProgressBar>(name)->SetValue(0.5f, false);
            Find<UIProgressBar>(name)->SetValue(to, direction);
            Run(0.15);
            // An animation lasts 0.3 seconds, so after 0.15 it is halfway: 0.75 on the way from
            // 0.5 to 1. A step of 8 in 300 units is about 0.027, which the tolerance of 0.03
            // allows for.
            EXPECT_NEAR(ShareOf(name), jumps ? to : (0.5 + to) / 2, 0.03) << name;
            Run(0.15);
            EXPECT_NEAR(ShareOf(name), to, 1e-5) << name;
        }
    }
}

TEST_F(ProgressBarTest, TheLastValueCounts) {
    for (const char* name : {"Wide", "Filled"}) {
        const auto bar = Find<UIProgressBar>(name);
        bar->SetValue(0, false);
        bar->SetValue(1);
        // Asking for the share already shown must stop the run towards 1. The limit is 0.1 and not
        // 0 because Wide may stand at its least width, 20 / 300 = 0.067.
        bar->SetValue(ShareOf(name));
        Run(1);
        EXPECT_LT(ShareOf(name), 0.1) << name;

        // Asking for the same value on each tick must not keep the bar from arriving there.
        const Subscription eachFrame = Frames.Loop.At(FrameStep::Tick).Subscribe([&] { bar->SetValue(0.8f); });
        Run(1.5);
        EXPECT_NEAR(ShareOf(name), 0.8, 0.01) << name;
    }
}

TEST_F(ControlsTest, AColumnStaysWithinItsLimits) {
    Load(
        R"({"name": "Day", "with": [{"type": "UIVerticalProgressBar", "_pbRoot": ".", "_minHeight": 10, "_maxHeight": 90}],
        "children": [{"name": "_imgTm"}, {"name": "_txtValue", "with": [{"type": "Label"}]}]})");
    // The height runs between the limits, not from 0: 10 + 0.5 * (90 - 10) = 50. The width of 100
    // stays as it was.
    for (const auto& [value, height] : {std::pair(0.f, 10), {0.5f, 50}, {1.f, 90}}) {
        Find<UIVerticalProgressBar>("Day")->SetBarValue(value, "3");
        EXPECT_EQ(RectOf("_imgTm").Size(), Vec2(100, height));
    }
}

TEST_F(ControlsTest, CharactersBecomePictures) {
    Load(R"({"name": "Bonus", "with": [{"type": "UIMultiSpriteText", "_texts": ["Digits"]}], "children": [
            {"name": "Digits", "active": false, "with": [{"type": "Label"},
                {"type": "UISpriteText", "_symbols": [{"ch": "×", "symbol": "times"}, {"ch": "1", "symbol": "one"}]}]}]},
        {"name": "Twice", "with": [{"type": "Label", "_text": "old"},
                {"type": "UISpriteText", "_symbols": [{"ch": "1", "symbol": "a"}, {"ch": "1", "symbol": "b"}]}]})");
    Find<UIMultiSpriteText>("Bonus")->SetText("×12");
    // A character without a symbol, here the 2, stays as text. The label is filled although its
    // object is inactive.
    EXPECT_EQ(Find<Label>("Digits")->Text(), RichTag::Sprite("times") + RichTag::Sprite("one") + "2");
    // The character 1 is listed twice, which is an error even for a text that does not contain it.
    // It is thrown before the label is touched, so the old text stays.
    EXPECT_THROW(Find<UISpriteText>("Twice")->SetText("2"), ArgumentError);
    EXPECT_EQ(Find<Label>("Twice")->Text(), "old");
}

struct NumberRow : Behaviour, ILoopScrollItemView<int> {
    void UpdateView(const int& number, int) override { Number = number; }
    int Number = 0;
};

TEST_F(ControlsTest, ALongListMakesDoWithAFewItems) {
    // The type has to be known before the layouts that name it are loaded.
    BehaviourType<NumberRow>(Types, "Tests.NumberRow");
    Content.Add("layouts/Row.json", R"({"object": {"name": "Row", "rect": {}, "with": [{"type": "NumberRow"}]}})");
    Load(
        R"({"name": "List", "rect": {"size": [100, 300]}, "children": [{"name": "_content", "rect": {"anchor": "top"}}],
        "with": [{"type": "LoopScrollView"}, {"type": "PrefabItemViewFactory", "_viewPrefab": "Row"}]})");
    const auto list = Find<LoopScrollView>("List");
    std::vector<int> numbers;
    for (int i = 0; i < 50; ++i) numbers.push_back(100 + i);
    const auto source = std::make_shared<ArrayModelSource<int, NumberRow>>(numbers);
    list->SetSource(source);
    list->TotalCount = 50;
    // Three rows of 100 fill the height of 300, so starting from 47 shows the last three of the
    // 50. The refills before it leave rows behind that must be used again, hence at most 4 in all,
    // hidden ones included.
    for (const int from : {0, 20, 47}) list->RefillCells(from);

    std::vector<int> shown;
    for (const auto& row : Scenes::FindAll<NumberRow>(Hidden::Skip)) shown.push_back(row->Number);
    EXPECT_EQ(shown, (std::vector{147, 148, 149}));
    EXPECT_LE(Scenes::FindAll<NumberRow>().size(), 4);

    // The list object has no NumberRow on it, so filling it as if it were a row logs one error.
    static_cast<ILoopScrollModelSource&>(*source).FillView(list->Tm(), 0);
    ASSERT_EQ(Errors.Lines.size(), 1);
    // Taking the lines out of Errors keeps the fixture's destructor from failing the test over an
    // error it expects.
    EXPECT_TRUE(std::exchange(Errors.Lines, {})[0].ends_with("NumberRow in /UI/List"));
}

} // namespace
