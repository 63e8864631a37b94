/*
 * Lays out the new location card from JSON of its own, puts it into the running game, and checks
 * that SetInfo fills and hides its parts and that its buttons reach the subscribers. The second
 * half passes changed data to the same widget, which must then show the new state.
 */
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "harness/real_game.h"
#include "screens/dormant/new_location_widget.h"
#include "ui/layout/ui_root_view.h"

#include <gtest/gtest.h>

using namespace Client;
using namespace Engine;

TEST(NewLocationWidget, ShowsItsOfferAndTellsOfItsButtons) {
    RealGame game;
    // Added before the game starts and fetched further down by the file's name without its ending.
    // The names with an underscore are those the checks below look for, so they have to change
    // together.
    game.AddContent("layouts/NewLocation.json", R"({"object": {"copy": "Card", "name": "Offer", "layer": "UI",
        "rect": {"anchor": "center", "size": [1248, 0]},
        "with": [{"type": "NewLocationWidget"}], "inside": {"Body": {"children": [
            {"copy": "Text - Title", "name": "_title"},
            {"name": "Island", "rect": {"size": [1100, 520]}, "children": [
                {"name": "_nextPointIcon", "rect": {"size": [520, 520]}, "with": [{"type": "Image"}]},
                {"name": "_rewardIcon", "rect": {"size": [180, 180], "pos": [210, -170]}, "with": [{"type": "Image"}]},
                {"copy": "Button - Round", "name": "_leftArrow", "rect": {"pos": [-460, 0]}},
                {"copy": "Button - Round", "name": "_rightArrow", "rect": {"pos": [460, 0]},
                 "set": {"Icon/Image._sprite": "arrow"}}]},
            {"copy": "Text - Body", "name": "_incomeImprove"}, {"copy": "Text - Quiet", "name": "_locationPurchased"},
            {"copy": "Text - Number", "name": "_upgradeCost"},
            {"copy": "Button - Green", "name": "_buyLocation", "set": {"_lbTitle/Label._text": "Sail"}}]}}}})");
    game.Start();
    Copy(Assets::Get<Template>("NewLocation"), &Scenes::FindAll<UIRootView>().at(0)->SystemLayer());
    NewLocationWidget& widget = *game.Find<NewLocationWidget>("Offer");
    // Declared before the subscriptions that write to it, so it is destroyed after them.
    std::string heard;
    const Subscription buy = widget.BuyClick().Subscribe([&] { heard += "buy "; });
    const Subscription next = widget.NextClick().Subscribe([&] { heard += "next "; });

    // The flags go by position, so a new field in the middle of the model would shift their
    // meaning without an error here.
    NewLocationViewModel offer{Assets::Get<Sprite>("Island-2"), Assets::Get<Sprite>("Chest-Small"), "Lantern Reef",
        "x2", "1200", true, true, false, true, false};
    widget.SetInfo(offer);
    game.Run(0.2);
    game.Picture("new-location");
    // The three texts are joined, "Lantern Reef", "x2" and "1200", so an empty or swapped label
    // fails this one check.
    EXPECT_EQ(game.Text("Offer/../_title") + game.Text("_incomeImprove") + game.Text("Offer/../_upgradeCost"),
        "Lantern Reefx21200");
    EXPECT_FALSE(game.IsShown("Offer/../_leftArrow") || game.IsShown("_locationPurchased"));
    game.Tap("Offer/../_rightArrow");
    // Taps the object that the widget names to the tutorial, which proves that it is the real buy
    // button. The order in heard also shows that each tap raised one event and not the other's.
    game.Tap(widget.GetButtonTransform(TutorialObject::BuyNewLocationButton)->Object());
    EXPECT_EQ(heard, "next buy ");
    // An object that this widget does not have gives null, so callers have to check before they
    // use the result.
    EXPECT_FALSE(widget.GetButtonTransform(TutorialObject::MapButton));

    offer.ShowBuyButton = false;
    offer.LocationPurchased = true;
    widget.SetInfo(offer);
    // Checked without running a frame, so SetInfo has to switch the parts within the call and undo
    // what the first offer showed.
    EXPECT_FALSE(game.IsShown("_buyLocation"));
    EXPECT_TRUE(game.IsShown("_locationPurchased"));
}
