/*
 * Puts five widgets on one sample object and checks what they do to the objects A, B, C, X and Y
 * below it. The fixture adds the layout, starts the game and copies the template onto the overlay;
 * The finds a widget there by its type, and Shown lists the visible objects by letter. As the
 * widgets share these objects, a call to one can undo what another has shown, so the order of
 * calls within a test matters.
 */
#include "bonuses/daily/slot_widget.h"
#include "bonuses/ladder/screen/step_widgets.h"
#include "bonuses/offline/welcome_back/state_widgets.h"
#include "engine/scene/template.h"
#include "framework/assets/asset_provider.h"
#include "harness/real_game.h"
#include "shop/bank/items/reward_widget.h"
#include "shop/bank/items/timer_widgets.h"
#include "ui/views/view_manager.h"

using namespace Client;
using namespace Engine;

namespace {

// Widgets that none of the game's layouts uses. Here they all work on the same few objects.
class SpareWidgets : public testing::Test {
protected:
    SpareWidgets() {
        // The layout has to be in place before the start. A serves as the step's active part, as
        // the resized rectangle and as the reward's image.
        _game.AddContent("layouts/Samples.json", R"({ "object": { "name": "Samples", "rect": {}, "children": [
            { "name": "A", "rect": { "size": [50, 60] }, "with": [{ "type": "Image" }] },
            { "name": "B", "rect": {}, "with": [{ "type": "Image" }] },
            { "name": "C", "rect": {} },
            { "name": "X", "rect": {}, "with": [{ "type": "Label" }] },
            { "name": "Y", "rect": {}, "with": [{ "type": "Label" }] }],
          "with": [
            { "type": "ProductionBonusesViewStepWidget", "_active": "A", "_blocked": "B", "_inactive": "C",
              "_txtTimeActive": "X", "_txtTimeInactive": "Y" },
            { "type": "UISetTextAndColor", "_text": "X",
              "_unActiveColor": "#FF0000", "_activeColor": "#00FF00", "_defaultColor": "#0000FF" },
            { "type": "HeightSizeWidget", "_rectTransform": "A", "_activeSize": 10, "_unActiveSize": 20 },
            { "type": "RewardWidget", "_imReward": "A", "_imChestReward": "B", "_txtAmount": "X" },
            { "type": "ItemTimerWidget", "_pTimer": "C", "_txtTimer": "Y" }] } })");
        _game.Start();
        Copy(Assets::Get<Template>("Samples"), &_game.Get<ViewManager>().GetLayerTransform(UIViewLayer::Overlay));
    }

    template <class T> static T& The() { return *RealGame::Find<T>("Samples"); }
    static std::string Shown() {
        std::string names;
        // The letters come in this fixed order whatever order they were shown in, so a state can
        // be compared as one string.
        for (const std::string name : {"A", "B", "C", "X", "Y"})
            if (RealGame::IsShown("Samples/" + name)) names += name;
        return names;
    }

    RealGame _game;
};

TEST_F(SpareWidgets, OfTheBonusesFollowTheirStates) {
    using enum ProductionBonusWidgetState;
    // The blocked state brings the label Y, which the widget calls the inactive time; the inactive
    // state shows no time at all.
    for (const auto& [state, shown] : {std::pair(Active, "AX"), {Inactive, "C"}, {Blocked, "BY"}}) {
        The<ProductionBonusesViewStepWidget>().SetItemState(state);
        EXPECT_EQ(Shown(), shown);
    }

    using enum SlotActiveType;
    for (const auto& [day, color] :
        {std::pair(Received, Color{1, 0, 0}), {Current, Color{0, 1, 0}}, {NotReceived, Color{0, 0, 1}}}) {
        The<UISetTextAndColor>().SetUpTextColor(day, "Day");
        EXPECT_EQ(The<UISetTextAndColor>().Tm().Child("X")->Object().Find<Label>()->Color(), color);
    }
    EXPECT_THROW(The<UISetTextAndColor>().SetUpTextColor(None, ""), OutOfRangeError);

    The<HeightSizeWidget>().SetWidgetState(StateTypes::UnActive);
    EXPECT_EQ(RectTransform::Of(The<HeightSizeWidget>().Tm().Child("A")->Object()).Size(), Vec2(50, 20));
}

TEST_F(SpareWidgets, OfTheShopHideWhatIsEmpty) {
    const Asset<Sprite> chest = _game.Get<AssetProvider>().GetSprite("Chest-Large");
    The<RewardWidget>().SetChestRewardImage(chest);
    The<RewardWidget>().SetText("");
    The<ItemTimerWidget>().SetTimerText("");
    // The chest picture B has replaced A, and the empty texts hide X and the timer's panel C. Y
    // stays, for the timer hides its panel and not its label.
    EXPECT_EQ(Shown(), "BY");
    The<RewardWidget>().SetRewardImage(chest);
    The<RewardWidget>().SetText("5");
    The<ItemTimerWidget>().SetTimerText("1h");
    EXPECT_EQ(Shown(), "ACXY");
}

} // namespace
