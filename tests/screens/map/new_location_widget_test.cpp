/*
 * Feeds NewLocationWidget from one side and listens on the other, inside a running game: view
 * models go in through SetInfo, and clicks come out through the BuyClick and NextClick
 * subscriptions. The layout is a small one made for the test, and its children carry the names
 * that the lookups use. One view model is shown, tapped on, changed and shown again.
 */
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "harness/real_game.h"
#include "screens/map/new_location_widget.h"
#include "ui/layout/ui_root_view.h"

#include <gtest/gtest.h>

using namespace Client;
using namespace Engine;

TEST(NewLocationWidget, ShowsItsOfferAndTellsOfItsButtons) {
    RealGame game;
    game.AddContent("layouts/NewLocation.json", R"({"object": {"copy": "Card", "name": "Offer", "layer": "UI",
        "with": [{"type": "NewLocationWidget"}], "inside": {"Body": {"children": [
            {"copy": "Text - Title", "name": "_title"}, {"copy": "Text - Body", "name": "_incomeImprove"},
            {"copy": "Tile", "name": "_nextPointIcon"}, {"copy": "Tile", "name": "_rewardIcon"},
            {"copy": "Text - Body", "name": "_upgradeCost"}, {"copy": "Text - Quiet", "name": "_locationPurchased"},
            {"copy": "Button - Round", "name": "_leftArrow"}, {"copy": "Button - Round", "name": "_rightArrow"},
            {"copy": "Button - Green", "name": "_buyLocation"}]}}}})");
    game.Start();
    Copy(Assets::Get<Template>("NewLocation"), &Scenes::FindAll<UIRootView>().at(0)->SystemLayer());
    NewLocationWidget& widget = *game.Find<NewLocationWidget>("Offer");
    std::string heard;
    // Both handlers write to one string, so the check on it covers the order and the number of the
    // clicks, not only that they came.
    const Subscription buy = widget.BuyClick().Subscribe([&] { heard += "buy "; });
    const Subscription next = widget.NextClick().Subscribe([&] { heard += "next "; });

    NewLocationViewModel offer{{}, {}, "Lantern Reef", "x2", "1200", true, true, false, true, false};
    widget.SetInfo(offer);
    game.Run(0.2);
    EXPECT_EQ(game.Text("Offer/../_title") + game.Text("_incomeImprove") + game.Text("Offer/../_upgradeCost"),
        "Lantern Reefx21200");
    EXPECT_FALSE(game.IsShown("Offer/../_leftArrow") || game.IsShown("_locationPurchased"));
    game.Tap("Offer/../_rightArrow");
    // The button is reached through the tutorial lookup, so this tap also shows that the lookup
    // gives the object that takes the click. An anchor the widget has no button for gives an empty
    // result.
    game.Tap(widget.GetButtonTransform(TutorialObject::BuyNewLocationButton)->Object());
    EXPECT_EQ(heard, "next buy ");
    EXPECT_FALSE(widget.GetButtonTransform(TutorialObject::MapButton));

    // Only these two flags differ from the first offer, so the swap of the button for the
    // purchased text comes from them.
    offer.ShowBuyButton = false;
    offer.LocationPurchased = true;
    widget.SetInfo(offer);
    EXPECT_FALSE(game.IsShown("_buyLocation"));
    EXPECT_TRUE(game.IsShown("_locationPurchased"));
}
