#pragma once

#include "economy/chests/chest_reward_processor.h"
#include "economy/notices/screen_notice_processor.h"
#include "shop/chests/chest_widget.h"
#include "shop/chests/open_chest_view.h"
#include "shop/rewards/reward_views.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class ScreenLocker;
}

namespace Client {

class LocationAdaptiveItemsService;

// A chest waits for a tap, opens, and deals out its cards, a page for each further tap. The player has no other way
// out, and no lock holds while it is open. Whoever hides it ends the show wherever that is.
class OpenChestScreen : public UIWindow<OpenChestView, ChestOpenNotice> {
public:
    OpenChestScreen(AssetProvider& assets, const LocationAdaptiveItemsService& items, const RewardViews& rewardViews,
        ScreenLocker& locker)
        : _assets(assets), _items(items), _rewardViews(rewardViews), _locker(locker) {}

    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::HandleAndroidBackButton, false);
    }

private:
    Task<> ShowAsync() override;
    Task<> HideAsync() override;
    void OnShow() override;

    Task<> PlayAnimationAsync(std::vector<RewardPtr> rewards, CancellationToken token);
    Task<> OpenChestAsync(CancellationToken token);
    Task<> DealPageAsync(std::span<const RewardPtr> rewards, CancellationToken token);
    Task<> AnimateRewardAsync(Engine::Ref<RewardViewItem> card, std::size_t place, CancellationToken token);
    Task<> WaitForTapAsync(OpenChestView::Prompt prompt, CancellationToken token);

    AssetProvider& _assets;
    const LocationAdaptiveItemsService& _items;
    const RewardViews& _rewardViews;
    ScreenLocker& _locker;

    Engine::Ref<ChestWidget> _chest;
    std::vector<RewardInfo> _spawnedRewards; // of this page
    CancellationSource _cardAnimations;      // the same
    bool _isTapped = false;
};

using ChestOpenNoticeProcessor = ScreenNoticeProcessor<ChestOpenNotice, OpenChestScreen>;

} // namespace Client
