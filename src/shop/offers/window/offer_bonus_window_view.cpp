/*
 * Puts the content of one offer on the screen and turns clicks on chests into ChestClick with the
 * entry's index. Clicking _btOpenRewards shows or hides the bubble.
 */
#include "shop/offers/window/offer_bonus_window_view.h"

#include "framework/helpers/ui_extensions.h"

namespace Client {

void OfferBonusWindowView::InitializeView() {
    _openRewardsClicked =
        _btOpenRewards->Click.Subscribe([this] { _bubbleParent->SetActive(!_bubbleParent->IsActiveSelf()); });
    UnActiveBubble();
}

void OfferBonusWindowView::SetInfoText(std::string_view text) {
    if (_txtInfo) UIExtensions::SetText(*_txtInfo, text);
}

void OfferBonusWindowView::SetRewards(const std::vector<ImageWithTextInfo>& rewards) {
    // The old subscriptions go first, or a slot that is filled again would still raise ChestClick
    // for its earlier content.
    _chestsClicked.clear();
    _rewardsParent->SetActive(!rewards.empty());
    for (std::size_t i = 0; i < _rewards.size(); ++i) {
        // With 3 slots, 2 rewards hide the last slot, while 5 rewards leave the last two unshown.
        SimpleRewardWidget& slot = *_rewards[i];
        slot.Object().SetActive(i < rewards.size());
        if (i >= rewards.size()) continue;
        slot.UpdateView(rewards[i]);
        if (rewards[i].IsChest)
            _chestsClicked.push_back(slot.BtRewardClick().Subscribe([this, i] { ChestClick.Raise(i); }));
    }
}

void OfferBonusWindowView::SetTimerModeState(bool hasTimer) {
    _autoTimer->SetActiveState(hasTimer);
    _tmPanel->SetSize({_tmPanel->Size().x, hasTimer ? _minSize : _maxSize});
}

// Hiding the timer here also sets the panel to _maxSize.
void OfferBonusWindowView::SetLastChanceState() {
    _lastChance->SetActive(true);
    SetTimerModeState(false);
}

void OfferBonusWindowView::UnActiveBubble() {
    for (const auto& part : {_bubbleParent, _chestParent, _lastChance}) part->SetActive(false);
}

} // namespace Client
