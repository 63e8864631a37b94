/*
 * Runs the real game with a sheet of controls in a grid, and checks single points of the pictures
 * it draws and the sounds it starts. The fixture first adds its own types, texture and layouts,
 * then starts the game and copies the sheet onto the system layer of the root view. Tests address
 * a control by its path under Sheet and give points as offsets from its middle. Two of the tests
 * also take a still of the screen, which is shown inside one of the controls, and look at what is
 * and is not in it.
 */
#include "base/tasks/waits.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/template.h"
#include "engine/sound/mixer.h"
#include "harness/real_game.h"
#include "ui/buttons/ui_button.h"
#include "ui/controls/loop_scroll_model_source.h"
#include "ui/controls/ui_progress_bar.h"
#include "ui/dormant/ui_vector_graphics.h"
#include "ui/dormant/ui_vertical_progress_bar.h"
#include "ui/layout/ui_root_view.h"
#include "ui/layout/ui_screen_texture.h"
#include "ui/views/ui_view.h"

using namespace Engine;

namespace {

// Paints the left half plain red and lets the right half run between red and blue. The halves meet
// at x = 0, so a point left of the middle has an exact colour to compare with.
class Flag : public UIVectorGraphics {
    void DoRenderVertices(Triangles& mesh, Vec2 lt, Vec2 rb) override {
        const Vantor::Color red{1, 0, 0, 1}, blue{0, 0, 1, 1};
        AddQuad(mesh, lt, {0, rb.y}, {}, {}, red);
        AddQuad(mesh, {0, lt.y}, rb, {}, {}, red, red, blue, blue);
    }
};

struct ColorRow : Behaviour, ILoopScrollItemView<std::string> {
    void UpdateView(const std::string& color, int index) override {
        // The parsed colour is used without a check, so each model string must be a valid colour.
        Object().Find<Image>()->SetColor(*Color::Parse(color));
        Object().FindBelow<Label>().at(0)->SetText(std::to_string(index));
    }
};

struct SlowView : UIView {
    // Hiding takes a real second, long enough for a still to be taken while the view is on its way
    // out.
    Task<> BeforeHideAsync(UIHideFlags) override { return RealDelay(1, Lifetime()); }
};

// Everything that draws or sounds, side by side in the real game.
class ControlsPictureTest : public testing::Test {
protected:
    ControlsPictureTest() {
        // Types and content go in before Start, so that the sheet finds the rows and the flag it
        // names.
        Game.AddTypes([](TypeRegistry& types) {
            BehaviourType<Flag, UIVectorGraphics>(types, "Tests.Flag");
            BehaviourType<ColorRow>(types, "Tests.ColorRow");
            BehaviourType<SlowView, UIView>(types, "Tests.SlowView");
        });
        Game.AddContent("textures/test-dots.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">
            <rect width="32" height="32" fill="#2E93A6"/><circle cx="16" cy="16" r="8" fill="#F3FBF6"/></svg>)");
        // The dark plate lies 12 below the bright face, as far as Sink moves the face. At rest a
        // strip of the plate shows under it; pressed, the face covers the strip and leaves one
        // free at the top.
        Game.AddContent("layouts/TestButton.json", R"({"object": {"rect": {"size": [400, 150]},
            "with": [{"type": "Button"}, {"type": "UIButton"}, {"type": "UIButtonAudio", "_sound": "Click"},
                {"type": "UIButtonAnimation", "_press": "Sink", "_release": "Rise"},
                {"type": "UIMaterialReplace", "_objects": [{"root": ".", "includeChildren": true}],
                 "_material": "greyed-out", "_textMaterial": "greyed-out"}],
            "children": [
                {"rect": {"fill": true, "pos": [0, -12]}, "with": [{"type": "Image", "_color": "#3A8249"}]},
                {"name": "_content", "rect": {"fill": true}, "with": [{"type": "Image", "_color": "#4DAE62"}], "children": [
                    {"name": "_lbTitle", "rect": {"fill": true},
                     "with": [{"type": "Label", "_size": 56, "_text": "<sprite name=soft> 250"}]},
                    {"name": "_badge", "rect": {"anchor": "top-right", "size": [48, 48]},
                     "with": [{"type": "Image", "_color": "#D94B3D"}]}]}]}})");
        Game.AddContent("layouts/TestRow.json", R"({"object": {"rect": {"size": [400, 70]},
            "with": [{"type": "Image"}, {"type": "ColorRow"}], "children": [{"with": [{"type": "Label"}]}]}})");
        // Cells are 400 by 200, so an object reaches 200 to either side of its middle and 100 up
        // and down. The offsets in the tests rest on these numbers.
        Game.AddContent("layouts/TestControls.json", R"({"object": {"name": "Sheet", "rect": {"fill": true},
            "grid": {"cell": [400, 200], "gap": 60}, "with": [{"type": "Image", "_color": "#FFF7E8"}], "children": [
            {"copy": "TestButton", "name": "Up"}, {"copy": "TestButton", "name": "Down"}, {"copy": "TestButton", "name": "Grey"},
            {"name": "Held", "with": [{"type": "Image", "_color": "#3C8FD6"}, {"type": "HolderButtonSingle", "_pulseCooldown": 0.3},
                {"type": "UIButtonHolderAudio", "_holderButton": ".", "_sound": "Hold"}]},
            {"name": "Cut", "with": [{"type": "Image", "_sprite": "soft"}, {"type": "UIMeshSlicer", "_sliceLocalAngle": 60}]},
            {"name": "Tinted", "with": [{"type": "Image"}, {"type": "UIGradient", "_topLeftColor": "#1F6F8B", "_botLeftColor": "#E4693F"}]},
            {"name": "Flag", "with": [{"type": "Flag"}]},
            {"name": "Dots", "with": [{"type": "RawImage", "_texture": "test-dots"},
                {"type": "UIRawImageScaler", "_textureWidth": 100, "_textureHeight": 100}]},
            {"name": "Curved", "with": [{"type": "Label", "_text": "Pebble Quay", "_size": 60, "_material": "text-over-scene"}, {"type": "UICurvedLabel"}],
             "children": [{"name": "_spline", "with": [{"type": "Spline"}],
                "children": [{"rect": {"pos": [-260, -50]}}, {"rect": {"pos": [0, 40]}}, {"rect": {"pos": [260, -50]}}]}]},
            {"name": "Bar", "with": [{"type": "Image", "_color": "#E8D3AE"}, {"type": "UIProgressBar"}], "children": [
                {"name": "_imgFill", "rect": {"anchor": "left"}, "with": [{"type": "Image", "_color": "#F2B33D"}]}]},
            {"name": "Signs", "with": [{"type": "Label", "_size": 72, "_color": "#2B3A44"},
                {"type": "UISpriteText", "_text": "$5 o2", "_symbols": [{"ch": "$", "symbol": "soft"}, {"ch": "o", "symbol": "pearl"}]}]},
            {"name": "Column", "with": [{"type": "Image", "_color": "#E8D3AE"},
                {"type": "UIVerticalProgressBar", "_pbRoot": ".", "_maxHeight": 200}], "children": [
                {"name": "_imgTm", "rect": {"anchor": "bottom", "size": [400, 0]}, "with": [{"type": "Image", "_color": "#F2B33D"}]},
                {"name": "_txtValue", "with": [{"type": "Label", "_color": "#2B3A44"}]}]},
            {"name": "List", "with": [{"type": "LoopScrollView", "_gap": 10}, {"type": "PrefabItemViewFactory", "_viewPrefab": "TestRow"}],
             "children": [{"name": "_content", "rect": {"anchor": "top"}}]},
            {"name": "Still", "with": [{"type": "RawImage"}, {"type": "UIScreenTexture"}]}]}})");
        Game.Start();
        Copy(Assets::Get<Template>("TestControls"), &Scenes::FindAll<UIRootView>().at(0)->SystemLayer());
        Game.Run(0.1);
    }

    // Some units right of and above an object's middle.
    static Color ColorOn(const Picture& picture, const std::string& name, Vec2 offset = {}) {
        // Offsets are in canvas units, of which 1440 span the width: on a screen 720 pixels wide,
        // 150 units are 75 pixels. Touch points count upwards from the bottom and picture rows
        // downwards from the top, so y is turned over.
        const glm::ivec2 pixel(TouchTarget("Sheet/" + name).Point() + offset * float(App::ScreenSize.x) / 1440.f);
        return Color::FromBytes(picture.At(pixel.x, App::ScreenSize.y - 1 - pixel.y));
    }

    RealGame Game;
};

TEST_F(ControlsPictureTest, AllAreDrawn) {
    Game.Find<UIButton>("Sheet/Up")->SetBadgeActive(true);
    Game.Find<UIButton>("Sheet/Grey")->SetInteractable(false);
    Game.Find<UIProgressBar>("Sheet/Bar")->SetValue(0.7f);
    Game.Find<UIVerticalProgressBar>("Sheet/Column")->SetBarValue(0.7f, "70");
    const auto list = Game.Find<LoopScrollView>("Sheet/List");
    // Black marks the rows that must not be seen once the list has been refilled from row 2.
    const std::vector<std::string> rows{"#000000", "#000000", "#E4693F", "#2F8F83", "#3C8FD6", "#000000"};
    list->SetSource(std::make_shared<ArrayModelSource<std::string, ColorRow>>(rows));
    list->TotalCount = static_cast<int>(rows.size());
    for (const int from : {0, 2}) list->RefillCells(from);
    // Down is pressed a second time right after a short hold and not lifted, so its face has to be
    // down in the picture.
    Game.Hold("Sheet/Down", 0.1);
    Game.Press("Sheet/Down");
    Game.Run(0.5);
    Game.Picture("controls-before-still"); // opens the window
    EXPECT_FALSE(Game.IsShown("Sheet/Still"));
    Game.Find<UIScreenTexture>("Sheet/Still")->CaptureScreen();
    // The still is not there at once after CaptureScreen; it needs some frames.
    Game.Run(0.1);

    const Picture picture = Game.Picture("controls");
    const char* const card = "#FFF7E8";
    // At 106 below the middle, Up shows its plate, while the sunk face of Down covers it and
    // leaves the card free at 94 above. Bar fills 0.7 * 400 = 280 from its left edge at -200, so
    // it ends at 80, between the two points. The texture of Dots repeats every 100 units, which
    // puts the middle of a circle at (150, 50). Rows of 70 with gaps of 10 put the third at -60 to
    // -130; the point at -115 shows the card because the list cuts off at -100.
    for (const auto& [name, offset, color] : {std::tuple("Up", Vec2(0, -106), "#3A8249"),
             {"Down", {0, -106}, "#4DAE62"}, {"Down", {0, 94}, card}, {"Cut", {-80, 0}, card},
             {"Flag", {-100, 0}, "#FF0000"}, {"Dots", {150, 50}, "#F3FBF6"}, {"Bar", {60, 0}, "#F2B33D"},
             {"Bar", {100, 0}, "#E8D3AE"}, {"Column", {150, 30}, "#F2B33D"}, {"Column", {150, 50}, "#E8D3AE"},
             {"List", {150, 65}, "#E4693F"}, {"List", {150, -80}, "#3C8FD6"}, {"List", {150, -115}, card}})
        EXPECT_EQ(ToText(ColorOn(picture, name, offset)), color) << name;
    // These points lie on the side of the 60-degree cut that is kept. They show a sprite, so the
    // test asks only that they differ from the card.
    for (const Vec2& offset : {Vec2(90, 30), Vec2(40, -60)}) EXPECT_NE(ToText(ColorOn(picture, "Cut", offset)), card);
    // The point lies on the face, away from the title in the middle. Without saturation, red and
    // green of the green face come out alike.
    const Color grey = ColorOn(picture, "Grey", {-170, 0});
    EXPECT_NEAR(grey.R, 0.72, 0.03);
    EXPECT_NEAR(grey.G, 0.72, 0.03);
    EXPECT_LT(ColorOn(picture, "Still", {-180, 93}).R, 0.6); // the first button, in small

    Game.Find<UIScreenTexture>("Sheet/Still")->Object().SetActive(false);
    // Once hidden, the control must let go of the captured texture.
    EXPECT_FALSE(Game.Find<RawImage>("Sheet/Still")->Texture());
}

TEST_F(ControlsPictureTest, WhatIsKeptOutOfAStillOrLeavesStaysOnTheScreen) {
    Game.Find<UIButton>("Sheet/Up")->Object().Add<UINotInStills>();
    const Ref<SlowView> view = Game.Find<UIButton>("Sheet/Down")->Object().Add<SlowView>();
    // The view begins to leave right after it was told to show, and the task of hiding is kept,
    // not awaited, so it is still running when the still is taken.
    view->ShowAsync(UIShowFlags::None).Forget();
    const Task<> hide = view->HideAsync();
    Game.Picture("controls-before-still"); // opens the window
    Game.Find<UIScreenTexture>("Sheet/Still")->CaptureScreen();
    Game.Run(0.1);

    const Picture picture = Game.Picture("controls-kept-out");
    // The still squeezes 1440 units into 400, so one of its units stands for 3.6. The middle of
    // Down, 60 left of the screen's middle, comes to about -17; -180 falls on Up. Where the
    // buttons would be, the still shows the bright card.
    for (const auto& [name, inStill] : {std::pair("Up", Vec2(-180, 93)), {"Down", Vec2(-17, 93)}}) {
        EXPECT_GT(ColorOn(picture, "Still", inStill).R, 0.9) << name;
        // On the screen itself both buttons are still drawn, as their plates show.
        EXPECT_EQ(ToText(ColorOn(picture, name, {0, -106})), "#3A8249");
    }
}

TEST_F(ControlsPictureTest, ButtonsSoundWhenTheyArePressed) {
    int sounds = 0;
    const Subscription started = Mixer::Started.Subscribe([&](const auto&) { ++sounds; });
    Game.Find<UIButton>("Sheet/Grey")->SetInteractable(false);
    Game.Tap("Sheet/Grey");
    EXPECT_EQ(sounds, 0);
    // The sound comes with the press, before the finger is lifted, and the lift adds none to the
    // count.
    Game.Press("Sheet/Up");
    EXPECT_EQ(sounds, 1);
    Game.Lift();
    Game.Hold("Sheet/Held", 0.9);
    // The press on Up made one sound. Holding for 0.9 seconds with a pulse every 0.3 makes three
    // more.
    EXPECT_EQ(sounds, 1 + 3);
}

} // namespace
