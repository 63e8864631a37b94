#include "engine/scene/template.h"
#include "harness/real_game.h"
#include "shop/widgets/glow_image_with_text_widget.h"
#include "shop/widgets/text_with_bg_widget.h"
#include "shop/widgets/timer_widgets.h"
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

    IBaseWidget& glows = *game.Find<GlowImageWithTextWidget>("Samples/Glows");
    glows.SetInfo(GlowImageWithTextViewModel({}, "", GlowType::Glow2));
    EXPECT_TRUE(game.IsShown("Glows/Halo"));
    glows.SetInfo(GlowImageWithTextViewModel({}, "", GlowType::Chest));
    EXPECT_FALSE(game.IsShown("Glows/Halo"));
    EXPECT_THAT(game.TakeErrors(), ElementsAre("Glow group type of Chest not found"));
    EXPECT_THROW(glows.SetInfo(CommonTextViewModel("", false)), InvalidCastError);

    const RectTransform& fill = RectTransform::Of(ByName::One("Sand/_imgFill"));
    game.Find<ImageTimerWidget>("Samples/Sand")->UpdateTimer(4, 8);
    game.Run(0.3);
    EXPECT_NEAR(fill.Size().x, 200, 5);
    game.Run(2);
    EXPECT_NEAR(fill.Size().x, 100, 5);
}
