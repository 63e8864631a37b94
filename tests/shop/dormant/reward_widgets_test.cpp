/*
 * Builds a small layout in memory, copies it to the overlay layer and reads back which of its
 * objects can be seen. Both widgets sit on the root "Samples" and find their parts by the names
 * given in the layout, so each setter is judged by what it shows or hides.
 */
#include "engine/scene/template.h"
#include "framework/assets/asset_provider.h"
#include "harness/real_game.h"
#include "shop/dormant/reward_widget.h"
#include "shop/dormant/small_widgets.h"
#include "ui/views/view_manager.h"

using namespace Client;
using namespace Engine;

TEST(DormantShopWidgets, HideWhatIsEmpty) {
    RealGame game;
    game.AddContent("layouts/Samples.json", R"({ "object": { "name": "Samples", "rect": {}, "children": [
        { "name": "Picture", "rect": {}, "with": [{ "type": "Image" }] },
        { "name": "Chest", "rect": {}, "with": [{ "type": "Image" }] },
        { "name": "Amount", "rect": {}, "with": [{ "type": "Label" }] },
        { "name": "Clock", "rect": {} },
        { "name": "Time", "rect": {}, "with": [{ "type": "Label" }] }],
      "with": [
        { "type": "RewardWidget", "_imReward": "Picture", "_imChestReward": "Chest", "_txtAmount": "Amount" },
        { "type": "ItemTimerWidget", "_pTimer": "Clock", "_txtTimer": "Time" }] } })");
    game.Start();
    Copy(Assets::Get<Template>("Samples"), &game.Get<ViewManager>().GetLayerTransform(UIViewLayer::Overlay));
    RewardWidget& reward = *game.Find<RewardWidget>("Samples");
    ItemTimerWidget& timer = *game.Find<ItemTimerWidget>("Samples");
    // Each visible name is followed by a space, so the expected strings end in one. "Clock" stands
    // for the whole timer.
    const auto shown = [] {
        std::string names;
        for (const std::string name : {"Picture", "Chest", "Amount", "Clock"})
            if (RealGame::IsShown("Samples/" + name)) names += name + " ";
        return names;
    };

    const Asset<Sprite> chest = game.Get<AssetProvider>().GetSprite("Chest-Large");
    reward.SetChestRewardImage(chest);
    reward.SetText("");
    timer.SetTimerText("");
    EXPECT_EQ(shown(), "Chest ");
    // Setting the reward picture also hides the chest, which nothing here clears. The same sprite
    // serves both, so only the setter makes the difference.
    reward.SetRewardImage(chest);
    reward.SetText("5");
    timer.SetTimerText("1h");
    EXPECT_EQ(shown(), "Picture Amount Clock ");
}
