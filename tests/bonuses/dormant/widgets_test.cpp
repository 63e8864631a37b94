/*
 * Builds a sample layout in the running game and checks that three bonus widgets change its
 * objects to suit the state they are given. The layout is added before the start, copied onto the
 * overlay layer, and then driven through the widgets' setters. The objects are shared: the label
 * whose visibility the step widget switches is also the one that the colour widget writes to.
 */
#include "bonuses/dormant/widgets.h"
#include "engine/scene/template.h"
#include "harness/real_game.h"
#include "ui/views/view_manager.h"

using namespace Client;
using namespace Engine;

TEST(DormantBonusWidgets, FollowTheirStates) {
    RealGame game;
    // The step widget names no targets here; its objects are found by their own names, which equal
    // its fields.
    game.AddContent("layouts/Samples.json", R"({ "object": { "name": "Samples", "rect": {}, "children": [
        { "name": "_active", "rect": { "size": [50, 60] } }, { "name": "_blocked" }, { "name": "_inactive" },
        { "name": "_txtTimeActive", "rect": {}, "with": [{ "type": "Label" }] },
        { "name": "_txtTimeInactive", "rect": {}, "with": [{ "type": "Label" }] }],
      "with": [
        { "type": "ProductionBonusesViewStepWidget" },
        { "type": "UISetTextAndColor", "_text": "_txtTimeActive",
          "_unActiveColor": "#FF0000", "_activeColor": "#00FF00", "_defaultColor": "#0000FF" },
        { "type": "HeightSizeWidget", "_rectTransform": "_active", "_activeSize": 10, "_unActiveSize": 20 }] } })");
    game.Start();
    const Ref<SceneObject> samples =
        Copy(Assets::Get<Template>("Samples"), &game.Get<ViewManager>().GetLayerTransform(UIViewLayer::Overlay));
    const auto child = [&](std::string_view name) -> SceneObject& { return samples->Tm().Child(name)->Object(); };

    const auto step = samples->Find<ProductionBonusesViewStepWidget>();
    using enum ProductionBonusWidgetState;
    for (const auto state : {Active, Inactive, Blocked}) {
        step->SetItemState(state);
        EXPECT_EQ(child("_active").IsActive(), state == Active);
        EXPECT_EQ(child("_inactive").IsActive(), state == Inactive);
        EXPECT_EQ(child("_blocked").IsActive(), state == Blocked);
        // An inactive step shows neither time, and the one called inactive belongs to the blocked
        // state.
        EXPECT_EQ(child("_txtTimeActive").IsActive(), state == Active);
        EXPECT_EQ(child("_txtTimeInactive").IsActive(), state == Blocked);
    }

    const auto day = samples->Find<UISetTextAndColor>();
    using enum SlotActiveType;
    for (const auto& [state, color] :
        {std::pair(Received, Color{1, 0, 0}), {Current, Color{0, 1, 0}}, {NotReceived, Color{0, 0, 1}}}) {
        day->SetUpTextColor(state, "Day");
        EXPECT_EQ(child("_txtTimeActive").Find<Label>()->Color(), color);
    }
    EXPECT_THROW(day->SetUpTextColor(None, ""), OutOfRangeError);

    samples->Find<HeightSizeWidget>()->SetWidgetState(StateTypes::UnActive);
    // Only the height follows the state; the width stays at 50.
    EXPECT_EQ(RectTransform::Of(child("_active")).Size(), Vec2(50, 20));
}
