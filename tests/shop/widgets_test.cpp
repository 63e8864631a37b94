/*
 * Tries single widgets on small layouts written out in the tests, with no screen of the game
 * around them. Each test adds its layout as content before the start, copies the template into the
 * overlay layer, and then finds the widgets by their path in it. The widgets are driven through
 * their own methods, and the checks read the images, labels and sizes that they change.
 */
#include "engine/scene/template.h"
#include "harness/real_game.h"
#include "shop/dormant/small_widgets.h"
#include "shop/widgets/glow_image_with_text_widget.h"
#include "shop/widgets/text_timer_widget.h"
#include "shop/widgets/text_with_bg_widget.h"
#include "ui/views/view_manager.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using namespace testing;

TEST(Widgets, ShowTheirOwnModelsAndRunDownByThemselves) {
    RealGame game;
    game.AddContent("layouts/Samples.json", R"({ "object": { "name": "Samples", "rect": {}, "children": [
        { "name": "Glows", "rect": {}, "children": [{ "name": "Halo", "rect": {}, "with": [{ "type": "Image" }] }],
          "with": [{ "type": "GlowImageWithTextWidget",
                     "_glowGroups": [{ "_type": "Glow2", "_groupObj": "Halo", "_image": "Halo" }] }] },
        { "name": "Sand", "rect": { "size": [400, 20] }, "with": [{ "type": "ImageTimerWidget", "_pProgressBar": "." }],
          "children": [{ "name": "_imgFill", "rect": { "size": [0, 20] } }] }] } })");
    game.Start();
    Copy(Assets::Get<Template>("Samples"), &game.Get<ViewManager>().GetLayerTransform(UIViewLayer::Overlay));

    // The call goes through the common interface, which takes any view model, so the widget itself
    // has to find out whether the model is its own.
    IBaseWidget& glows = *game.Find<GlowImageWithTextWidget>("Samples/Glows");
    glows.SetInfo(GlowImageWithTextViewModel({}, "", GlowType::Glow2));
    EXPECT_TRUE(game.IsShown("Glows/Halo"));
    // The layout has a group for Glow2 alone. A type without a group still turns the old glow off,
    // and is reported.
    glows.SetInfo(GlowImageWithTextViewModel({}, "", GlowType::Chest));
    EXPECT_FALSE(game.IsShown("Glows/Halo"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre("Glow group type of Chest not found"));
    EXPECT_THROW(glows.SetInfo(CommonTextViewModel("", false)), InvalidCastError);

    const RectTransform& fill = RectTransform::Of(ByName::One("Sand/_imgFill"));
    // The bar is 400 wide, so 4 of 8 seconds fill 200 of it. The fill follows whole seconds: after
    // 0.3 it is still 200, and after 2.3 two seconds are gone and 2 of 8 give 100. An even flow
    // would give 185 and 85, which the tolerance of 5 does not allow.
    game.Find<ImageTimerWidget>("Samples/Sand")->UpdateTimer(4, 8);
    game.Run(0.3);
    EXPECT_NEAR(fill.Size().x, 200, 5);
    game.Run(2);
    EXPECT_NEAR(fill.Size().x, 100, 5);
}

TEST(Widgets, TheSmallOnesDoAsTheyAreTold) {
    RealGame game;
    game.AddContent("layouts/Samples.json", R"({ "object": { "name": "Samples", "rect": {}, "children": [
        { "name": "Step", "rect": {}, "with": [{ "type": "StepWidget" }], "children": [
            { "name": "_imgActivate", "rect": {}, "with": [{ "type": "Image" }] },
            { "name": "_imgUnActivate", "rect": {}, "with": [{ "type": "Image" }] },
            { "name": "_imgStatusIndicator", "rect": {}, "with": [{ "type": "Image" }] },
            { "name": "_txtStatusIndicator", "rect": {}, "with": [{ "type": "Label" }] }] },
        { "name": "Plate", "rect": {}, "children": [{ "name": "_text", "rect": {}, "with": [{ "type": "Label" }] }],
          "with": [{ "type": "Image" }, { "type": "TextWithBgWidget", "_imgBg": "." },
                   { "type": "SimpleActivateIconWidget", "_image": "." }] },
        { "name": "Way", "with": [{ "type": "Spline" }], "children": [{ "name": "From" }, { "name": "To" }] },
        { "name": "Spark", "with": [{ "type": "SplineWalker", "_spline": "../Way", "_speed": 100 }] },
        { "name": "Trail", "with": [{ "type": "TrailBezierComponent", "_walker": "../Spark" }] }] } })");
    game.Start();
    Copy(Assets::Get<Template>("Samples"), &game.Get<ViewManager>().GetLayerTransform(UIViewLayer::Overlay));

    StepWidget& step = *game.Find<StepWidget>("Samples/Step");
    // Joins the names of the enabled images, in a fixed order, and then the label's text if that
    // is enabled. One comparison thus covers what is shown and what is not.
    const auto partsOfStep = [&] {
        std::string parts;
        for (const std::string name : {"_imgActivate", "_imgUnActivate", "_imgStatusIndicator"})
            if (game.Find<Image>("Step/" + name)->IsEnabled()) parts += name;
        const auto text = game.Find<Label>("Step/_txtStatusIndicator");
        return text->IsEnabled() ? parts + game.Text("Step/_txtStatusIndicator") : parts;
    };
    // A text marks the step as not yet reached. No text marks it as active with its indicator,
    // which the last call takes away again.
    step.SetSegmentInfo(" x3");
    EXPECT_EQ(partsOfStep(), "_imgUnActivate x3");
    step.SetSegmentInfo(std::nullopt);
    EXPECT_EQ(partsOfStep(), "_imgActivate_imgStatusIndicator");
    step.SetStatusIndicatorUnActive();
    EXPECT_EQ(partsOfStep(), "_imgActivate");

    // The icon widget and the text widget both work on this one image, so the reference sees the
    // changes of either.
    const Image& plate = *game.Find<Image>("Samples/Plate");
    const auto arrow = Assets::Get<Sprite>("arrow");
    game.Find<SimpleActivateIconWidget>("Samples/Plate")->SetImage(arrow);
    EXPECT_TRUE(plate.Sprite() == arrow);
    // The flag in the model turns the background off, while the text is set all the same.
    game.Find<TextWithBgWidget>("Samples/Plate")->SetInfo(CommonTextViewModel("Ahoy", false));
    EXPECT_EQ(game.Text("Plate/_text"), "Ahoy");
    EXPECT_FALSE(plate.IsEnabled());

    SceneObject& trail = ByName::One("Samples/Trail");
    SplineWalker& spark = *game.Find<SplineWalker>("Samples/Spark");
    // The trail controls the walker although they are siblings: switching it off must stop the
    // walker too.
    trail.SetActive(false);
    EXPECT_FALSE(spark.IsEnabled());
    // Neither end has a position in the layout, so before this move the way has no length. Now it
    // is a million long, and a walker of speed 100 gets only a tiny part of it done in 0.2
    // seconds. T strictly between 0 and 1 shows that the way was measured anew.
    ByName::One("Way/To").Tm().SetLocalPosition({1e6f, 0, 0}); // while nobody looks
    trail.SetActive(true);
    game.Run(0.2);
    EXPECT_THAT(spark.T, AllOf(Gt(0), Lt(1)));
}
